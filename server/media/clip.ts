import { readFileSync } from 'node:fs';

/** The sample video: six seconds of a ball on a pitch, which live streams repeat without end. */
const LENGTH = 6000;
const read = (name: string): Buffer<ArrayBuffer> => readFileSync(new URL(name, import.meta.url));

/** A video of so many seconds; players that jump in it ask for a part. */
export function clipFile(range: string | undefined, seconds = LENGTH / 1000): Response {
  const file = longer(seconds);
  const headers = { 'content-type': 'video/mp4', 'accept-ranges': 'bytes' };
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(range ?? '') ?? [];
  if (from === undefined) return new Response(file, { headers });
  const end = Math.min(to ? Number(to) : Infinity, file.length - 1);
  return new Response(file.subarray(Number(from), end + 1), {
    status: 206,
    headers: { ...headers, 'content-range': `bytes ${from}-${end}/${file.length}` },
  });
}

/** Ticks of the pictures' clock in a second; the file's own has a thousand. */
const TICKS = 15_360;

/** The clip as often as it takes, each time with a number and a moment of its own. */
function longer(seconds: number): Buffer<ArrayBuffer> {
  const file = read('match.mp4');
  const [begin, end] = [file.indexOf('moof') - 4, file.indexOf('mfra') - 4];
  const head = Buffer.from(file.subarray(0, begin));
  head.writeUInt32BE(seconds * 1000, head.indexOf('mvhd') + 20);
  head.writeUInt32BE(seconds * 1000, head.indexOf('tkhd') + 24);
  head.writeUInt32BE(seconds * TICKS, head.indexOf('mdhd') + 20);
  const parts = Array.from({ length: Math.ceil((seconds * 1000) / LENGTH) }, (_, place) => {
    const part = Buffer.from(file.subarray(begin, end));
    part.writeUInt32BE(place + 1, part.indexOf('mfhd') + 8);
    part.writeBigUInt64BE(BigInt((place * LENGTH * TICKS) / 1000), part.indexOf('tfdt') + 8);
    return part;
  });
  return Buffer.concat([head, ...parts]);
}

/** What an HLS player reads first, and the pictures after it. */
export function clipPart(part: string): Response {
  const file = read('match.mp4');
  const pictures = file.indexOf('moof') - 4;
  return new Response(part === 'init' ? file.subarray(0, pictures) : file.subarray(pictures), { headers: { 'content-type': 'video/mp4' } });
}

/** A live playlist: the last three repeats of the clip. */
export function playlist(now: number): string {
  const first = Math.floor(now / LENGTH) - 3;
  const repeats = [0, 1, 2].map(place => `#EXT-X-DISCONTINUITY\n#EXTINF:${LENGTH / 1000},\nclip.m4s?${first + place}`);
  const head = ['#EXTM3U', '#EXT-X-VERSION:7', `#EXT-X-TARGETDURATION:${LENGTH / 1000}`];
  const numbers = [`#EXT-X-MEDIA-SEQUENCE:${first}`, `#EXT-X-DISCONTINUITY-SEQUENCE:${first}`, '#EXT-X-MAP:URI="init.mp4"'];
  return [...head, ...numbers, ...repeats, ''].join('\n');
}

/** The clip's tags again and again, at the pace of play, their times running on. */
export function flvStream(): ReadableStream<Uint8Array> {
  const file = read('match.flv');
  const HEAD = 13;
  const tags: { time: number; bytes: Buffer }[] = [];
  for (let at = HEAD; at < file.length;) {
    const end = at + 11 + file.readUIntBE(at + 1, 3) + 4;
    tags.push({ time: file.readUIntBE(at + 4, 3), bytes: file.subarray(at, end) });
    at = end;
  }
  // What describes the clip stands at its beginning and is sent once.
  const isPicture = ({ bytes }: { bytes: Buffer }): boolean => bytes[0] === 9 && bytes[12] === 1;
  const pictures = tags.filter(isPicture);
  const began = Date.now();
  let sent = 0;
  let timer: NodeJS.Timeout | undefined;
  return new ReadableStream({
    start(controller) {
      controller.enqueue(Buffer.concat([file.subarray(0, HEAD), ...tags.filter(tag => !isPicture(tag)).map(({ bytes }) => bytes)]));
      const send = (): void => {
        for (;;) {
          const tag = pictures[sent % pictures.length];
          const time = (tag?.time ?? 0) + Math.floor(sent / pictures.length) * LENGTH;
          // A second ahead, so that a player can begin at once.
          if (!tag || time > Date.now() - began + 1000) return;
          const bytes = Buffer.from(tag.bytes);
          bytes.writeUIntBE(time & 0xffffff, 4, 3);
          bytes[7] = time >>> 24;
          controller.enqueue(bytes);
          sent++;
        }
      };
      send();
      timer = setInterval(send, 200);
    },
    cancel() {
      clearInterval(timer);
    },
  });
}
