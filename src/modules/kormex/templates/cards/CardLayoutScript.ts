/*
 * Supplies a card template with its record and configuration, and handles hiding and tapping the
 * card. Both values are copied from the template's data in `$dataReady`, so the tap handler
 * depends on that having run.
 */
import { attempt } from '#kormex/js/shared/attempt';
import type { CallbackRecord } from '#types/definitions';

interface CardConfiguration {
  hideHeader?: boolean;
  /** Hides the close button. */
  hide?: boolean;
  tap?: CallbackRecord;
}

export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.CardLayoutScript',
  $fields: {} as {
    data: { bean?: unknown; config: CardConfiguration; shadow?: boolean };
    /** The record that the card is about, if the caller passes one. */
    bean: unknown;
    config: CardConfiguration;
  },
  $prototype: {
    $dataReady(): void {
      this.bean = this.data.bean;
      this.config = this.data.config;
    },

    onHideCard({ target }: vanto.templates.DomEventWrapper): void {
      attempt('CardLayoutScript', 'onHideCard', () => target?.getParentWithData('cardRoot')?.classList.add('hideCard'));
    },

    onCardTap(): void {
      // The callback is optional, so tapping a card without one does nothing.
      if (this.config.tap) this.$callback(this.config.tap);
    },
  },
});
