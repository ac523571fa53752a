/** An amount with two decimals, halves rounded up; false when the value does not begin with a number. */
export function toDecimal2(value: unknown): string | false {
  const amount = parseFloat(String(value));
  if (Number.isNaN(amount)) return false;
  return (Math.round(amount * 100) / 100 + 0).toFixed(2);
}
