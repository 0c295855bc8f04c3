/** Returns the class paths of the style sheets that every root template needs. */
export function listGlobalStyles(): string[] {
  const styles = ['vanto.templates.GlobalStyle'];
  if (Vanto.getClassRef('vanto.widgets.VantoSkin')) styles.push('vanto.templates.LegacyGeneralStyle');
  return styles;
}
