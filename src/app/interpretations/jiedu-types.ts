import { fieldTypes, withTypes } from '@app/core/http/typed-fields';

const TYPES = fieldTypes({
  numbers: [
    'lookWay',
    // Of replays, and the news beside them.
    ...['typeId', 'isLike', 'replayType', 'modelType', 'coverType'],
    // Of all.
    ...['qiuFlag', 'raceType', 'passType', 'gameId', 'raceStatus', 'status', 'winStatus', 'contentType', 'jdType', 'receiveStatus'],
    ...['price', 'discountPrice', 'priceType', 'freeType', 'sellType', 'cost', 'shrinkCost', 'handpickCost'],
    ...['expertId', 'vmoxMemberId'],
  ],
  texts: ['handicapDesc', 'values', 'shrinkValues', 'handpickValues', 'scoreStatus'],
  flags: ['looked', 'canFreeRead', 'notWinRefund', 'baoyue', 'canComment', 'showEvaluate', 'sellEnd', 'win', 'current', 'isAttention'],
});

/** An interpretation, whole or a row of a list, with its codes, prices and picks as the screens compare them. */
export const asJiedu = <T>(record: T): T => withTypes(record, TYPES);
