import type { Promotion } from '@app/core/config/promotion';

/** A sketch of what the user sees in WeChat; the marked line is the one to tap. */
interface Sketch {
  lines: string[];
  marked?: string;
}

export interface HelpStep {
  title: string;
  /** The id to copy or the picture to save stands here. */
  tool?: 'copy' | 'save';
  note?: string;
  sketch?: Sketch;
}

const card = (name: string, source: string): HelpStep => ({
  title: '添加到通讯录',
  sketch: { lines: [name, source, '添加到通讯录'], marked: '添加到通讯录' },
});
const request: HelpStep = { title: '申请添加朋友', sketch: { lines: ['我是Velqo用户', '发送'], marked: '发送' } };

/** By the WeChat id. */
export const byId = ({ name, wxNumber }: Promotion): HelpStep[] => [
  { title: '复制Velqo管家微信号', tool: 'copy' },
  { title: '打开微信，点击-添加朋友', sketch: { lines: ['发起群聊', '添加朋友', '扫一扫'], marked: '添加朋友' } },
  {
    title: `粘贴微信号，自动搜索出微信号：\n${wxNumber}\n点击该微信号`,
    sketch: { lines: [wxNumber, `搜索：${wxNumber}`], marked: `搜索：${wxNumber}` },
  },
  card(name, '来自微信号搜索'),
  request,
];

/** By the QR picture. */
export const byPicture = ({ name }: Promotion): HelpStep[] => [
  { title: '保存Velqo管家二维码到相册', tool: 'save' },
  { title: '打开微信，进入文件传输助手', sketch: { lines: ['文件传输助手'], marked: '文件传输助手' } },
  {
    title: '将Velqo管家二维码放入文件传输助手',
    note: '点击+，选择相册，选择Velqo管家二维码，发送即可',
    sketch: { lines: ['相册', '拍摄', '文件'], marked: '相册' },
  },
  { title: '点击二维码，放大图片', sketch: { lines: ['二维码图片'], marked: '二维码图片' } },
  {
    title: '长按二维码，系统自动识别后，点击Velqo管家',
    sketch: { lines: ['保存图片', `${name} 个人二维码`], marked: `${name} 个人二维码` },
  },
  card(name, '来自扫一扫'),
  request,
];
