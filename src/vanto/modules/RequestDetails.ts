/** The URL and the HTTP method of a request to the server. */
export interface RequestDetails {
  url: string;
  method?: string;
}
