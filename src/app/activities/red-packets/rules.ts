/*
 * Builds the rules popup for the red packet rain once, when the module loads; its single main
 * button closes the reading with the answer "submit".
 */
import { markup, popupMarkup } from '@app/core/overlays/markup';

export const RULES = popupMarkup({
  title: '进球红包雨活动规则',
  corner: true,
  body: markup`<div class="is-left">
    <b>1、参与方法</b><br>
    观看带有红包标识的足球比赛直播，每进一球就会下一场红包雨。10秒内点击屏幕上的任意红包即可抽奖。进球后5分钟内进入直播的用户，都可以参与该进球的红包雨。<br><br>
    <b>2、查看奖品方法</b><br>
    奖品会发放到您的优惠券列表和金币明细中。优惠券的有效期以券面为准，金币自到账之日起7天内有效。<br><br>
    <b>3、注意事项</b><br>
    • 只在比赛直播期间的有效进球后下红包雨<br>
    • 点球大战的进球不下红包雨<br>
    • 同一场比赛的两场红包雨至少间隔1分钟
  </div>`,
  buttons: [{ text: '我知道了', answer: 'submit', main: true }],
});
