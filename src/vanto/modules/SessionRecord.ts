/**
 * Identifies a login session to the server. If a response contains new session data, this record is updated with it.
 */
export interface SessionRecord {
  paramName?: string;
  id?: string;
  requestedId?: string;
  hasTimedOut?: boolean;
  trackedBy?: string;
}
