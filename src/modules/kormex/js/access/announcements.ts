import { type Finder, findAll, isShown } from './elements';

/**
 * Has screen readers say the text of each element with `data-announce` when it appears, or else the attribute's value.
 * They speak only of changes in a region that was there before, so the start page keeps one.
 */
export function announce(find: Finder): void {
  const region = document.getElementById('announcements');
  if (!region) return;
  const shown = find('[data-announce]').filter(isShown);
  // biome-ignore lint/performance/useDomNodeTextContent: line breaks part the words
  const texts = new Set(shown.map(({ innerText, dataset }) => innerText.trim() || (dataset.announce ?? '')));
  for (const line of findAll('p', region)) if (!texts.delete(line.textContent)) line.remove();
  for (const textContent of texts) region.append(Object.assign(document.createElement('p'), { textContent }));
}
