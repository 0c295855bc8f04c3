import type { RetrieveCardData } from './RetrieveCardData';

/** The frame of the cards for trips and their elements. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.core.ui.card.BaseRetrieveCardScript',
  $fields: {} as { data: RetrieveCardData },
  $prototype: {
    _titleHasSourceDestination(title: string): boolean {
      return title.includes('>');
    },
    /** The names may hold the sign, too. */
    _titleSplit(title: string): string[] {
      return title.split(title.includes(' > ') ? /(?<= )>(?= )/ : '>');
    },

    /** The places of a title that are known, the second one after ">". */
    findPlaces(title: string): string[] {
      const isKnown = (place: string): boolean => place !== '' && place.trim() !== 'null';
      const [from, to] = this._titleSplit(title);
      if (!isKnown(from)) return [to].filter(isKnown);
      return isKnown(to) ? [from, `>${to}`] : [from];
    },

    findTitleWidth(): string {
      const { cardDate, iconShow } = this.data;
      if (!cardDate) return '30%';
      return iconShow ? '55%' : '80%';
    },
  },
});
