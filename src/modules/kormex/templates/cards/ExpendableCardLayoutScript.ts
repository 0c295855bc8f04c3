import { readFields, restoreFields } from '#kormex/js/page/enteredFields';
import { attempt } from '#kormex/js/shared/attempt';
import type { IconMacros } from '../lib/iconLibrary';
import type { icons } from '../lib/icons';

interface CardConfiguration {
  cardCollapsed?: boolean;
  cardTitle: string;
}

/** The delay before the page's scroll area is updated after a card's height has changed, in milliseconds. */
const heightChangeDelay = 500;

/** A card that opens and closes when its title is tapped. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.ExpendableCardLayoutScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as {
    data: { bean?: unknown; config: CardConfiguration };
    /** The record that the card is about, if the caller passes one. */
    bean: unknown;
    config: CardConfiguration;
    /** The icon library. It is included by the templates that extend this one. */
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
        const enteredValues = readFields(card);
        vanto.utils.Json.setValue(this.config, 'cardCollapsed', !this.config.cardCollapsed);
        restoreFields(card, enteredValues);
        this.moduleCtrl.raiseEvent({ name: 'refresh.Iscroller' });
      });
    },

    /** Updates the page's scroll area once the card has reached its new height. */
    _refreshScrollerAfterResize(): void {
      this.$wait(heightChangeDelay, () => this.moduleCtrl.raiseEvent('refresh.Iscroller'));
    },
  },
});
