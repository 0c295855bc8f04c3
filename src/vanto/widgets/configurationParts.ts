import type { Bean } from '#types/definitions';
import { listOf } from '../core/containerBeans';
import { beansOf, fieldsOf } from './beanParts';

export const text = beansOf('json:String');
export const flag = beansOf('json:Boolean');
export const whole = beansOf('json:Integer');
export const any = beansOf('json:MultiTypes');
export const reference = beansOf('json:ObjectRef');
export const date = beansOf('json:Date');
export const classpath = beansOf('json:PackageName');
export const callback = beansOf('common:Callback');
export const macro = beansOf('templates:MacroCfg');
export const format = beansOf('environmentBase:FormatTypes');
export const oneOf = ($enumValues: string[], $default?: string): Bean => ({
  $type: 'json:Enum',
  $enumValues,
  $default,
});
export const record = ($properties: Record<string, Bean>, rest: Partial<Bean> = {}): Bean => ({
  $type: 'json:Object',
  $properties,
  ...rest,
});

export const mandatory = { $mandatory: true };
export const emptyList = { $default: [] };

/** Creates a bean (schema) that inherits from the bean `$type` and adds the given properties. */
export const extend = ($type: string, $properties: Record<string, Bean> = {}): Bean => ({ $type, $properties });

/**
 * Creates a bean (schema) for the data bindings of a widget. The properties in `names`, and those of the bean `$type`,
 * can be bound to data.
 */
export const bind = (names: string, $type = 'json:Object'): Bean =>
  extend($type, fieldsOf(names, beansOf('common:BindingRef')));

export const sizeLimits = (): Record<string, Bean> => fieldsOf('minWidth maxWidth minHeight maxHeight', whole);
export const errors = (): Record<string, Bean> => ({
  error: flag(false),
  errorMessages: listOf(text(), emptyList),
  errorTipPosition: text('top right'),
});
export const ellipsis = (): Record<string, Bean> => ({
  activateEllipsis: flag(false),
  ellipsis: text(),
  ellipsisLocation: oneOf(['left', 'right'], 'right'),
  ellipsisEndStyle: oneOf(['clipped', 'fullCharacter'], 'clipped'),
});
export const sourceImage = (): Bean => record({ path: text(null), width: whole(16), height: whole(16) });
export const listLayout = (): Record<string, Bean> => ({
  displayOptions: { $type: 'FormListCfg:ListModel.displayOptions' },
  numberOfColumns: { $type: 'FormListCfg:ListModel.numberOfColumns' },
  numberOfRows: { $type: 'FormListCfg:ListModel.numberOfRows' },
});
export const options = (): Bean => listOf({ $type: 'ListItemCfg' }, emptyList);
