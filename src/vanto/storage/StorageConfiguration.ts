import type { SerializerOptions } from '../utils/json/SerializerOptions';

export interface StorageConfiguration {
  /** Converts values to text and back. By default, the framework's JSON serializer is used. */
  serializer?: Serializer;
  /** A prefix for the keys, so that they differ from the keys of other storage objects. */
  namespace?: string;
}

export interface Serializer {
  serialize(value: unknown, options: SerializerOptions): string | null;
  parse(text: string): unknown;
}
