/** How the server tracks a login session; every answer updates the record that its request used. */
export interface SessionRecord {
  paramName?: string;
  id?: string;
  requestedId?: string;
  hasTimedOut?: boolean;
  trackedBy?: string;
}
