/** Nothing for a text that is no address. (`URL.canParse` is missing on iOS 16 and older Android web views.) */
export function urlOf(text: string, base?: string): URL | undefined {
  try {
    return new URL(text, base);
  } catch {
    return undefined;
  }
}
