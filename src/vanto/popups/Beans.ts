/*
 * Declares the schema of the settings that a popup accepts, with their types and default values.
 * `PopupConf` builds on `PopupOptions` and adds the mandatory section, so an option added to the
 * latter is available in both. The smaller beans describe positions and distances that the options
 * refer to. Helper functions build the repeated parts, and run once, while the definitions are
 * being put together.
 */
import type { Bean } from '#types/definitions';

const sides = ['top', 'bottom', 'right', 'left'] as const;
/**
 * Gives each side its own copy of the bean, so that the four properties don't share one object. `{
 * $type: 'json:Integer', $default: 0 }` becomes `top`, `bottom`, `right` and `left`, each an
 * integer with default 0.
 */
const createSideProperties = (sideBean: Bean): Record<string, Bean> =>
  Object.fromEntries(sides.map((name) => [name, { ...sideBean }]));
/**
 * The default is a required argument, so each flag has to state whether it is on or off when
 * omitted.
 */
const createBooleanBean = ($default: boolean, $description: string): Bean => ({
  $type: 'json:Boolean',
  $description,
  $default,
});
/**
 * Declares no default, so the schema itself doesn't choose an animation for a popup that names
 * none.
 */
const animation = ($description: string): Bean => ({ $type: 'animations:AnimationName', $description });

/**
 * Types with a prefix are looked up through `$namespaces`; those without one, such as
 * `OffsetConfig`, are beans of this package. The default `[{}]` of `preferredPositions` is one
 * position without settings of its own, so the defaults of `PreferredPosition` apply: the popup's
 * top left corner goes to the element's bottom right corner. Sides default to 0 in an offset but
 * to null in an absolute position, where 0 is a real coordinate and must stay distinct from a side
 * that wasn't given.
 */
export default Vanto.beanDefinitions({
  $package: 'vanto.popups.Beans',
  $description: 'Configurations of popups.',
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
        keepSection: createBooleanBean(
          false,
          'Whether the popup only empties the section when it no longer needs it, instead of disposing of it.',
        ),
        modal: createBooleanBean(false, 'Whether a mask covers the page while the popup is open.'),
        maskCssClass: { $type: 'json:String', $description: 'The CSS class of the mask.' },
        domReference: {
          $type: 'json:ObjectRef',
          $description: 'The element next to which the popup opens.',
          $default: null,
        },
        absolutePosition: { $type: 'AbsolutePositionConfig', $default: null },
        center: createBooleanBean(false, 'Whether the popup opens in the centre of the viewport.'),
        maximized: createBooleanBean(false, 'Whether the popup opens in the top left corner of the viewport.'),
        closeOnMouseClick: createBooleanBean(true, 'Whether a press outside the popup closes it.'),
        closeOnMouseScroll: createBooleanBean(true, 'Whether turning the mouse wheel outside the popup closes it.'),
        closeOnMouseOut: createBooleanBean(false, 'Whether the popup closes when the pointer leaves it.'),
        closeOnMouseOutDelay: {
          $type: 'json:Integer',
          $description: 'The delay in milliseconds before the popup closes because the pointer has left it.',
          $default: 500,
        },
        preferredPositions: {
          $type: 'json:Array',
          $description: 'Positions next to the element. The first one that fits into the viewport is used.',
          $contentType: { $type: 'PreferredPosition', $mandatory: true },
          $default: [{}],
        },
        offset: { $type: 'OffsetConfig', $default: {} },
        ignoreClicksOn: {
          $type: 'json:Array',
          $description: 'Elements outside the popup in which a press does not close it.',
          $contentType: { $type: 'json:ObjectRef' },
          $default: [],
        },
        parentDialog: { $type: 'json:ObjectRef', $default: null },
        preferredWidth: {
          $type: 'json:Integer',
          $description:
            'The width in pixels that is used to position the popup, instead of its measured width. If it is set, the height is ignored unless the popup is modal.',
          $default: -1,
        },
        animateIn: animation('The animation that is played when the popup opens.'),
        animateOut: animation('The animation that is played when the popup closes.'),
      },
    },
    PreferredPosition: {
      $type: 'json:Object',
      $properties: {
        reference: {
          $type: 'json:String',
          $description: 'The corner of the element at which the popup is placed.',
          $default: 'bottom right',
        },
        popup: {
          $type: 'json:String',
          $description: 'The corner of the popup that is placed there.',
          $default: 'top left',
        },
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
