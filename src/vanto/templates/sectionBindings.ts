import type { AnyFunction } from '#types/definitions';
import { defineMembers } from '../global/defineMembers';
import type { ChangeRecord } from '../utils/ChangeRecord';
import type { DataListener } from '../utils/DataListener';
import type { Binding } from './Binding';
import { addClassNames, changeAttributes, flattenAttributes, selectPresentAttributes } from './boundAttributes';
import type { Section } from './engineTypes';
import type { HtmlAttributes } from './SectionConfiguration';
import { isSection } from './sectionContent';

export type Holder = Record<string, unknown>;

/** The listener that a section registers for the data that it is bound to. */
export interface BindingListener extends DataListener {
  args: Binding;
}

/**
 * The methods that react to changes of the data that a section is bound to, and manage the section's loading overlay.
 */
export const sectionBindings = defineMembers<Section>()({
  /** Calls the handler when the data that `binding` refers to changes. Without a handler, the section is refreshed. */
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

  /**
   * Whether the section reacts to data changes. It ignores them until its content is in the page. Before that, the page
   * may still show the section that it replaces.
   */
  __shouldHandleDataChange(): boolean {
    return this._initWidgetsDone && !this._listenersStopped;
  },

  __onDataChange(): void {
    if (!this.__shouldHandleDataChange() || !this.tplCtxt.getContainerDiv()) return;
    const id = this.id as string;
    this.tplCtxt.$refresh(this.macro ? { section: id, macro: this.macro } : { filterSection: id });
  },

  __onAttributesChange(): void {
    const element = this.__shouldHandleDataChange() && this.getDom();
    const attributesBinding = this._cfg?.bind?.attributes;
    if (!element || !attributesBinding) return;
    this.attributes = selectPresentAttributes(
      (attributesBinding.inside as Holder)[attributesBinding.to as string] as HtmlAttributes,
    );
    const newAttributes = flattenAttributes(addClassNames(this.attributes, this._cfg?.cssClass));
    changeAttributes(element, this._boundAttributes as Map<string, string>, newAttributes);
    this._boundAttributes = newAttributes;
  },

  /** Makes the section ignore changes of the data model until `resumeListeners` is called. */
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
    if (!this.__shouldHandleDataChange() || this._isSettingProcessingFlag) return;
    this.getWrapper()?.setProcessingIndicator(!!change.newValue, this.processingLabel);
  },

  /**
   * Registers that a loading overlay was added to the section or removed from it. If the overlay is bound to a value in
   * the data model, updates that value, too.
   */
  registerProcessingIndicator(show: boolean, overlay: number): void {
    this.tplCtxt.registerProcessingIndicator(show, overlay, this.id as string);
    if (!this._processing) return;
    const { inside, to } = this._processing as { inside: Holder; to: string };
    this._isSettingProcessingFlag = true;
    vanto.utils.Json.setValue(inside, to, show);
    this._isSettingProcessingFlag = false;
  },

  /**
   * Shows the loading overlay again if the section is still processing. If `recursive` is true, also does this for the
   * sections and templates inside it.
   */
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
