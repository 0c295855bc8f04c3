import type { SerializerOptions } from '../utils/json/SerializerOptions';

export interface StorageConfiguration {
  /** Writes and reads the stored texts; by default the framework's own. */
  serializer?: Serializer;
  /** Keeps the keys of this store apart from those of others. */
  namespace?: string;
}

export interface Serializer {
  serialize(value: unknown, options: SerializerOptions): string | null;
  parse(text: string): unknown;
}
