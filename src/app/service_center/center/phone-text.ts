/** A phone number as it is read out: 0755-12345678, or 400 123 4567. */
export function phoneText(tel: string | number | undefined): string {
  const digits = String(tel ?? '');
  if (digits.includes('0755')) return `${digits.slice(0, 4)}-${digits.slice(4)}`;
  return [digits.slice(0, 3), digits.slice(3, 6), digits.slice(6)].filter(Boolean).join(' ');
}
