import type { Bean } from '#types/definitions';

const sides = ['top', 'bottom', 'right', 'left'] as const;
const createSideProperties = (sideBean: Bean): Record<string, Bean> =>
  Object.fromEntries(sides.map((name) => [name, { ...sideBean }]));
const createBooleanBean = ($default: boolean, $description: string): Bean => ({
  $type: 'json:Boolean',
  $description,
  $default,
});
const animation = ($description: string): Bean => ({ $type: 'animations:AnimationName', $description });

export default Vanto.beanDefinitions({
  $package: 'vanto.popups.Beans',
  $description: 'How popups are shown.',
  $namespaces: { json: 'vanto.core.JsonTypes', animations: 'vanto.utils.css.AnimationsBean' },
  $beans: {
    PopupConf: {
      $type: 'PopupOptions',
      $properties: {
        section: { $type: 'json:ObjectRef', $description: 'The section to show.', $mandatory: true },
      },
    },
    PopupOptions: {
      $type: 'json:Object',
      $properties: {
        keepSection: createBooleanBean(false, 'Whether the section is only emptied at the end, not disposed.'),
        modal: createBooleanBean(false, 'Whether a mask covers the page.'),
        maskCssClass: { $type: 'json:String', $description: 'Class of the mask.' },
        domReference: { $type: 'json:ObjectRef', $description: 'The element beside which it opens.', $default: null },
        absolutePosition: { $type: 'AbsolutePositionConfig', $default: null },
        center: createBooleanBean(false, 'Whether it opens in the middle of the viewport.'),
        maximized: createBooleanBean(false, 'Whether it opens at the origin of the viewport.'),
        closeOnMouseClick: createBooleanBean(true, 'Whether a press outside closes it.'),
        closeOnMouseScroll: createBooleanBean(true, 'Whether a turn of the wheel outside closes it.'),
        closeOnMouseOut: createBooleanBean(false, 'Whether it closes when the pointer leaves it.'),
        closeOnMouseOutDelay: { $type: 'json:Integer', $description: 'Milliseconds until then.', $default: 500 },
        preferredPositions: {
          $type: 'json:Array',
          $description: 'Placements beside the element; the first that fits into the viewport is taken.',
          $contentType: { $type: 'PreferredPosition', $mandatory: true },
          $default: [{}],
        },
        offset: { $type: 'OffsetConfig', $default: {} },
        ignoreClicksOn: {
          $type: 'json:Array',
          $description: 'Elements in which a press does not count as outside.',
          $contentType: { $type: 'json:ObjectRef' },
          $default: [],
        },
        parentDialog: { $type: 'json:ObjectRef', $default: null },
        preferredWidth: {
          $type: 'json:Integer',
          $description: 'Width to place it by, instead of its own. Its height counts only when it is modal.',
          $default: -1,
        },
        animateIn: animation('Played when it opens.'),
        animateOut: animation('Played when it closes.'),
      },
    },
    PreferredPosition: {
      $type: 'json:Object',
      $properties: {
        reference: { $type: 'json:String', $description: 'Corner of the element.', $default: 'bottom right' },
        popup: { $type: 'json:String', $description: 'Corner of the popup that is put there.', $default: 'top left' },
        offset: { $type: 'OffsetConfig' },
      },
    },
    OffsetConfig: { $type: 'json:Object', $properties: createSideProperties({ $type: 'json:Integer', $default: 0 }) },
    AbsolutePositionConfig: {
      $type: 'json:Object',
      $properties: createSideProperties({ $type: 'json:Float', $default: null }),
    },
  },
});
