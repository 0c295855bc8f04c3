import type { AnyFunction } from '#types/definitions';
import { members } from '../global/members';
import type { ChangeRecord } from '../utils/ChangeRecord';
import type { DataListener } from '../utils/DataListener';
import type { Binding } from './Binding';
import { addClassNames, changeAttributes, flattenAttributes, selectPresent } from './boundAttributes';
import type { Section } from './engineTypes';
import type { HtmlAttributes } from './SectionConfiguration';
import { isSection } from './sectionContent';

export type Holder = Record<string, unknown>;

/** The listener by which a section follows a binding. */
export interface BindingListener extends DataListener {
  args: Binding;
}

/** How a section follows the data model, and shows and notes there that it is busy. */
export const sectionBindings = members<Section>()({
  /** Follows a place in the data model; without a handler, its changes redraw the section. */
  registerBinding(binding: Binding | null | undefined, handler?: AnyFunction): void {
    if (!binding) return;
    binding.recursive = binding.recursive !== false;
    const { inside, to = null, recursive } = binding;
    const listener = { fn: handler ?? this.__onDataChange, scope: this, args: binding };
    try {
      vanto.utils.Json.addListener(inside, to, listener, true, recursive);
      this._bindings = this._bindings ? [...this._bindings, listener] : [listener];
    } catch (error) {
      const { tplClasspath } = this.tplCtxt;
      this.$logError(this.SECTION_BINDING_ERROR, [inside, to, this.id, tplClasspath], error);
    }
  },

  /** Until the content is in the page, the element with the section's id may still be that of its forerunner. */
  __followsData(): boolean {
    return this._initWidgetsDone && !this._listenersStopped;
  },

  __onDataChange(): void {
    if (!this.__followsData() || !this.tplCtxt.getContainerDiv()) return;
    const id = this.id as string;
    this.tplCtxt.$refresh(this.macro ? { section: id, macro: this.macro } : { filterSection: id });
  },

  __onAttributesChange(): void {
    const element = this.__followsData() && this.getDom();
    const bound = this._cfg?.bind?.attributes;
    if (!element || !bound) return;
    this.attributes = selectPresent((bound.inside as Holder)[bound.to as string] as HtmlAttributes);
    const present = flattenAttributes(addClassNames(this.attributes, this._cfg?.cssClass));
    changeAttributes(element, this._boundAttributes as Map<string, string>, present);
    this._boundAttributes = present;
  },

  /** Keeps the data model's changes from this section until the listeners are resumed. */
  stopListeners(): void {
    this._listenersStopped = true;
  },

  resumeListeners(): void {
    this._listenersStopped = false;
  },

  registerProcessing(binding: Binding | null | undefined): void {
    if (!binding) return;
    const inside = binding.inside as Holder;
    const to = binding.to as string | null;
    if (!to) {
      this.$logError(this.MISSING_TO_BINDING);
    } else if (![null, undefined, true, false].includes(inside[to] as boolean)) {
      this.$logError(this.INVALID_TO_BINDING);
    } else {
      this.registerBinding(binding, this.__onProcessingChange);
      this._processing = binding;
    }
  },

  __onProcessingChange(change: ChangeRecord): void {
    if (!this.__followsData() || this._writingProcessing) return;
    this.getWrapper()?.setProcessingIndicator(!!change.newValue, this.processingLabel);
  },

  /** Notes an overlay that was put on the section, or taken off it. */
  registerProcessingIndicator(show: boolean, overlay: number): void {
    this.tplCtxt.registerProcessingIndicator(show, overlay, this.id as string);
    if (!this._processing) return;
    const { inside, to } = this._processing as { inside: Holder; to: string };
    this._writingProcessing = true;
    vanto.utils.Json.setValue(inside, to, show);
    this._writingProcessing = false;
  },

  /** Shows the overlay again where the section is still processing. */
  refreshProcessingIndicator(recursive?: boolean): void {
    if (recursive) {
      for (const item of this._content) {
        if (isSection(item)) item.refreshProcessingIndicator(true);
        else item.behavior.subTplCtxt?.refreshProcessingIndicator();
      }
    }
    const { _processing: binding } = this;
    if (binding && (binding.inside as Holder)[binding.to as string]) {
      this.getWrapper()?.setProcessingIndicator(true, this.processingLabel);
    }
  },
});
