/** A number that the servers send and take, with its text. */
export interface EnumItem {
  readonly index: number;
  readonly description: string;
}
