/** Returns the class paths of the style sheets that every root template needs. */
export function getGlobalStyleClasspaths(): string[] {
  const classpaths = ['vanto.templates.GlobalStyle'];
  if (Vanto.getClassRef('vanto.widgets.VantoSkin')) classpaths.push('vanto.templates.LegacyGeneralStyle');
  return classpaths;
}
