import { fieldTypes, withTypes } from '@app/core/http/typed-fields';

const TYPES = fieldTypes({
  numbers: [
    ...['memberId', 'raceTypeId', 'passType', 'gameId', 'raceStatus', 'status', 'winStatus'],
    ...['amount', 'freeType', 'publishType', 'improvStatus', 'voiceSecond', 'lhCount', 'lhcount'],
  ],
  texts: ['handicapDesc'],
  flags: ['isLooked', 'isOneSelf', 'refundGold', 'shareFree', 'noteOpenSwitch', 'updateTips', 'selected', 'win'],
});

/** A tip, whole or a row of a list, with its codes and price as the screens compare them. */
export const asPlan = <T>(record: T): T => withTypes(record, TYPES);
