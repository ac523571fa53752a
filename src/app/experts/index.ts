// Expert profiles, rankings, follows and subscriptions. What other areas may use of it.
export { LevelIcon } from './level-icon';
