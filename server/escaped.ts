/** Notes are typed as text and shown as markup. */
export const escaped = (text: unknown): string => String(text).replace(/[&<>"]/g, sign => `&#${sign.charCodeAt(0)};`);
