/** The row with these fields; the same record when it has them already, so that it is not drawn again. */
export function withFields<Row extends object>(row: Row, fields: Partial<Row>): Row {
  const keys = Object.keys(fields) as (keyof Row)[];
  return keys.every(key => isSame(row[key], fields[key])) ? row : { ...row, ...fields };
}

const isSame = (one: unknown, other: unknown): boolean =>
  one === other || (typeof one === 'object' && JSON.stringify(one) === JSON.stringify(other));
