// Service center, help and agreements. What other areas may use of it.
export { AgreeLine, type ProtocolLink } from './agreement/agree-line';
export { BottomProtocolComponent } from './agreement/bottom-protocol';
export { ProtocolAgreement } from './agreement/protocol-agreement';
export { openFeedbackForm } from './feedback/open-feedback-form';
export { companyOf } from './documents/company';
export { openPrivacy, openProtocol } from './documents/open-document';
