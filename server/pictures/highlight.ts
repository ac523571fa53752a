/*
 * Draws a moment of a match as an SVG scene of 480 by 270, either looping every three seconds or
 * frozen. Both forms run through scene with the same seed, so players, colours and the ball's end
 * match between them. The event type in the id chooses between a raised red card and a shot into
 * the goal.
 */
import { RED_CARD } from '../world/play.ts';
import { Random } from '../world/random.ts';
import { svg } from './svg.ts';

const SHIRTS = ['#d01f38', '#2367cf', '#f6f1e8', '#ffc233', '#10172b', '#b4500a'];

/** A moment of a match as a short drawing that moves and begins again. The id is the event's type and id: "1-1234567". */
export const highlight = (id: string): string => scene(id, true);
/** The same moment at its height, standing still. */
export const still = (id: string): string => scene(id, false);

function scene(id: string, moves: boolean): string {
  const random = new Random(`highlight ${id}`);
  const [own, other] = [random.pick(SHIRTS), random.pick(SHIRTS)];
  // The run is the distance in x: 26 also carries the player 8.7 up the picture in the first half
  // of the loop, and there he stays until it restarts. Zero leaves him standing.
  const player = (x: number, y: number, shirt: string, run = 0): string => {
    const motion =
      moves && run
        ? `<animateTransform attributeName="transform" type="translate" values="0 0;${run} ${-run / 3};${run} ${-run / 3}" keyTimes="0;.5;1" dur="3s" repeatCount="indefinite"/>`
        : '';
    return `<g>${motion}<ellipse cx="${x}" cy="${y + 17}" rx="9" ry="3" fill="#0003"/><path d="M${x - 7} ${y + 3}h14v10h-3v5h-3v-5h-2v5h-3v-5h-3z" fill="${shirt}" stroke="#0004"/><circle cx="${x}" cy="${y - 2}" r="5" fill="#e9b994"/></g>`;
  };
  const grass = Array.from({ length: 6 }, (_, i) => `<path d="M${i * 80} 0h40v270h-40z" fill="#0c8a50"/>`).join('');
  const lines = '<path d="M90 70h300l40 120H50zM160 70l-12 50h184l-12-50" fill="none" stroke="#fff" stroke-width="2.500" opacity=".8"/>';
  const net = Array.from({ length: 11 }, (_, i) => `M${180 + i * 12} 22v48`).join('') + 'M180 34h120M180 46h120M180 58h120';
  const goal = `<path d="${net}" stroke="#fff" opacity=".5"/><path d="M180 70V22h120v48" fill="none" stroke="#fff" stroke-width="4"/>`;
  // The runs are drawn even when nothing moves, which keeps the later draws equal in both forms.
  const crowd = Array.from({ length: 6 }, () =>
    player(random.int(80, 400), random.int(90, 160), random.chance(0.5) ? own : other, random.int(-12, 12)),
  );
  const field = `<path d="M0 0h480v270H0z" fill="#0a7d47"/>${grass}${lines}${goal}${crowd.join('')}`;
  const striker = player(random.int(150, 330), 200, own, 26);
  const end = [random.int(196, 284), random.int(32, 56)].join(' ');

  // "1-1234567" gives 1; an id such as "abc" gives NaN, which equals nothing, and so shows a shot.
  if (Number(id.split('-')[0]) === RED_CARD) {
    const rise = moves
      ? '<animateTransform attributeName="transform" type="translate" values="0 60;0 0;0 0" keyTimes="0;.3;1" dur="3s" repeatCount="indefinite"/>'
      : '';
    return svg(
      480,
      270,
      `${field}${striker}${player(240, 210, '#10172b')}<g>${rise}<rect x="252" y="150" width="30" height="42" rx="4" fill="#f75659" stroke="#fff" stroke-width="2"/></g>`,
    );
  }
  const path = `M${random.int(150, 330)} 222Q${random.int(60, 420)} 120 ${end}`;
  // The ball waits for 0.75 s, flies until 1.8 s and rests in the net until the loop ends.
  const flight = moves
    ? `<animateMotion path="${path}" keyPoints="0;0;1;1" keyTimes="0;.25;.6;1" calcMode="linear" dur="3s" repeatCount="indefinite"/>`
    : '';
  // The ball is drawn around 0, 0: the motion path carries it, and the still picture needs a
  // translate to the end point.
  const ball = `<g${moves ? '' : ` transform="translate(${end})"`}>${flight}<circle r="7" fill="#fff" stroke="#10172b" stroke-width="1.500"/><path d="m0-3 3 2-1 3.500h-4L-3-1z" fill="#10172b"/></g>`;
  return svg(480, 270, `${field}${striker}${ball}`);
}
