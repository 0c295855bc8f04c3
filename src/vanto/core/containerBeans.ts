/*
 * Builds array and map beans around a content type; `otherFields` is spread last, so it can
 * override both presets.
 */
import type { Bean } from '#types/definitions';

export const listOf = ($contentType: Bean, otherFields: Partial<Bean> = {}): Bean => ({
  $type: 'json:Array',
  $contentType,
  ...otherFields,
});

export const mapOf = ($contentType: Bean, otherFields: Partial<Bean> = {}): Bean => ({
  $type: 'json:Map',
  $contentType,
  ...otherFields,
});
