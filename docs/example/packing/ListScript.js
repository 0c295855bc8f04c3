// Counts, ticks off and adds the things of a packing list, writing changes through Json.setValue.
Vanto.tplScriptDefinition({
  $classpath: 'packing.ListScript',
  $dependencies: ['vanto.utils.Json'],
  $prototype: {
    countPacked() {
      return this.data.things.filter((thing) => thing.isPacked).length;
    },

    turn(_event, thing) {
      vanto.utils.Json.setValue(thing, 'isPacked', !thing.isPacked);
    },

    add(event) {
      event.preventDefault();
      const field = this.$getElementById('name');
      const name = field.getValue();
      // A new thing has no isPacked, so countPacked skips it until turn sets it to true.
      if (name) vanto.utils.Json.setValue(this.data, 'things', [...this.data.things, { name }]);
      field.setValue('');
      field.focus();
    },
  },
});
