import type { PublicData } from '#kormex/records/PublicData';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';
import type { SessionData } from '../SessionData';

/** Reads and writes the controller's data by name. */
export const generic = defineMembers<Controller>()({
  getData(): PublicData {
    return this._data;
  },
  /** Replaces the data that the pages share. Stores the given record itself, not a copy. */
  setData(data: PublicData): void {
    this._data = data;
  },
  getControllerData<Name extends keyof SessionData>(name: Name): SessionData[Name] {
    return this.data[name];
  },
  setControllerData<Name extends keyof SessionData>(value: SessionData[Name], name: Name): void {
    this.data[name] = value;
  },
  getPublicData(name: string): unknown {
    return (this as unknown as Record<string, unknown>)[name];
  },
  setPublicData(value: unknown, name: string): void {
    (this as unknown as Record<string, unknown>)[name] = value;
  },
  getSelectedItem(): object {
    return this.item;
  },
  setSelectedItem(item: object): void {
    this.item = item;
  },
  setIsDirect(): void {},
});
