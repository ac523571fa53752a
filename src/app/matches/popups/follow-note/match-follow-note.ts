/*
 * Edits the supported side and the text of a followed match and stores them on the server. The
 * inputs are copied into writable signals, so a cancelled edit changes nothing outside. Saving and
 * deleting both end in `#send`, which reads these signals, closes the popup with the note on
 * success and leaves it open with its text on failure.
 */
import { Component, computed, DestroyRef, type ElementRef, inject, input, linkedSignal, viewChild } from '@angular/core';

import { accepted } from '@app/core/http/answers';
import { type ApiError, errorText } from '@app/core/http/api-error';
import { AlertService } from '@app/core/overlays/alert-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { BASKETBALL, type Id, type RaceType } from '@app/core/sports/sport';
import { textWeight } from '@app/core/texts/text-weight';
import { Icon } from '@app/ui/icon/icon';
import { Sheet } from '@app/ui/sheet/sheet';

import type { FollowFeatures } from '../../data/match-records';
import { MatchScoreService } from '../../data/match-score-service';

export interface FollowNoteInputs {
  followId: Id;
  homeName: string;
  awayName: string;
  raceType: RaceType;
  /** The note so far: the supported side (0 none, 1 home, 2 away) and the text. */
  selHomeAway: number;
  features: string;
}

/**
 * A weight, not a number of characters: a Chinese character counts 2, which makes the 50 that the
 * message names.
 */
const MOST = 100;

/** The note of a followed match: whom the user supports, and a few words. */
@Component({
  selector: 'match-follow-note',
  imports: [Icon, Sheet],
  templateUrl: './match-follow-note.html',
  styleUrl: './match-follow-note.css',
})
export class MatchFollowNoteComponent {
  readonly #alertService = inject(AlertService);
  readonly #matchScoreService = inject(MatchScoreService);
  readonly #destroyRef = inject(DestroyRef);

  readonly followId = input.required<Id>();
  readonly homeName = input.required<string>();
  readonly awayName = input.required<string>();
  readonly raceType = input.required<RaceType>();
  readonly selHomeAway = input(0);
  readonly features = input('');
  readonly modalId = input<string>();

  protected readonly homeAway = linkedSignal(this.selHomeAway);
  protected readonly noteFeatures = linkedSignal(this.features);
  /**
   * Basketball names the away team first. Each name carries its own side number, so the order on
   * screen does not change what a tap stores.
   */
  protected readonly teams = computed(() => {
    const teams = [
      { homeAway: 1, name: this.homeName() },
      { homeAway: 2, name: this.awayName() },
    ];
    return Number(this.raceType()) === BASKETBALL ? teams.reverse() : teams;
  });
  protected readonly box = viewChild.required<ElementRef<HTMLTextAreaElement>>('box');

  ionViewDidEnter(): void {
    this.box().nativeElement.focus();
  }

  /**
   * A second tap on the chosen side takes the support back to 0.
   */
  protected changeHomeAway(side: number): void {
    this.homeAway.update(chosen => (chosen === side ? 0 : side));
  }

  protected clearNoteContent(): void {
    this.noteFeatures.set('');
  }

  /**
   * The text is not trimmed, so blanks alone are saved. Only a text that passes both checks
   * reaches the server.
   */
  protected commitMatchFollowNote(): void {
    const text = this.noteFeatures();
    if (!text) void this.#alertService.msg('请输入备注内容', 'short');
    else if (textWeight(text) > MOST) void this.#alertService.msg('最多输入50个字', 'short');
    else void this.#send(0);
  }

  /**
   * The check has to come first: during a running save the fields would otherwise be emptied
   * although that save carries the old note. They are cleared before `#send` because it reads
   * them.
   */
  protected delMatchFollowNote(): void {
    if (this.#send.busy()) return;
    this.noteFeatures.set('');
    this.homeAway.set(0);
    void this.#send(1);
  }

  protected cancle(): void {
    this.#close(null);
  }

  readonly #send = oneAtATime(async (delStatus: 0 | 1): Promise<void> => {
    // Taken once before the request, so that the popup answers what was sent even if the user goes
    // on typing meanwhile.
    const note = { homeAway: this.homeAway(), features: this.noteFeatures() };
    // Not awaited yet, so the request starts without waiting for the indicator.
    const waiting = this.#alertService.loading();
    let result = '提交成功';
    try {
      // A refusal must throw here; that skips the closing and leads to the message below.
      accepted(await this.#matchScoreService.userFollowMatchNote(this.followId(), note.homeAway, note.features, delStatus));
      this.#close(note);
    } catch (error) {
      result = (error as ApiError).errorCode === 'data' ? '内容含有敏感词，请修改！' : errorText(error);
    }
    // The indicator has to be up before it can be hidden, even when the server answers faster than
    // it appears.
    await waiting;
    this.#alertService.hideLoading();
    void this.#alertService.msg(result, 'short');
  });

  #close(note: FollowFeatures | null): void {
    // An answer may come when the popup is gone and another one open.
    if (this.#destroyRef.destroyed) return;
    void this.#alertService.closeDialog(this.modalId(), note);
  }
}
