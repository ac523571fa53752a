/** Where the consent is kept. A text of its own: the page asks for it before the app is there. */
export const CONSENT_KEY = 'vmox_policy_agree8.0.1';
