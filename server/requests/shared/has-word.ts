/** Whether a search finds a text, in small letters or great ones. */
export const hasWord = (text: string | undefined, word: string): boolean => !!text?.toLowerCase().includes(word.toLowerCase());
