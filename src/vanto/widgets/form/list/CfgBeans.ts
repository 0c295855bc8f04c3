/*
 * Defines the schemas for the data of a list: the model with its selection, layout and sorting
 * state, and the items in it. Small local factories keep the property tables short.
 */
import type { Bean } from '#types/definitions';

// The validator modifies beans (schemas) in place, so these functions create a new bean for each property.
const flag = ($default?: boolean): Bean => ({ $type: 'json:Boolean', $default });
/**
 * The minimum comes first: `integer(1)` demands at least 1 and has no default, while
 * `integer(undefined, 0)` has the default 0 and no minimum.
 */
const integer = ($minValue?: number, $default?: number): Bean => ({ $type: 'json:Integer', $minValue, $default });
/**
 * The first value is both the default and the first allowed value: `createEnumBean('vertical',
 * 'horizontal')` allows these two and defaults to 'vertical'. The function of the same name in
 * `configurationParts` takes an array and a separate default instead.
 */
const createEnumBean = ($default: string, ...others: string[]): Bean => {
  return { $type: 'json:Enum', $enumValues: [$default, ...others], $default };
};

/**
 * `selectedIndex` may go down to -1, one below the first index, whereas `selectedCount` stops at
 * 0. Widgets refer to `displayOptions`, `numberOfColumns` and `numberOfRows` by their path in
 * `ListModel`, so renaming one of them also affects `createListLayoutProperties`.
 */
export default Vanto.beanDefinitions({
  $package: 'vanto.widgets.form.list.CfgBeans',
  $description: 'The data of the classic lists.',
  $namespaces: { json: 'vanto.core.JsonTypes' },
  $beans: {
    ListModel: {
      $type: 'json:Object',
      $properties: {
        items: { $type: 'json:Array', $contentType: { $type: 'Item' } },
        itemsView: { $type: 'json:ObjectRef', $classpath: 'vanto.templates.View' },
        activateSort: flag(),
        multipleSelect: flag(),
        maxSelectedCount: integer(1),
        disabled: flag(),
        selectedIndex: integer(-1),
        selectedCount: integer(0),
        displayOptions: {
          $type: 'json:Object',
          $properties: {
            flowOrientation: createEnumBean('vertical', 'horizontal'),
            tableMode: flag(false),
            listDisplay: createEnumBean('code', 'label', 'both'),
            displayFooter: flag(false),
          },
          $default: { flowOrientation: 'vertical', tableMode: false },
        },
        cfg: { $type: 'json:ObjectRef' },
        skin: { $type: 'json:ObjectRef' },
        numberOfColumns: integer(0, 0),
        numberOfRows: integer(0, 0),
        focusIndex: integer(undefined, 0),
        preselect: { $type: 'json:String', $default: 'none' },
      },
    },
    Item: {
      $type: 'json:Object',
      $properties: {
        label: { $type: 'json:String' },
        value: { $type: 'json:MultiTypes' },
        currentlyDisabled: flag(),
        initiallyDisabled: flag(),
        object: { $type: 'json:MultiTypes' },
        selected: flag(),
        index: integer(),
      },
    },
  },
});
