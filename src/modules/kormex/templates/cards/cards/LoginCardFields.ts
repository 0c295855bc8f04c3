export interface LoginCardFields {
  /** The ids of the card's fields begin with that of the page's element. */
  data: { pageID: string };
}
