import { keepFormatting } from '#kormex/js/shared/keepFormatting';
import type { MiniRule, MiniRuleCategory, MiniRuleList, Situation } from '#kormex/records/fares/MiniRule';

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

/** Shows summarised fare rules. They come from the controller, not from the data passed to the card. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.cards.MiniRulesCardScript',
  $fields: {} as { rules: MiniRuleList },
  $prototype: {
    keepFormatting,

    $dataReady(): void {
      this.rules = this.moduleCtrl.getMinirules();
    },

    /**
     * Returns the heading of a rule. `index` is the position of the rule, and also the position of its own entry in
     * `locationsInfo` and `fareInformation`.
     */
    findHeading({ locationsInfo, fareInformation }: MiniRule, index: number): Heading | null {
      const { SegmentTitle, fareInformation: title } = this.moduleRes.res.tripCondition.label;
      const way = locationsInfo?.[index];
      if (!way) return null;
      return {
        way: jQuery.substitute(SegmentTitle, [way.fromName, way.toName]),
        fare: jQuery.substitute(title, fareInformation?.[index]?.fareInfName ?? ''),
      };
    },
    /**
     * Returns up to three categories of a rule. If the second rule has six categories, the first three are skipped,
     * because they repeat those of the first rule.
     */
    findCategories({ categories }: MiniRule, index: number): MiniRuleCategory[] {
      const all = categories ?? [];
      const [first, second, third] = index === 1 && all.length === 6 ? all.slice(3) : all;
      return [first, second, third?.name === first?.name ? null : third].filter((category) => !!category);
    },
    listGroups({ situations: known, uncategorizedSituations }: MiniRuleCategory): Group[] {
      const { uncategorizedSituations: name } = this.moduleRes.res.tripCondition.label;
      const groups = [...situations.map((situation) => known?.[situation]), { name, rules: uncategorizedSituations }];
      return groups
        .map((group) => ({ name: group?.name ?? '', rules: (group?.rules ?? []).filter(Boolean) }))
        .filter(({ rules }) => rules.length > 0);
    },
  },
});
