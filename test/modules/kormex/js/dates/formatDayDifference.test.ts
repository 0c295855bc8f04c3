/*
 * Checks the marker for the day before, the same day and the next day, against the packaged texts
 * of each site language except GB.
 */
import { expect, test } from 'vitest';
import { formatDayDifference } from '#kormex/js/dates/formatDayDifference';
import type { ResourceSections } from '#kormex/records/ResourceSections';
import { siteLanguages } from '#resources/languages';
import { readTextFile } from '#test/modules/kormex/texts';

test('marks an arrival on another day in every language, and returns an empty string for the same day', () => {
  for (const code of Object.keys(siteLanguages).filter((site) => site !== 'GB')) {
    const texts: ResourceSections = JSON.parse(readTextFile('resources', code.toLowerCase()));
    const { DaysMore } = texts.availabilities.label;
    const written = [-1, 0, 1].map((days) => formatDayDifference(days, DaysMore).replaceAll('\u00a0', ' '));
    // For -1 the plus sign goes together with the placeholder, so that no text reads "+-1"; for 1
    // the sign stays.
    expect(written, code).toEqual([DaysMore.replace('+{0}', '-1'), '', DaysMore.replace('{0}', '1')]);
    // A label without "+{0}" would pass the comparison above unreplaced, so the number is checked
    // separately.
    expect(written[0], code).toContain('-1');
  }
});
