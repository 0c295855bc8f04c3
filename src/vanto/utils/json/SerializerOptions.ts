export interface SerializerOptions {
  /** The indentation of each level. If it is empty, the text has no line breaks, and no spaces between values. */
  indent?: string;
  /**
   * The maximum depth of nested lists and records. Deeper ones are replaced with "[...]" or "{...}", unless
   * `reversible` is true.
   */
  maxDepth?: number;
  /** Whether all keys are written in quotes. If false, quotes are only used for keys that aren't simple names. */
  escapeKeyNames?: boolean;
  /** Whether strings are percent-encoded, for use in the body of a form request. */
  encodeParameters?: boolean;
  /**
   * Whether dates and regular expressions are written as JavaScript expressions, such as `new Date(0)`, instead of
   * strings. If true, data that is nested deeper than `maxDepth` makes the serializer return null instead of being
   * shortened.
   */
  reversible?: boolean;
  /** The pattern for dates that are written as strings. */
  serializedDatePattern?: string;
  /** Whether to include the keys that the framework itself adds to records, for example to store data listeners. */
  keepMetadata?: boolean;
  /** The indentation of the current level, which the serializer sets itself. */
  baseIndent?: string;
}
