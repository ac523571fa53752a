/** One figure of the app beside the plain page's. */
export interface Line {
  name: string;
  app: number;
  plain: number;
  unit: 'ms' | '%';
}
