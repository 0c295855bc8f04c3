/** Passed to the callbacks of a file request when the download has ended, successfully or not. */
export interface FileReadyEvent {
  name: 'fileReady';
  logicalPaths: string[];
  url: string | null;
  downloadFailed?: boolean;
}
