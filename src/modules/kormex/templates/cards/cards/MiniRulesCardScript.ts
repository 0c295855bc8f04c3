import { escapeExceptFormatting } from '#kormex/js/shared/escapeExceptFormatting';
import type { MiniRule, MiniRuleCategory, MiniRuleList, Situation } from '#kormex/records/fares/MiniRule';

const situations: Situation[] = [
  'BEFORE_DEPARTURE',
  'BEFORE_DEPARTURE_NO_SHOW',
  'AFTER_DEPARTURE',
  'AFTER_DEPARTURE_NO_SHOW',
];

interface Heading {
  route: string;
  fare: string;
}

interface RuleGroup {
  name: string;
  rules: string[];
}

/** Shows summarised fare rules. They come from the controller, not from the data passed to the card. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.cards.MiniRulesCardScript',
  $fields: {} as { rules: MiniRuleList },
  $prototype: {
    escapeExceptFormatting,

    $dataReady(): void {
      this.rules = this.moduleCtrl.getMinirules();
    },

    /**
     * Returns the heading of a rule. `index` is the position of the rule, and also the position of its own entry in
     * `locationsInfo` and `fareInformation`.
     */
    createRuleHeading({ locationsInfo, fareInformation }: MiniRule, index: number): Heading | null {
      const { SegmentTitle, fareInformation: title } = this.moduleRes.res.tripCondition.label;
      const route = locationsInfo?.[index];
      if (!route) return null;
      // The phone provides the labels, and this one may have no placeholder.
      const fareLabel = title.includes('{0}') ? title : `${title} {0}`;
      return {
        route: jQuery.substitute(SegmentTitle, [route.fromName, route.toName]),
        fare: jQuery.substitute(fareLabel, [fareInformation?.[index]?.fareInfName ?? '']),
      };
    },
    /**
     * Returns up to three categories of a rule. If the second rule has six categories, the first three are skipped,
     * because they repeat those of the first rule.
     */
    getRuleCategories({ categories }: MiniRule, index: number): MiniRuleCategory[] {
      const allCategories = categories ?? [];
      const [first, second, third] = index === 1 && allCategories.length === 6 ? allCategories.slice(3) : allCategories;
      return [first, second, third?.name === first?.name ? null : third].filter((category) => !!category);
    },
    createRuleGroups({ situations: rulesBySituation, uncategorizedSituations }: MiniRuleCategory): RuleGroup[] {
      const { uncategorizedSituations: name } = this.moduleRes.res.tripCondition.label;
      const groups = [
        ...situations.map((situation) => rulesBySituation?.[situation]),
        { name, rules: uncategorizedSituations },
      ];
      return groups
        .map((group) => ({ name: group?.name ?? '', rules: (group?.rules ?? []).filter(Boolean) }))
        .filter(({ rules }) => rules.length > 0);
    },
  },
});
