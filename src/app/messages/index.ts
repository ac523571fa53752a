// Message center and community. What other areas may use of it.
export { MsgService } from './msg-service';
export { SnsService } from './sns-service';
