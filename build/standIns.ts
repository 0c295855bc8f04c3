// Until the classes themselves are in src/: the little of them that the template compiler reads.
const gestures = {
  Tap: 'tap tapstart tapcancel',
  SingleTap: 'singletap singletapstart singletapcancel',
  DoubleTap: 'doubletap doubletapstart doubletapcancel',
  LongPress: 'longpress longpressstart longpresscancel',
  Drag: 'dragstart dragmove drag dragcancel',
  Swipe: 'swipe swipestart swipemove swipecancel',
  Pinch: 'pinch pinchstart pinchmove pinchcancel',
};
/**
 * Inverts the table, so that each event name leads to the class path of its gesture: `tapstart`
 * becomes a key with the value `vanto.touch.Tap`. An event listed under two gestures would keep
 * only the later one.
 */
const delegated = Object.fromEntries(
  Object.entries(gestures).flatMap(([name, events]) =>
    events.split(' ').map((event) => [event, `vanto.touch.${name}`]),
  ),
);
/**
 * The keys are script paths and the values are source text, not objects. `delegated` therefore has
 * to be written into the text as JSON, which is also a valid object literal there.
 */
export const standIns: Record<string, string> = {
  'vanto/utils/Delegate.js': `Vanto.classDefinition({ $classpath: 'vanto.utils.Delegate', $singleton: true,
    $prototype: { delegatedGestures: ${JSON.stringify(delegated)}, supportedEvents: {} } });`,
  'vanto/utils/Path.js': "Vanto.classDefinition({ $classpath: 'vanto.utils.Path', $singleton: true });",
  'vanto/widgetLibs/CommonBeans.js': `Vanto.beanDefinitions({ $package: 'vanto.widgetLibs.CommonBeans',
    $namespaces: { json: 'vanto.core.JsonTypes' }, $beans: { BindingRef: { $type: 'json:Object', $restricted: false } } });`,
};
