type Read = (value: string | number | boolean) => unknown;

const number: Read = value => {
  if (value === '') return undefined;
  return Number.isNaN(Number(value)) ? value : Number(value);
};
const text: Read = String;
/** Servers write it as yes or no, as number or as text. */
export const isYes = (value: unknown): boolean => !!value && value !== '0' && value !== 'false';

/** How the fields of a kind of record are read; names that aren't among them stay as they are. */
export type FieldTypes = Readonly<Record<string, Read>>;

export function fieldTypes(names: { numbers: readonly string[]; texts?: readonly string[]; flags?: readonly string[] }): FieldTypes {
  const all = [
    ...names.numbers.map(name => [name, number] as const),
    ...(names.texts ?? []).map(name => [name, text] as const),
    ...(names.flags ?? []).map(name => [name, isYes] as const),
  ];
  return Object.fromEntries(all);
}

/** Servers write numbers as text and digits as numbers: a record, with those in it, as its fields are meant. */
export function withTypes<T>(value: T, types: FieldTypes): T {
  if (Array.isArray(value)) return value.map((entry: unknown) => withTypes(entry, types)) as T;
  if (typeof value !== 'object' || value === null) return value;
  const fields = Object.entries(value).map(([name, field]: [string, unknown]) => {
    // Defaults hold where nothing came.
    if (field === null && types[name]) return [name, undefined];
    if (field === undefined || typeof field === 'object') return [name, withTypes(field, types)];
    return [name, types[name] ? types[name](field as string) : field];
  });
  return Object.fromEntries(fields) as T;
}
