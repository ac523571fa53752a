import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';

import { AlertService } from '@app/core/overlays/alert-service';
import { RootService } from '@app/core/root/root-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { type ShareApps, type ShareArguments, type ShareLog, ShareService } from '@app/core/sharing/share-service';
import { ClipboardService } from '@app/platform/clipboard';

import { Icon } from '../icon/icon';
import type { IconName } from '../icon/names';
import { Sheet } from '../sheet/sheet';

/** What is shared, and which page of the web app the link opens. */
export interface ShareContent {
  /** The kind of content. */
  pageFrom: number;
  targetId?: string | number;
  targetTitle?: string;
  desc?: string;
  /** Picture of the link card. */
  icon?: string;
  /** Shares the picture alone. */
  shareImg?: boolean;
  needCopy?: boolean;
  /** Sharing opens the content for free: says so and offers no copy. */
  shareFree?: boolean;
  pagePath: string;
  /** Follows the id in the link, such as ";tab=2". */
  pageExtendParam?: string;
}

/** Empty when nothing was shared. */
export interface ShareResult {
  shareUrl?: string;
  /** The server's record of the share, by which the share can be confirmed. */
  shareInfos?: ShareLog;
}

type Way = 'shareToWechatCircle' | 'shareToWechatFriend' | 'shareToWeibo' | 'shareToQQ' | 'shareToQQZone';

const WAYS: { way: Way; app: keyof ShareApps; name: string; icon: IconName }[] = [
  { way: 'shareToWechatCircle', app: 'wechat', name: '朋友圈', icon: 'aperture-outline' },
  { way: 'shareToWechatFriend', app: 'wechat', name: '微信', icon: 'logo-wechat' },
  { way: 'shareToWeibo', app: 'weibo', name: '微博', icon: 'weibo' },
  { way: 'shareToQQ', app: 'qq', name: 'QQ', icon: 'qq' },
  { way: 'shareToQQZone', app: 'qq', name: 'QQ空间', icon: 'planet-outline' },
];

@Component({
  selector: 'common-share-component',
  imports: [Icon, Sheet],
  templateUrl: './common-share.html',
  styleUrl: './common-share.css',
})
export class CommonShareComponent implements OnInit {
  readonly #alert = inject(AlertService);
  readonly #share = inject(ShareService);
  readonly #root = inject(RootService);
  readonly #clipboard = inject(ClipboardService);

  readonly content = input.required<ShareContent>();
  readonly modalId = input('');

  readonly #apps = signal<ShareApps>({ qq: false, wechat: false, weibo: false });
  readonly ways = computed(() => WAYS.filter(({ app }) => this.#apps()[app] && this.#share.canReach(app)));
  readonly canCopy = computed(() => !this.content().shareFree && this.content().needCopy !== false);
  #result?: Promise<ShareResult>;

  ngOnInit(): void {
    void this.#share.checkAppInstalled(this.#apps);
    this.#result = this.#link();
  }

  /** Waits for the link; nothing is done with it once the sheet is closed. */
  readonly withLink = oneAtATime(async (use: (result?: ShareResult) => unknown) => {
    const result = await this.#result;
    if (this.#alert.modalInstance.has(this.modalId())) void use(result);
  });

  shareBy(way: Way): void {
    const { targetTitle, icon, desc, shareImg } = this.content();
    void this.withLink(result => {
      const share: ShareArguments = [targetTitle, icon, desc, result?.shareUrl, shareImg, () => this.close(result)];
      return this.#share[way](...share);
    });
  }

  copy(): void {
    void this.withLink(async result => {
      try {
        await this.#clipboard.copy(result?.shareUrl ?? '');
        void this.#alert.msg('复制页面链接成功!');
      } catch (error) {
        console.error('copy', error);
        void this.#alert.msg('复制链接失败~');
      }
      this.close();
    });
  }

  close(result: ShareResult = {}): void {
    void this.#alert.closeDialog(this.modalId(), result);
  }

  async #link(): Promise<ShareResult> {
    const { pagePath, targetId = '', pageFrom, pageExtendParam } = this.content();
    const sharerId = this.#root.userInfo?.id;
    const target = { pagePath, targetId, extension: pageExtendParam, sharerId };
    return this.#share.splicingShareUrl({ ...target, shareType: pageFrom }).then(
      ({ url, shareLog }) => ({ shareUrl: url, shareInfos: shareLog }),
      (url: unknown) => ({ shareUrl: String(url) }),
    );
  }
}

/** Opens the share sheet and answers what was shared. */
export async function openShareSheet(alert: AlertService, content: ShareContent): Promise<ShareResult> {
  return (await alert.createModal<ShareResult>(CommonShareComponent, { content })) ?? {};
}
