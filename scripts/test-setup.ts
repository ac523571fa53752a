/*
 * Sets the clock to TEST_TIME on load, even when moved before.
 */
import { TEST_TIME, moveClock } from './test-clock.ts';

moveClock(TEST_TIME - (Date.prototype.constructor as DateConstructor).now());
