/** Where the consent is kept. In a file of its own: the page asks for it before the app is there. */
export const CONSENT_KEY = 'vmox_policy_agree8.0.1';
