import { avatar } from './avatar.ts';
import { banner } from './banner.ts';
import { code } from './code.ts';
import { crest } from './crest.ts';
import { entry } from './entry.ts';
import { heading } from './heading.ts';
import { highlight, still } from './highlight.ts';
import { league } from './league.ts';
import { scene } from './scene.ts';
import { tile } from './tile.ts';

const KINDS = { avatar, banner, code, crest, entry, heading, highlight, league, scene, still, tile };

export type PictureKind = keyof typeof KINDS;

/** The address of a drawn picture. A banner's id is the text it shows. */
export function pictureUrl(kind: PictureKind, id: string | number): string {
  return `/pictures/${kind}/${encodeURIComponent(id)}.svg`;
}

/** For what is told of a match. */
export const sceneUrl = (sport: number, id: string | number): string => pictureUrl('scene', `${sport === 2 ? 'b' : 'f'}${id}`);

/** The picture as SVG text, or nothing when there is no such kind. */
export function drawPicture(kind: string, id: string): string | undefined {
  return Object.hasOwn(KINDS, kind) ? KINDS[kind as PictureKind](id) : undefined;
}
