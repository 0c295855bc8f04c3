/** A gallery of the shared cards and blocks, for developers who build pages. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.DemoPageScript',
  $prototype: {
    titles: [
      'cardDateLeft',
      'cardDateRight',
      'cardCheckInCheckOutDay',
      'cardCheckInCheckOutNight',
      'tripListCard',
      'stopOver',
      'LocationTimeStopOver',
      'BaseSegmentCard',
    ],
  },
});
