import type { Callback, CallbackRecord } from '#types/definitions';
import type { Section, TemplateContext } from './engineTypes';
import type { RefreshConfiguration } from './RefreshConfiguration';
import type { Widget } from './Widget';

/** A refresh that waits, and the template context, section or widget that it redraws. */
interface QueuedRefresh {
  callback: Callback;
  element: object;
}

/** A displayed template, section or widget, with what it shows. */
export interface DisplayNode {
  type: 'template' | 'templateWidget' | 'widget' | 'section';
  elem: object;
  /** Absent for a widget whose inside is not looked into. */
  content: DisplayNode[] | null;
  /** The refresh that redraws it. */
  queued?: QueuedRefresh;
  'vanto:containedIn'?: DisplayNode;
}

function nodeOf(item: Section['_content'][number]): DisplayNode {
  if (item.type === 0) return { type: 'section', elem: item, content: nodesIn(item) };
  const widget = item.behavior as Widget & { $Widget?: object };
  // Templates that the html library places are not looked into
  if (!widget.$Widget || !widget.subTplCtxt) return { type: 'widget', elem: widget, content: null };
  return { type: 'templateWidget', elem: widget.subTplCtxt, content: nodesIn(widget.subTplCtxt._mainSection) };
}

function nodesIn(section: Section | null): DisplayNode[] {
  return section ? section._content.map(nodeOf) : [];
}

/** Enters all nodes of a tree under what they stand for; of two for one thing the first stays. */
function enterNodes(node: DisplayNode, nodes: Map<object, DisplayNode>): void {
  if (!nodes.has(node.elem)) nodes.set(node.elem, node);
  for (const inner of node.content ?? []) {
    inner['vanto:containedIn'] = node;
    enterNodes(inner, nodes);
  }
}

/** The refreshes of a tree that no other one around them makes needless. */
function collectOutermost(node: DisplayNode, refreshes: QueuedRefresh[]): void {
  if (node.queued) refreshes.push(node.queued);
  else for (const inner of node.content ?? []) collectOutermost(inner, refreshes);
}

/** What a refresh redraws; one that names a section never stands for the whole template. */
function findTarget({ callback, element }: QueuedRefresh): object | null | undefined {
  const { section, filterSection, outputSection } = ((callback as CallbackRecord).args ?? {}) as RefreshConfiguration;
  const id = section || filterSection || outputSection;
  return id ? (element as TemplateContext)._mainSection?.getSectionById(id) : element;
}

/** More rounds than any screen needs whose drawings come to an end. */
const mostRounds = 50;

/** Holds refreshes back while data changes, then runs the fewest that cover them all. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.RefreshManager',
  $singleton: true,
  $statics: {
    PARENT_PROP: `${Vanto.FRAMEWORK_PREFIX}containedIn`,
    ENDLESS_REFRESH: 'Each drawing changes data that another one shows, without end. Please check bindings.',
  },
  $fields: {} as {
    _stops: number;
    _resuming: boolean;
    _queue: QueuedRefresh[];
    _hierarchies: DisplayNode[] | null;
  },
  $constructor: function (): void {
    this._stops = 0;
    this._resuming = false;
    this._queue = [];
    this._hierarchies = null;
  },
  $prototype: {
    /** Holds refreshes back until as many calls of `resume` have come. */
    stop(): void {
      if (!this._resuming) this._stops++;
    },

    resume(): void {
      if (this._resuming) return;
      this._stops = Math.max(this._stops - 1, 0);
      if (this._stops > 0) return;
      this._hierarchies = null;
      this._resuming = true;
      try {
        // What a template changes of itself while it is drawn waits for the next round
        for (let round = 0; this._queue.length > 0; round++) {
          if (round === mostRounds) {
            this.$logError(this.ENDLESS_REFRESH);
            break;
          }
          const queue = this._queue;
          this._queue = [];
          for (const refresh of this.__findFewest(queue)) this.__run(refresh);
        }
      } finally {
        this._resuming = false;
      }
    },

    /** Adds a refresh to those held back. */
    queue(callback: Callback, element: object): void {
      this._queue.push({ callback, element });
    },

    isStopped(): boolean {
      return this._stops > 0;
    },

    isResuming(): boolean {
      return this._resuming;
    },

    /** What the root templates display, one tree for each. */
    getHierarchies(): DisplayNode[] {
      return this._hierarchies ?? this.updateHierarchies();
    },

    updateHierarchies(): DisplayNode[] {
      const contexts = ((Vanto.rootTemplates ?? []) as TemplateContext[]).filter((context) => context._mainSection);
      this._hierarchies = contexts.map((context) => ({
        type: 'template',
        elem: context,
        content: nodesIn(context._mainSection),
      }));
      return this._hierarchies;
    },

    /** The outermost refreshes in the order of the page, then those of what is in no tree. */
    __findFewest(queue: QueuedRefresh[]): QueuedRefresh[] {
      const trees = this.updateHierarchies();
      const nodes = new Map<object, DisplayNode>();
      for (const tree of trees) enterNodes(tree, nodes);
      const others: QueuedRefresh[] = [];
      for (const refresh of queue) {
        const node = nodes.get(findTarget(refresh) as object);
        if (node) node.queued ??= refresh;
        else others.push(refresh);
      }
      const outermost: QueuedRefresh[] = [];
      for (const tree of trees) collectOutermost(tree, outermost);
      return [...outermost, ...others];
    },

    /** Runs one refresh; its failure is logged and keeps none of the others from running. */
    __run({ callback }: QueuedRefresh): void {
      const record = this.$normCallback(callback);
      // Classic widgets expect the result of a callback first
      const isClassic = !!(record.scope as { $Widget?: object } | null | undefined)?.$Widget;
      this.$callback({ ...record, resIndex: isClassic ? 0 : -1 }, null);
    },
  },
});
