import type { ScrollOwner } from '#kormex/js/application/scrollAreas';
import { refreshScroller } from '#kormex/js/page/scroller';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';

const scrollArea = 'loginWrapper';

/** The cards and blocks that screens share, for those who write screens. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.DemoPageScript',
  $fields: {} as ScrollOwner,
  $destructor: function () {
    kormex.appCtrl.destroyIscroll(this);
  },
  $prototype: {
    titles: [
      'cardDateLeft',
      'cardDateRight',
      'cardCheckInCheckOutDay',
      'cardCheckInCheckOutNight',
      'tripListCard',
      'stopOver',
      'LocationTimeStopOver',
      'BaseSegmentCard',
    ],

    $afterRefresh(): void {
      refreshScroller(this, scrollArea);
    },
    onModuleEvent({ name }: ModuleEvent): void {
      if (name === 'refresh.Iscroller') refreshScroller(this, scrollArea);
    },
  },
});
