/** Where and how a server action is sent. */
export interface RequestDetails {
  url: string;
  method?: string;
}
