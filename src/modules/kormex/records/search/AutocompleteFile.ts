/** Asks for the places that begin with one letter. */
export interface AutocompleteFileRequest {
  /** Null for stations. */
  language: string | null;
  /** "AIRCAR", or the rail provider. */
  folder: string;
  /** The file's key in local storage: "AIRCAR_GB_M", "SNCF_P". */
  fileLabel: string;
  firstChar: string;
}

export interface AutocompleteFile {
  fileAsString?: string | null;
}
