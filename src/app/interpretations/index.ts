// Written and video interpretations and replays. What other areas may use of it.
export { type OfferData, TjInterpretationService } from './tj-interpretation-service';
