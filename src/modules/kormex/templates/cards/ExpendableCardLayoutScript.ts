import { fillAgain, readFields } from '#kormex/js/page/enteredFields';
import { attempt } from '#kormex/js/shared/attempt';
import type { IconMacros } from '../lib/iconLibrary';
import type { icons } from '../lib/icons';

interface CardConfiguration {
  cardCollapsed?: boolean;
  cardTitle: string;
}

/** How long a card takes to have its new height, in milliseconds. */
const heightTime = 500;

/** A card that a tap on its title opens and closes. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.ExpendableCardLayoutScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as {
    data: { bean?: unknown; config: CardConfiguration };
    /** What the card is about. */
    bean: unknown;
    config: CardConfiguration;
    /** Each card brings an icon library. */
    svgResources: IconMacros<typeof icons>;
  },
  $prototype: {
    $dataReady(): void {
      this.bean = this.data.bean;
      this.config = this.data.config;
    },

    onAccordionClick(): void {
      attempt('ExpendableCardLayoutScript', 'onAccordionClick', () => {
        const card = jQuery(`#${this.$getId('accordion')}`);
        const entered = readFields(card);
        vanto.utils.Json.setValue(this.config, 'cardCollapsed', !this.config.cardCollapsed);
        fillAgain(card, entered);
        this.moduleCtrl.raiseEvent({ name: 'refresh.Iscroller' });
      });
    },

    /** What the card holds has changed its height. */
    _measureAgain(): void {
      this.$wait(heightTime, () => this.moduleCtrl.raiseEvent('refresh.Iscroller'));
    },
  },
});
