const CODES =
  '[微笑][喜欢][鄙视][脸红][呲牙笑][飞吻][眨眼][不高兴][失望][沮丧][大哭][吐舌][生气][难受][思考][哈哈][生病][亲一口][冷汗][哭笑]' +
  '[高兴][哭泣][鬼脸][害怕][糟糕][晕][假笑][惊恐][困][困惑][惬意][恶魔][强壮][击拳][耶][赞][太差了][好][鼓掌][拜托]' +
  '[左边][上面][右边][下面][拳头][双手][张开的双手][心碎][心][嘴巴][礼物][足球][篮球][祝福][大便][猪][小狗][牛][火][啤酒][星星]';

/** The picture of each emoji by its code, in the order of the panel. */
export const EmojiMap: Readonly<Record<string, string>> = Object.fromEntries(
  (CODES.match(/\[.+?\]/g) ?? []).map((code, i) => [code, `assets/img/sns/zenqo_emoji_${String(i + 1).padStart(2, '0')}.png`]),
);

const CODE_OF = new Map(Object.entries(EmojiMap).map(([code, path]) => [path, code]));

/** Finds the emoji of a picture in a message, whichever host its address names. */
export function emojiOf(src: string): { code: string; path: string } | undefined {
  const path = /assets\/img\/sns\/zenqo_emoji_\d\d\.png$/.exec(src)?.[0] ?? '';
  const code = CODE_OF.get(path);
  return code === undefined ? undefined : { code, path };
}
