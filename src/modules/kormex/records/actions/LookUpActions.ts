import type { ServerAction } from './ServerAction';

export interface ActivityCode {
  /** The code itself. */
  label: string;
  description?: string | null;
}

export interface ProjectCode extends ActivityCode {
  value?: string | null;
}

/** The company's own codes, looked up while the traveller types. */
export interface LookUpActions {
  /** Takes the typed text. */
  getProjectCodes: ServerAction<{ input: string }, { engagementCodes?: ProjectCode[] | null }>;
  /** Takes the label of a project code. */
  getActivityCodes: ServerAction<{ input: string }, { activityCodes?: ActivityCode[] | null }>;
  /** Takes the field's id, and gives all its values. */
  getCustomFields: ServerAction<
    { input: `CUSTOM_FIELD_${string}` },
    { customFields?: { code?: string | null }[] | null }
  >;
}
