/** A column of the single view. */
export interface FareGroup {
  id: number;
  name: string;
  /** Heads the column. */
  shortName: string;
  description: string;
  /** "#D500FF", or the text "#null" when the site defines none. */
  backgroundColor: string;
  textColor: string;
  url: string | null;
}
