import type { CodeAndName } from './CodeAndName';
import type { SiteParameters } from './SiteParameters';
import type { User } from './User';

/** The booking site's response to a login. */
export interface LoginResponse {
  user?: User | null;
  siteParameters?: SiteParameters | null;
  /** The version of the booking site, such as "1.0-388". */
  projectVersion: string;
  airCabins?: CodeAndName[] | null;
  railCabins?: CodeAndName[] | null;
  sessionId?: string | null;
  profile?: unknown;
  triplist?: unknown;
}
