import { type Finder, findAll, isShown } from './elements';

/**
 * Makes screen readers announce each element with `data-announce` when it appears. The announced texts are written into
 * a region of the start page, because screen readers only notice changes in a region that already exists.
 */
export function updateAnnouncements(find: Finder): void {
  const region = document.getElementById('announcements');
  if (!region) return;
  const shownElements = find('[data-announce]').filter(isShown);
  // biome-ignore lint/performance/useDomNodeTextContent: innerText separates the words of different lines
  const texts = new Set(shownElements.map(({ innerText, dataset }) => innerText.trim() || (dataset.announce ?? '')));
  for (const line of findAll('p', region)) if (!texts.delete(line.textContent)) line.remove();
  for (const textContent of texts) region.append(Object.assign(document.createElement('p'), { textContent }));
}
