export interface LoginCardFields {
  /** The id of the element that contains the page. The ids of the card's input fields start with this id. */
  data: { pageID: string };
}
