import { attempt } from '#kormex/js/shared/attempt';
import type { CallbackRecord } from '#types/definitions';

interface CardConfiguration {
  hideHeader?: boolean;
  /** Leaves the close button out. */
  hide?: boolean;
  /** Called when the card is tapped. */
  tap?: CallbackRecord;
}

/** A card with a header and a body. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.CardLayoutScript',
  $fields: {} as {
    data: { bean?: unknown; config: CardConfiguration; shadow?: boolean };
    /** What the card is about. */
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
      if (this.config.tap) this.$callback(this.config.tap);
    },
  },
});
