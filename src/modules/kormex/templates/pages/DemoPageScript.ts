/** The cards and blocks that screens share, for those who write screens. */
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
