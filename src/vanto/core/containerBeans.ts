import type { Bean } from '#types/definitions';

export const listOf = ($contentType: Bean, rest: Partial<Bean> = {}): Bean => ({
  $type: 'json:Array',
  $contentType,
  ...rest,
});

export const mapOf = ($contentType: Bean, rest: Partial<Bean> = {}): Bean => ({
  $type: 'json:Map',
  $contentType,
  ...rest,
});
