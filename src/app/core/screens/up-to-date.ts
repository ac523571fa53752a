/**
 * The answer to what `ask` asks for. When `shown` has changed meanwhile, by a tap or by a later answer, this one may be
 * older than what is on screen, and it is asked for again.
 */
export async function upToDate<T>(shown: () => unknown, ask: () => Promise<T>): Promise<T> {
  const before = shown();
  const answer = await ask();
  return shown() === before ? answer : upToDate(shown, ask);
}
