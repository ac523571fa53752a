/*
 * Gathers an application to become an expert: the kind, the leagues, a reason, photos and both
 * sides of the identity card. The leagues hang on the kind and are dropped when it changes.
 * Pictures are uploaded as soon as they are picked, through #send, and what is kept here is the
 * uploaded picture. commitData2 checks the parts, sends them with the urls of those pictures and
 * emits sent when the server has taken them.
 */
import { Component, inject, linkedSignal, output, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { ImgPickerService } from '@app/core/pictures/img-picker-service';
import { RootService } from '@app/core/root/root-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { Icon } from '@app/ui/icon/icon';

import { type ApplyLeague, leagueIds, leagueNames } from './apply-leagues';
import { ApplyUploads, type SentPicture } from './apply-uploads';
import { openLeaguePicker } from './league-picker';

/**
 * The message in #hasRoom spells this number out, so the two have to change together.
 */
const MOST_PHOTOS = 6;
const SENDING = '图片上传中...';

/** What a member tells to become an expert. It lasts as long as the page, whichever of its views is shown. */
@Component({
  selector: 'page-apply-page',
  imports: [Icon, IonContent],
  templateUrl: './apply-form.html',
  styleUrl: './apply-form.css',
})
export class ApplyForm {
  readonly #users = inject(UserCenterService);
  readonly #alert = inject(AlertService);
  readonly #picker = inject(ImgPickerService);
  readonly #uploads = inject(ApplyUploads);
  readonly #root = inject(RootService);

  readonly sent = output();

  protected readonly types = [
    { type: 1, name: '足球红人' },
    { type: 2, name: '篮球红人' },
  ];
  protected readonly sides = [
    { side: 1, name: '身份证正面' },
    { side: 2, name: '身份证反面' },
  ];
  /**
   * 0 means that no kind is picked yet; showPickLeague then asks for one first.
   */
  protected readonly pickedType = signal(0);
  /** They belong to the kind. */
  protected readonly picked = linkedSignal<number, ApplyLeague[]>({ source: this.pickedType, computation: () => [] });
  protected readonly leagueNames = leagueNames;
  protected readonly reason = signal('');
  protected readonly photos = signal<SentPicture[]>([]);
  /** By side: 1 the front, 2 the back. */
  protected readonly idCard = signal<Partial<Record<number, SentPicture>>>({});
  /** The last one for which his card may be used. */
  #allowedType = 0;
  /**
   * Counts the taps, so that pickType can tell whether its answer still belongs to the latest one.
   */
  #typeTaps = 0;
  /** One picture at a time is on its way. */
  #isSending = false;

  protected get contact(): { tel: string; telStr: string } {
    return this.#root.promotion;
  }

  /** Stands at once, unless the server then says that it can't be. The leagues go with every tap. */
  protected async pickType(type: number): Promise<void> {
    const tap = ++this.#typeTaps;
    this.picked.set([]);
    this.pickedType.set(type);
    // A check that fails counts as a card not yet used, so a lost connection doesn't keep the
    // member from going on.
    const { isUsed } = await this.#users.checkIdCardUsedForExpert(type).catch(() => ({ isUsed: false }));
    // Only the last tap counts, in whatever order the answers come.
    if (tap !== this.#typeTaps) return;
    if (!isUsed) {
      this.#allowedType = type;
      return;
    }
    // Goes back to the last kind that was allowed: with 1 allowed and 2 refused it is 1 again, and
    // with none allowed it is 0. The leagues dropped at the tap don't come back.
    this.pickedType.set(this.#allowedType);
    void this.#alert.msg('抱歉，您的身份证号已申请过该类型专家', 'short');
  }

  protected async showPickLeague(): Promise<void> {
    if (!this.pickedType()) {
      void this.#alert.msg('请选择要申请的红人类别', 'short');
      return;
    }
    const type = this.pickedType();
    const leagues = await openLeaguePicker(this.#alert, type);
    // The kind may have been set back by a late answer while the picker was open, and leagues of
    // another kind must not be kept. A picker closed without a result leaves the earlier leagues
    // as they are.
    if (leagues && type === this.pickedType()) this.picked.set(leagues);
  }

  protected makePhoto(): void {
    if (this.#hasRoom())
      void this.#picker.getCameraWithPermission(
        file => void this.#sendPhoto(file),
        () => this.#noPhoto(),
      );
  }

  protected takePhoto(): void {
    if (this.#hasRoom())
      void this.#picker.getCameraPictureWithPermission(
        file => void this.#sendPhoto(file),
        () => this.#noPhoto(),
      );
  }

  protected cancelUpload(photo: SentPicture): void {
    this.photos.update(photos => photos.filter(one => one !== photo));
  }

  protected async updateIdCard(side: number): Promise<void> {
    if (this.#mustWait()) return;
    // A picker that fails is treated like one closed without a picture: nothing is uploaded and
    // nothing is said.
    const [file] = await this.#picker.getImgFromCameraOrAlbum(1).catch(() => []);
    if (!file) return;
    void this.#alert.msg(SENDING);
    // The side serves both as the place of the upload and as the key it is stored under. Spreading
    // the record keeps the picture of the other side.
    const result = await this.#send('card', file, side, picture => this.idCard.update(sides => ({ ...sides, [side]: picture })));
    void this.#alert.msg(result, 'short');
  }

  protected clearIdCard(side: number): void {
    this.idCard.update(sides => ({ ...sides, [side]: undefined }));
  }

  /**
   * Waits for a running upload, as its picture would be missing from what is sent.
   */
  protected readonly commitData2 = oneAtATime(async (): Promise<void> => {
    if (this.#mustWait()) return;
    const { 1: front, 2: back } = this.idCard();
    const reason = this.reason();
    // Names the first gap in the order reason, leagues, card. The card text is merely what is left
    // over, so it is also set when nothing is missing; the condition below decides whether it is
    // shown.
    const missing = !reason ? '应输入信息不能为空' : this.picked().length === 0 ? '请选择擅长的联赛' : '请上传身份证正反面';
    if (!reason || this.picked().length === 0 || !front || !back) {
      void this.#alert.msg(missing, 'short');
      return;
    }
    // Photos aren't among the things checked above, so an application can go without them.
    const photos = this.photos().map(({ url }) => url);
    try {
      await this.#users.applyExpert3(reason, photos.join(','), leagueIds(this.picked(), this.pickedType()), front.url, back.url);
      this.sent.emit();
    } catch (error) {
      void tellFailure(this.#alert, error, 'short');
    }
  });

  /**
   * Tells the member to wait as well as answering, so a caller just returns when this is true.
   */
  #mustWait(): boolean {
    if (this.#isSending) void this.#alert.msg(SENDING, 'short');
    return this.#isSending;
  }

  #hasRoom(): boolean {
    // Comes before the count, so that a running upload brings up one message and not two.
    if (this.#mustWait()) return false;
    const hasRoom = this.photos().length < MOST_PHOTOS;
    if (!hasRoom) void this.#alert.msg('最多上传6张图片', 'short');
    return hasRoom;
  }

  #noPhoto(): void {
    void this.#alert.msg('上传失败', 'short');
  }

  async #sendPhoto(file: string): Promise<void> {
    // Not awaited here, so the upload starts at once. It is awaited before hideLoading, which must
    // not be called while loading() is still pending.
    const waiting = this.#alert.loading(5000, SENDING);
    const result = await this.#send('record', file, this.photos().length + 1, photo => this.photos.update(photos => [...photos, photo]));
    await waiting;
    this.#alert.hideLoading();
    void this.#alert.msg(result, 'short');
  }

  /** Answers with what there is to tell. */
  async #send(...[kind, file, place, take]: [...Parameters<ApplyUploads['send']>, (picture: SentPicture) => void]): Promise<string> {
    // Set before the first await, so a second tap finds it. The finally clears it on failure too;
    // otherwise no picture could be sent any more. Errors become the text to show, so callers need
    // no catch of their own.
    this.#isSending = true;
    try {
      take(await this.#uploads.send(kind, file, place));
      return '上传成功';
    } catch (text) {
      return String(text);
    } finally {
      this.#isSending = false;
    }
  }
}
