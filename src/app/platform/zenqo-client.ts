/** The native bridge of the maker's own app shells. */
export interface ZenqoClient {
  /** Tells the bridge who is logged in: the token, or the empty text for nobody. */
  loginListener(login: { token: string }): void;
  openBrowser(page: { url: string }): void;
  openSystemBrowser(page: { url: string }): void;
}

/** Nothing in every other shell and in a browser. */
export const zenqoClient = (): ZenqoClient | undefined => (globalThis as { ZenqoClient?: ZenqoClient }).ZenqoClient;
