/*
 * Builds the schema pieces that widget configurations share. The factories at the top make beans
 * of one type each, and the functions below combine them into records of properties or whole beans
 * for a widget's own definition. They are functions, so that callers get new beans and not ones
 * already in use elsewhere.
 */
import type { Bean } from '#types/definitions';
import { listOf } from '../core/containerBeans';
import { createBeanFactory, createProperties } from './beanParts';

export const text = createBeanFactory('json:String');
export const flag = createBeanFactory('json:Boolean');
export const integer = createBeanFactory('json:Integer');
export const any = createBeanFactory('json:MultiTypes');
export const reference = createBeanFactory('json:ObjectRef');
export const date = createBeanFactory('json:Date');
export const classpath = createBeanFactory('json:PackageName');
export const callback = createBeanFactory('common:Callback');
export const macro = createBeanFactory('templates:MacroCfg');
export const format = createBeanFactory('environmentBase:FormatTypes');
/**
 * Without `$default`, the key is still present with the value undefined. The default is not
 * compared with `$enumValues` here.
 */
export const createEnumBean = ($enumValues: string[], $default?: string): Bean => ({
  $type: 'json:Enum',
  $enumValues,
  $default,
});
/**
 * `otherFields` is spread last, so a `$type` or `$properties` in it would replace the one set
 * here.
 */
export const createObjectBean = ($properties: Record<string, Bean>, otherFields: Partial<Bean> = {}): Bean => ({
  $type: 'json:Object',
  $properties,
  ...otherFields,
});

export const mandatory = { $mandatory: true };
/**
 * `errors` and `options` both pass this one object on, so neither it nor its array may be
 * modified.
 */
export const emptyList = { $default: [] };

/** Creates a bean (schema) that inherits from the bean `$type` and adds the given properties. */
export const extend = ($type: string, $properties: Record<string, Bean> = {}): Bean => ({ $type, $properties });

/**
 * Creates a bean (schema) for the data bindings of a widget. The properties in `names`, and those of the bean `$type`,
 * can be bound to data.
 */
export const bind = (names: string, $type = 'json:Object'): Bean =>
  extend($type, createProperties(names, createBeanFactory('common:BindingRef')));

export const createSizeLimitProperties = (): Record<string, Bean> =>
  createProperties('minWidth maxWidth minHeight maxHeight', integer);
export const errors = (): Record<string, Bean> => ({
  error: flag(false),
  errorMessages: listOf(text(), emptyList),
  errorTipPosition: text('top right'),
});
export const ellipsis = (): Record<string, Bean> => ({
  activateEllipsis: flag(false),
  ellipsis: text(),
  ellipsisLocation: createEnumBean(['left', 'right'], 'right'),
  ellipsisEndStyle: createEnumBean(['clipped', 'fullCharacter'], 'clipped'),
});
export const sourceImage = (): Bean => createObjectBean({ path: text(null), width: integer(16), height: integer(16) });
/**
 * These types are paths to single properties of another bean, so their limits and defaults are
 * kept there. `FormListCfg` is a namespace prefix, like those mapped under `$namespaces` in the
 * bean definitions.
 */
export const createListLayoutProperties = (): Record<string, Bean> => ({
  displayOptions: { $type: 'FormListCfg:ListModel.displayOptions' },
  numberOfColumns: { $type: 'FormListCfg:ListModel.numberOfColumns' },
  numberOfRows: { $type: 'FormListCfg:ListModel.numberOfRows' },
});
export const options = (): Bean => listOf({ $type: 'ListItemCfg' }, emptyList);
