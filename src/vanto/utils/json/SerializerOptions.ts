/** How a value is written as JSON text. */
export interface SerializerOptions {
  /** Added once per level; empty means no line breaks or spaces at all. */
  indent?: string;
  /** How many nested containers are written; deeper ones are cut. */
  maxDepth?: number;
  /** Always write keys as quoted texts. */
  escapeKeyNames?: boolean;
  /** Percent-encode text values for a form body. */
  encodeParameters?: boolean;
  /** Write dates and regular expressions so that they can be read back as such; fail instead of cutting. */
  reversible?: boolean;
  /** Pattern of the dates that are not reversible. */
  serializedDatePattern?: string;
  /** Write the framework's own keys, too. */
  keepMetadata?: boolean;
  /** The indentation of the current level, handed down by the writer. */
  baseIndent?: string;
}
