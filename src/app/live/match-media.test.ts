/*
 * Checks how chooseRoom refreshes a room already chosen: fresh fields replace the old ones, and a
 * live room missing from the list goes from liveStatus 1 to 2.
 */
import { chooseRoom } from './match-media';

describe('the chosen live room', () => {
  const chosen = { roomId: 7, liveStatus: 1, flvPullUrl: 'old' };

  it.each([
    ['is as the fresh list has it', [{ roomId: 7, liveStatus: 1, flvPullUrl: 'new' }], { roomId: 7, liveStatus: 1, flvPullUrl: 'new' }],
    ['has lost its anchor when it is listed no more', [{ roomId: 8, liveStatus: 1 }], { ...chosen, liveStatus: 2 }],
  ])('%s', (_, rooms, room) => {
    expect(chooseRoom(rooms, chosen, undefined)).toEqual(room);
  });
});
