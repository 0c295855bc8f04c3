/** Tells who asked for a file that its download has ended. */
export interface FileReadyEvent {
  name: 'fileReady';
  logicalPaths: string[];
  url: string | null;
  downloadFailed?: boolean;
}
