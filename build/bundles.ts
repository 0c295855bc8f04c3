export const separator = `//${'*'.repeat(19)}`;

/** Packs files into one bundle, each with its logical path, in the format that the framework's `FileLoader` reads. */
export function packBundle(files: { logicalPath: string; text: string }[]): string {
  const parts = files.map(({ logicalPath, text }) => {
    if (text.split(/\r?\n/).includes(separator)) throw new Error(`${logicalPath} contains the bundle separator line`);
    return `${separator}\n//LOGICAL-PATH:${logicalPath}\n${separator}\n${text}\n`;
  });
  return `//***MULTI-PART\n${parts.join('')}`;
}
