import { roundToCents } from '#kormex/js/shared/roundToCents';

/** Numbers as the screens show them. */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.js.helpers.CommonHelper',
  $prototype: {
    /** Rounds to two decimals. */
    fixPrice(amount: number): number {
      return roundToCents(amount);
    },
  },
});
