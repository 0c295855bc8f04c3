/** A request for the file with all places that begin with a given letter. */
export interface AutocompleteFileRequest {
  /** Null for stations. */
  language: string | null;
  /** "AIRCAR" for airports and cities, or the code of the rail provider for stations. */
  folder: string;
  /** The key under which the file is stored on the device, such as "AIRCAR_GB_M" or "SNCF_P". */
  fileLabel: string;
  firstChar: string;
}

export interface AutocompleteFile {
  fileAsString?: string | null;
}
