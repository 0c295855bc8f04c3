/** The style sheets that every root template needs. */
export function listGlobalStyles(): string[] {
  const styles = ['vanto.templates.GlobalStyle'];
  if (Vanto.getClassRef('vanto.widgets.VantoSkin')) styles.push('vanto.templates.LegacyGeneralStyle');
  return styles;
}
