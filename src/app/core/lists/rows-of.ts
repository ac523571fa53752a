/** What a screen draws of each record. One that can't be read is logged and left out, so that it takes no other along. */
export function rowsOf<Item, Row>(records: readonly Item[] | undefined, read: (record: Item, place: number) => Row): Row[] {
  return (records ?? []).flatMap((record, place) => {
    try {
      return [read(record, place)];
    } catch (error) {
      console.warn('record left out', record, error);
      return [];
    }
  });
}
