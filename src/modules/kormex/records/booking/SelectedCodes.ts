/** The labels of the project that the trip is charged to, and of the activity within that project. */
export interface SelectedCodes {
  projectCode: string;
  activityCode?: string;
}
