import { keepFormatting } from '#kormex/js/shared/keepFormatting';
import type { MiniRule, MiniRuleCategory, Situation } from '#kormex/records/fares/MiniRule';

const situations: Situation[] = [
  'BEFORE_DEPARTURE',
  'BEFORE_DEPARTURE_NO_SHOW',
  'AFTER_DEPARTURE',
  'AFTER_DEPARTURE_NO_SHOW',
];

interface Heading {
  way: string;
  fare: string;
}

interface Group {
  name: string;
  rules: string[];
}

/** The rules are those of the controller, whatever the card is given. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.cards.MiniRulesCardScript',
  $fields: {} as { rules: MiniRule[] },
  $prototype: {
    keepFormatting,

    $dataReady(): void {
      this.rules = this.moduleCtrl.getMinirules();
    },

    /** Each rule repeats the ways of those before it. */
    findHeading({ locationsInfo, fareInformation }: MiniRule, index: number): Heading | null {
      const { SegmentTitle, fareInformation: title } = this.moduleRes.res.tripCondition.label;
      const way = locationsInfo[index];
      if (!way) return null;
      return {
        way: jQuery.substitute(SegmentTitle, [way.fromName, way.toName]),
        fare: jQuery.substitute(title, fareInformation[index]?.fareInfName ?? ''),
      };
    },
    /** The second rule repeats the categories of the first, too. */
    findCategories({ categories }: MiniRule, index: number): MiniRuleCategory[] {
      const [first, second, third] = index === 1 && categories.length === 6 ? categories.slice(3) : categories;
      return [first, second, ...(third?.name === first?.name ? [] : [third])].filter(Boolean);
    },
    listGroups({ situations: known, uncategorizedSituations: others }: MiniRuleCategory): Group[] {
      const groups = situations.flatMap((situation) => known[situation] ?? []);
      const { uncategorizedSituations: name } = this.moduleRes.res.tripCondition.label;
      return others.length > 0 ? [...groups, { name, rules: others }] : groups;
    },
  },
});
