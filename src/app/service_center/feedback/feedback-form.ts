/*
 * Takes a message and pictures, checks them and sends them to the service. Pictures upload as soon
 * as they are added and live in the `pictures` signal, which the upload service fills; `submit`
 * sends just their paths. The form closes after a successful send and stays open, with its
 * content, when a check or the request fails.
 */
import { afterNextRender, Component, type ElementRef, inject, input, signal, viewChild } from '@angular/core';

import { errorText } from '@app/core/http/api-error';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { ImgUploadService, type PictureUpload } from '@app/core/pictures/img-upload-service';
import { PhotoViewerService } from '@app/core/pictures/photo-viewer-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { textWeight } from '@app/core/texts/text-weight';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { Icon } from '@app/ui/icon/icon';
import { Sheet } from '@app/ui/sheet/sheet';

const MOST_PICTURES = 6;
/** What the server files this kind of feedback under. */
const FEEDBACK = 7;

/** Writes to the service, with pictures. */
@Component({
  selector: 'feedback-form',
  imports: [Icon, Sheet],
  templateUrl: './feedback-form.html',
  styleUrl: './feedback-form.css',
})
export class FeedbackFormComponent {
  readonly #alert = inject(AlertService);
  readonly #service = inject(UserCenterService);
  readonly #uploads = inject(ImgUploadService);
  protected readonly viewer = inject(PhotoViewerService);

  readonly modalId = input<string>();
  protected readonly most = MOST_PICTURES;
  protected readonly content = signal('');
  protected readonly pictures = signal<PictureUpload[]>([]);
  protected readonly area = viewChild.required<ElementRef<HTMLTextAreaElement>>('area');

  constructor() {
    // The required text area can't be read before the first render, so the focus waits for that
    // and then another 200 ms.
    afterNextRender(() => setTimeout(() => this.area().nativeElement.focus(), 200));
  }

  protected async add(): Promise<void> {
    try {
      // Receives the signal itself, not its value: nothing in this class adds pictures, so the
      // service has to write them in.
      await this.#uploads.getAndUploadPhoto(
        this.pictures,
        MOST_PICTURES,
        '申请相机权限，用于拍摄照片描述反馈的问题',
        '申请存储权限，用于获取相册照片描述反馈的问题。',
      );
    } catch (error) {
      // A rejection with plain text is shown as it is; anything else goes through errorText with a
      // general message to fall back on.
      void this.#alert.msg(typeof error === 'string' ? error : errorText(error, '图片上传失败'));
    }
  }

  protected remove(picture: PictureUpload): void {
    // Compares by identity, so the caller must hand over the very object in the list, not a copy.
    this.pictures.update(list => list.filter(one => one !== picture));
  }

  protected readonly submit = oneAtATime(async () => {
    const text = this.content();
    // The text is judged first. A picture with neither path nor failure is still on its way and
    // holds the sending back, while a failed one doesn't and is left out below.
    const complaint = complaintOf(text) ?? (this.pictures().some(({ path, fail }) => !path && !fail) ? '图片上传中，请稍候' : undefined);
    if (complaint) return void this.#alert.msg(complaint, 'short');
    // Those that failed have no path.
    const paths = this.pictures().flatMap(({ path }) => path || []);
    try {
      // The paths travel as one text, such as "a,b"; without pictures it is empty.
      await this.#service.feedBack(text, FEEDBACK, paths.join(','));
    } catch (error) {
      return void tellFailure(this.#alert, error, 'short');
    }
    void this.#alert.msg('提交成功', 'short');
    // State 1 tells whoever opened the dialog that something was sent; by default `close` answers
    // with an empty object.
    this.close({ state: 1 });
  });

  protected close(answer: { state?: 1 } = {}): void {
    void this.#alert.closeDialog(this.modalId(), answer);
  }
}

/**
 * Gives the first complaint, or undefined when the text will do. By the messages a Chinese
 * character weighs 2, so five make 10 and 500 make 1000; both limits themselves pass.
 */
function complaintOf(text: string): string | undefined {
  if (!text) return '请输入留言内容';
  const weight = textWeight(text);
  if (weight < 10) return '最少输入5个汉字';
  return weight > 1000 ? '最多输入500个汉字' : undefined;
}
