/*
 * Shows an expert the notes left for him, the new ones apart from those seen, and lets him reply
 * to them or switch their display. The count of new notes is asked for beside the first page and
 * cuts the loaded rows in two. The list holds the only copy of the rows: replies, which come back
 * as an event, and display switches both edit it through one method. The note with open operations
 * is remembered by id and looked up in those rows.
 */
import { Component, computed, DestroyRef, inject, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { Events } from '@app/core/events/events';
import { PagedList } from '@app/core/lists/paged-list';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';
import { MessageText } from '@app/ui/chat-text/message-text';
import { LevelIcon } from '@app/ui/experts/level-icon';
import { Icon } from '@app/ui/icon/icon';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { UserIconComponent } from '@app/ui/pictures/user-icon';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';

import { ExpertNoteService } from './expert-note-service';
import { openNoteReply } from './expert-note-reply';
import { NoteDisplay, type TjInterNote } from './note-types';

/** The notes that readers left for the user, an expert. */
@Component({
  selector: 'page-expert-note',
  imports: [
    Icon,
    IonContent,
    IonHeader,
    IonRefresher,
    LevelIcon,
    ListEnd,
    ListState,
    MessageText,
    NavPushDirective,
    PageBar,
    RefreshListDirective,
    UserIconComponent,
    VmoxRefresherContentComponent,
  ],
  templateUrl: './expert-note-page.html',
  styleUrl: './expert-note-page.css',
})
export class ExpertNotePage implements OnInit {
  readonly #notes = inject(ExpertNoteService);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly #root = inject(RootService);

  protected readonly choices = [
    { display: NoteDisplay.hidden, label: '不显示' },
    { display: NoteDisplay.buyers, label: '显示评论' },
  ];
  protected readonly list = new PagedList<TjInterNote>(async page => {
    const { dataList = [], hasNext } = await this.#notes.queryNoteList(page);
    // Runs only once the first page has come, so a failed load leaves the time of the last look as
    // it was, and later pages do not touch it.
    if (page === 1) this.#notes.setCache();
    return { rows: dataList, hasNext };
  });
  /**
   * Stays 0 until the count arrives or if it fails; all rows then form one section.
   */
  protected readonly newNoteNum = signal(0);
  /** The newest first, apart from those seen before. */
  protected readonly sections = computed(() => {
    // With 20 rows and a count of 3 the sections hold 3 and 17. Empty sections are dropped, so a
    // count of 0 leaves one. A count above the loaded rows puts them all in the first, and the cut
    // falls into place as more pages come.
    const [rows, count] = [this.list.rows(), this.newNoteNum()];
    return [rows.slice(0, count), rows.slice(count)].filter(section => section.length > 0);
  });
  /** The note whose operations are open. */
  protected readonly noteId = signal<number | undefined>(undefined);
  /**
   * Looked up by id and not kept as an object, because an edit replaces the row and a kept one
   * would be stale.
   */
  protected readonly note = computed(() => this.list.rows().find(({ id }) => id === this.noteId()));
  protected readonly userIcon = computed(() => this.#root.userInfo?.userIcon);

  constructor() {
    // The row is brought up to date without a new request; "刚刚" stands in for a reply time.
    const replies = inject(Events).subscribe('successfulReplyNote', ({ noteId, content, display }) =>
      this.#change(noteId, { reply: 1, replyMessage: content, replyTimeStr: '刚刚', display }),
    );
    inject(DestroyRef).onDestroy(() => replies.unsubscribe());
  }

  ngOnInit(): void {
    this.list.first().catch((error: unknown) => console.error('notes', error));
    // Reads the time of the last look, before the first page sets it anew.
    this.#notes.queryNewExpertNoteCount().then(
      ({ count }) => this.newNoteNum.set(count ?? 0),
      (error: unknown) => tellFailure(this.#alert, error, 'short'),
    );
  }

  protected goMyHome(): void {
    // Without a known user or id nothing opens.
    const { id, userLevel } = this.#root.userInfo ?? {};
    if (id) this.goExpertHomePage(id, userLevel);
  }

  protected goExpertHomePage(expertId: number, level?: number): void {
    // Level 4 opens tab 2, level 2 passes gameId 1 and level 5 opens tab 1. A level of 0 or none
    // is passed on as it is and picks no tab.
    const rest = level === 4 ? { tab: 2 } : level && level < 4 ? { gameId: 1 } : level ? { tab: 1 } : { level };
    void this.#nav.push('ExpertHomePage', { expertId, ...rest });
  }

  protected isChosen(display: number, note: TjInterNote): boolean {
    // Only hidden or not hidden matters: a note with a display value other than these two, or with
    // none, marks "显示评论".
    return (note.display === NoteDisplay.hidden) === (display === NoteDisplay.hidden);
  }

  protected async changeTjInterNoteDisplay({ id, display: before }: TjInterNote, display: number): Promise<void> {
    if (display === before) return;
    // The row changes before the server has answered, so the switch shows at once. The earlier
    // value was taken from the note at the start and is put back if the request fails.
    this.#change(id, { display });
    try {
      await this.#notes.changeTjInterNoteDisplay(id, display);
    } catch {
      this.#change(id, { display: before });
      void this.#alert.msg('展示状态修改失败');
    }
  }

  protected showReply({ id }: TjInterNote): void {
    // Closes the note's operations before the reply opens. Its outcome returns through the
    // successfulReplyNote event, not from this call.
    this.noteId.set(undefined);
    openNoteReply(this.#alert, id);
  }

  #change(noteId: number, fields: Partial<TjInterNote>): void {
    // Only the matching note is replaced, by a new object; the others stay the same objects, and
    // an id that is not loaded changes nothing.
    this.list.edit(note => (note.id === noteId ? { ...note, ...fields } : note));
  }
}
