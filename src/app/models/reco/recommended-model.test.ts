/*
 * Each row lists models in ranked order and the type expected, with model 1 subscribed and 7 as
 * the place. The text '7' checks that places compare equal across string and number.
 */
import { recommendedModel } from './recommended-model';

it.each([
  ['neither the heat model nor a subscribed one', [{ modelType: 5 }, { modelType: 1 }, { modelType: 2 }], 2],
  ['not what was unlocked elsewhere', [{ modelType: 2, unlock: true, unlockAddress: 8 }, { modelType: 3 }], 3],
  [
    'what was unlocked here, though another one is better by now',
    [{ modelType: 3 }, { modelType: 2, unlock: true, unlockAddress: '7' }],
    2,
  ],
  ['nothing when nothing is left', [{ modelType: 1 }], undefined],
])('recommends %s', (_, models, type) => expect(recommendedModel(models, [1], 7)?.modelType).toBe(type));
