/*
 * Lets an expert write or change the reply to one note and choose who may see it. On entering, two
 * requests run side by side: one brings the placeholder, the visibility and an earlier reply, the
 * other sends a member who may not speak back with a message. Submitting turns the field into
 * markup, checks it, and sends it with the reply flag that the first request has set. After
 * success the event goes out first, then the popup closes, and the message follows a moment later.
 */
import { Component, computed, DestroyRef, inject, input, signal, viewChild } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { Events } from '@app/core/events/events';
import { isRefused } from '@app/core/http/answers';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';
import { EmojiPanel } from '@app/ui/chat-text/emoji-panel';
import { RichInput } from '@app/ui/chat-text/rich-input';
import { SnsService } from '@app/messages';
import { Icon } from '@app/ui/icon/icon';
import { Sheet } from '@app/ui/sheet/sheet';

import { ExpertNoteService } from './expert-note-service';
import { NoteDisplay } from './note-types';
import { isTooLong, replyMarkup } from './reply-markup';

const LEVELS = [
  { display: NoteDisplay.buyers, label: '购买解读可见' },
  { display: NoteDisplay.author, label: '仅回复人可见' },
  { display: NoteDisplay.everyone, label: '所有人可见' },
];
const HINT = '说点什么...';

/** An expert's answer to a note, and who may see both. */
@Component({
  selector: 'expert-note-reply',
  imports: [EmojiPanel, Icon, RichInput, Sheet],
  templateUrl: './expert-note-reply.html',
  styleUrl: './expert-note-reply.css',
})
export class ExpertNoteReplyComponent {
  readonly #notes = inject(ExpertNoteService);
  readonly #sns = inject(SnsService);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly #events = inject(Events);
  readonly #config = inject(AppConfig);
  readonly #destroyRef = inject(DestroyRef);

  readonly noteId = input.required<number>();
  readonly modalId = input<string>();

  protected readonly levels = LEVELS;
  /** Who speaks to readers has to be known by name. */
  protected readonly showUserInfoComplete = inject(RootService).userInfo?.idCard === '未设置';
  protected readonly placeHolder = signal(HINT);
  /**
   * What the server knows; buyers until #check has answered.
   */
  readonly #display = signal<number>(NoteDisplay.buyers);
  /**
   * Undefined until somebody chooses. It is kept apart from #display so that a late answer of
   * #check can't overwrite the choice.
   */
  protected readonly chosen = signal<number | undefined>(undefined);
  /** Who has chosen goes before what the server knows. */
  protected readonly display = computed(() => this.chosen() ?? this.#display());
  /** 1: there is an answer already, and it is changed. */
  protected readonly reply = signal(0);
  protected readonly showEmoji = signal(false);
  /**
   * Set back only after a failure. After success it stays true, so a second tap while the popup
   * closes sends nothing.
   */
  protected readonly hasSubmit = signal(false);
  protected readonly input = viewChild(RichInput);

  ionViewDidEnter(): void {
    void this.#check();
    void this.#checkStatus();
    if (!this.showUserInfoComplete) setTimeout(() => this.input()?.showKeyboard(), 200);
  }

  protected clickDiv(): void {
    this.showEmoji.set(false);
    this.input()?.showKeyboard();
  }

  protected showOrHideEmoji(): void {
    this.showEmoji.update(shown => !shown);
    // The signal is already switched here, so this asks for the new state. On iOS closing the
    // panel leaves the keyboard down; a tap handled by clickDiv brings it up.
    if (this.showEmoji()) {
      this.input()?.markCaret();
      this.input()?.hideKeyboard();
    } else if (!this.#config.isIOS) this.input()?.showKeyboard();
  }

  protected async submit(): Promise<void> {
    if (this.hasSubmit()) return;
    const content = replyMarkup(this.input()?.content ?? '');
    if (!content) {
      void this.#alert.msg('内容不能为空');
      return;
    }
    if (isTooLong(content)) {
      void this.#alert.msg('您的评论已超出字数限制：200字', 1200);
      return;
    }
    const word = this.reply() === 1 ? '修改' : '回复';
    // Read before the request, so that the event tells what was sent even if the choice changes
    // while the answer is awaited.
    const [noteId, display] = [this.noteId(), this.display()];
    this.hasSubmit.set(true);
    try {
      const answer = await this.#notes.submitReply(noteId, content, display, this.reply());
      // Thrown inside the try, so a refusal ends in the same catch as a broken request and frees
      // hasSubmit too.
      if (isRefused(answer)) throw { errorMsg: `${word}失败，请稍后再试` };
      this.#events.publish('successfulReplyNote', { noteId, content, display });
      this.close(true);
      setTimeout(() => void this.#alert.msg(word === '修改' ? '修改评论或状态成功' : '回复评论成功'), 100);
    } catch (error) {
      this.hasSubmit.set(false);
      void tellFailure(this.#alert, error, undefined, '网络异常');
    }
  }

  protected goUserInfoComplete(): void {
    void this.#nav.push('UserInfoCompletePage');
  }

  protected close(flag?: boolean): void {
    // An answer may come when the popup is gone and another one open.
    if (this.#destroyRef.destroyed) return;
    void this.#alert.closeDialog(this.modalId(), { flag });
  }

  async #check(): Promise<void> {
    // A failed check is passed over: the defaults stay, and the text is then sent with reply 0, as
    // a first answer.
    const check = await this.#notes.checkTjInterNote(this.noteId()).catch(() => undefined);
    if (!check?.isSuccess) return;
    this.placeHolder.set(`回复${check.author ?? ''}:...`);
    // With || a 0 also becomes buyers: hidden is not among the levels offered here.
    this.#display.set(check.display || NoteDisplay.buyers);
    this.reply.set(check.reply ?? 0);
    // Filled only while the field is empty, or an earlier reply would replace what was typed
    // before the answer came.
    if (check.reply === 1 && this.input()?.isEmpty()) this.input()?.fill(check.replyMessage ?? '');
  }

  async #checkStatus(): Promise<void> {
    const { userStatus } = await this.#sns.checkSnsMemberStatus().catch(() => ({ userStatus: undefined }));
    // forbidAtClub is looked at first, so its word is shown when both states hold. A failed
    // request gives no state and lets the user write.
    const state = userStatus?.forbidAtClub === 1 ? '禁言状态' : userStatus?.memberStatus === 1 ? '禁止期' : undefined;
    // Once the popup is gone, the pop below would take away whatever is shown then.
    if (!state || this.#destroyRef.destroyed) return;
    void this.#alert.msg(`您处于${state}，不允许发言`);
    setTimeout(() => void this.#nav.pop(), 50);
  }
}

export function openNoteReply(alertService: AlertService, noteId: number): void {
  void alertService.createModal(ExpertNoteReplyComponent, { noteId });
}
