import type { RetrieveCardData } from './RetrieveCardData';

/** The base of the cards that show a trip or one of its elements. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.core.ui.card.BaseRetrieveCardScript',
  $fields: {} as { data: RetrieveCardData },
  $prototype: {
    _titleHasSourceDestination(title: string): boolean {
      return title.includes('>');
    },
    /**
     * Splits a title such as "London > Nice" at its ">". If the title has a ">" with spaces around it, any ">" without
     * spaces is treated as part of a name.
     */
    _titleSplit(title: string): string[] {
      return title.split(title.includes(' > ') ? /(?<= )>(?= )/ : '>');
    },

    /**
     * Returns the known places in a title such as "London > Nice". If both are known, the second one starts with ">".
     */
    formatKnownPlaces(title: string): string[] {
      const isKnown = (place: string): boolean => place !== '' && place.trim() !== 'null';
      const [from, to] = this._titleSplit(title);
      if (!isKnown(from)) return [to].filter(isKnown);
      return isKnown(to) ? [from, `>${to}`] : [from];
    },

    getTitleWidth(): string {
      const { cardDate, iconShow } = this.data;
      if (!cardDate) return '30%';
      return iconShow ? '55%' : '80%';
    },
  },
});
