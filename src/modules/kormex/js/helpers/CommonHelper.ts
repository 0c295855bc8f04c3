export default Vanto.classDefinition({
  $classpath: 'modules.kormex.js.helpers.CommonHelper',
  $prototype: {
    /** Rounds an amount to two decimals. */
    fixPrice(amount: number): number {
      return Math.round(amount * 100) / 100;
    },
  },
});
