import type { SelectedElement } from '#kormex/controller/trips/TripData';
import { isFlight } from '#kormex/js/trips/isFlight';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';
import type { Labels } from '#kormex/records/ResourceSections';
import { segmentCards } from './segmentCards';

interface PageData {
  /** Replacing this value refreshes the flights. */
  itinerarySection?: unknown[] | null;
}

/** Shows the details of a flight or train, or of the selected part of an external provider's service. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.SegmentDetailsScript',
  $dependencies: ['vanto.utils.Date', 'vanto.utils.Json', 'vanto.utils.String'],
  $fields: {} as {
    data: PageData;
    element?: SelectedElement | null;
    labels: Labels<'segmentDetails'>;
  },
  $prototype: {
    ...segmentCards,
    isFlight,

    /**
     * Whether the page can be pulled down to refresh the flight status. This is possible only for flights with a known
     * change, such as a delay.
     */
    canPullToRefresh(): boolean {
      return this.siteParams.SITE_MOB_ENABLE_FSE === true && this.getSegmentHasChanges(this.element);
    },
    getSegmentHasChanges(element?: SelectedElement | null): boolean {
      return isFlight(element) && element.segments.some(({ fseChanges }) => fseChanges);
    },

    onModuleEvent({ name }: ModuleEvent): void {
      if (name === 'refreshFseSegments') vanto.utils.Json.setValue(this.data, 'itinerarySection', []);
    },
  },
});
