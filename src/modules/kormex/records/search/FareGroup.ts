/** A group of fares that share a column in the table of search results. */
export interface FareGroup {
  id: number;
  name: string;
  /** The heading of the column. */
  shortName: string;
  description: string;
  /** A colour such as "#D500FF", or the string "#null" if the site doesn't define one. */
  backgroundColor: string;
  textColor: string;
  url: string | null;
}
