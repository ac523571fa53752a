import type { Id } from '@app/core/sports/sport';

/** A highlight: the short animated picture of a football match event. */
export interface EventGif {
  /** Of the event it belongs to. */
  eventId?: Id;
  eventType?: Id;
  /** The minute. */
  eventTime?: Id;
  /** After the event. */
  score?: string;
  title?: string;
  gif?: string;
  /** A still picture. */
  cover?: string;
}
