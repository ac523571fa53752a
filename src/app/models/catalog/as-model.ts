import { fieldTypes, withTypes } from '@app/core/http/typed-fields';

const TYPES = fieldTypes({
  numbers: [
    ...['modelType', 'matchStatus', 'status', 'danType', 'sportType', 'modelStatus', 'price', 'noVipPrice', 'month', 'days', 'count'],
    ...['allMatchNum', 'predictionResult', 'homeAway', 'probability', 'ratio'],
    // Of wind marks.
    ...['isOwner', 'tjExpertCount', 'useRq', 'winRate', 'drawRate', 'loseRate', 'rqWinPercent', 'rqLosePercent'],
    // Of what is for members.
    ...['free', 'dataType', 'isPrimary', 'homeWinNum', 'drawNum', 'awayWinNum'],
    ...['home', 'away'].flatMap(side =>
      ['', 'Asia', 'Bs'].flatMap(market => ['NowNum', 'ExtremeNum', 'Type'].map(field => `${side}${market}${field}`)),
    ),
    ...['initial', 'immediate'].flatMap(moment => ['Win', 'Draw', 'Lose'].map(side => `${moment}${side}Variance`)),
    // Of an exchange.
    ...['home', 'draw', 'away'].flatMap(side => [`${side}Amount`, `${side}BigTrade`]),
    ...['win', 'draw', 'lose'].flatMap(side => [`${side}BigBuy`, `${side}BigSell`]),
    ...['winPeople', 'drawPeople', 'losePeople', 'rqWinPeople', 'rqDrawPeople', 'rqLosePeople'],
  ],
  texts: ['record'],
  flags: ['open', 'isHasNext', 'freeMatchsFlag'],
});

/** An answer about models or wind marks, with its codes, prices and counts as the screens compare them. */
export const asModel = async <T>(answer: Promise<T>): Promise<T> => withTypes(await answer, TYPES);
