// Message center and community. What other areas may use of it.
export { SnsService, type SnsUserStatus } from './sns-service';
