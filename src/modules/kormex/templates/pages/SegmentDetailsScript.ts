import type { SelectedElement } from '#kormex/controller/trips/TripData';
import { isFlight } from '#kormex/js/trips/isFlight';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';
import type { Labels } from '#kormex/records/ResourceSections';
import { segmentCards } from './segmentCards';

interface PageData {
  /** The flights are drawn anew when it is replaced. */
  itinerarySection?: unknown[] | null;
}

/** A flight, a train or an outside provider's service, with all its parts. */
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

    /** Only a flight that has changed can be asked for again. */
    hasPullStrip(): boolean {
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
