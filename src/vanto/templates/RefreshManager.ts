import type { Callback, CallbackRecord } from '#types/definitions';
import type { Section, TemplateContext } from './engineTypes';
import type { RefreshConfiguration } from './RefreshConfiguration';
import type { Widget } from './Widget';

/** A pending refresh. `element` is the template context, section or widget to refresh. */
interface QueuedRefresh {
  callback: Callback;
  element: object;
}

/**
 * A node in the tree of displayed templates, sections and widgets. `elem` is the object itself, and `content` contains
 * the nodes inside it.
 */
export interface DisplayNode {
  type: 'template' | 'templateWidget' | 'widget' | 'section';
  elem: object;
  /** Null for nodes of the type `widget`, whose content isn't part of the tree. */
  content: DisplayNode[] | null;
  /** The pending refresh of this template, section or widget. */
  queuedRefresh?: QueuedRefresh;
  'vanto:containedIn'?: DisplayNode;
}

function createDisplayNode(item: Section['_content'][number]): DisplayNode {
  if (item.type === 0) return { type: 'section', elem: item, content: createContentNodes(item) };
  const widget = item.behavior as Widget & { $Widget?: object };
  // Only classic widgets, which have the property `$Widget`, add the content of their embedded template to the tree.
  if (!widget.$Widget || !widget.subTplCtxt) return { type: 'widget', elem: widget, content: null };
  return {
    type: 'templateWidget',
    elem: widget.subTplCtxt,
    content: createContentNodes(widget.subTplCtxt._mainSection),
  };
}

function createContentNodes(section: Section | null): DisplayNode[] {
  return section ? section._content.map(createDisplayNode) : [];
}

/**
 * Adds a node and all nodes inside it to the map. The keys are the templates, sections and widgets that the nodes
 * represent. An existing entry is kept.
 */
function indexDisplayNodes(node: DisplayNode, nodesByElement: Map<object, DisplayNode>): void {
  if (!nodesByElement.has(node.elem)) nodesByElement.set(node.elem, node);
  for (const innerNode of node.content ?? []) {
    innerNode['vanto:containedIn'] = node;
    indexDisplayNodes(innerNode, nodesByElement);
  }
}

/**
 * Adds the pending refreshes of a tree to the list. If a node has a pending refresh, the nodes inside it are skipped,
 * since they are refreshed together with it.
 */
function collectOutermostRefreshes(node: DisplayNode, refreshes: QueuedRefresh[]): void {
  if (node.queuedRefresh) refreshes.push(node.queuedRefresh);
  else for (const innerNode of node.content ?? []) collectOutermostRefreshes(innerNode, refreshes);
}

/**
 * Returns the section that a refresh is limited to, if any. Otherwise returns the template, section or widget for which
 * the refresh was queued.
 */
function findRefreshTarget({ callback, element }: QueuedRefresh): object | null | undefined {
  const { section, filterSection, outputSection } = ((callback as CallbackRecord).args ?? {}) as RefreshConfiguration;
  const id = section || filterSection || outputSection;
  return id ? (element as TemplateContext)._mainSection?.getSectionById(id) : element;
}

/**
 * The maximum number of rounds in `resume`. Each round runs the refreshes that the previous one triggered, so if more
 * are needed, templates probably trigger each other endlessly.
 */
const maxRounds = 50;

/**
 * Collects refreshes while data changes, and runs them afterwards. Skips a refresh if an enclosing section or template
 * is refreshed anyway.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.RefreshManager',
  $singleton: true,
  $statics: {
    PARENT_PROP: `${Vanto.FRAMEWORK_PREFIX}containedIn`,
    ENDLESS_REFRESH: 'The refreshes do not end, because they keep triggering each other. Please check the bindings.',
  },
  $fields: {} as {
    _stopCount: number;
    _resuming: boolean;
    _queue: QueuedRefresh[];
    _hierarchies: DisplayNode[] | null;
  },
  $constructor: function (): void {
    this._stopCount = 0;
    this._resuming = false;
    this._queue = [];
    this._hierarchies = null;
  },
  $prototype: {
    /**
     * Suspends refreshes until `resume` has been called as often as `stop`. Has no effect while `resume` is running
     * refreshes.
     */
    stop(): void {
      if (!this._resuming) this._stopCount++;
    },

    resume(): void {
      if (this._resuming) return;
      this._stopCount = Math.max(this._stopCount - 1, 0);
      if (this._stopCount > 0) return;
      this._hierarchies = null;
      this._resuming = true;
      try {
        // If a template changes its own data while it is being rendered, its refresh waits for the next round.
        for (let round = 0; this._queue.length > 0; round++) {
          if (round === maxRounds) {
            this.$logError(this.ENDLESS_REFRESH);
            break;
          }
          const queue = this._queue;
          this._queue = [];
          for (const refresh of this.__selectNeededRefreshes(queue)) this.__runRefresh(refresh);
        }
      } finally {
        this._resuming = false;
      }
    },

    /** Queues a refresh, which runs when refreshes are resumed. */
    queue(callback: Callback, element: object): void {
      this._queue.push({ callback, element });
    },

    isStopped(): boolean {
      return this._stopCount > 0;
    },

    isResuming(): boolean {
      return this._resuming;
    },

    /** Returns a tree of the displayed sections and widgets for each root template. */
    getHierarchies(): DisplayNode[] {
      return this._hierarchies ?? this.updateHierarchies();
    },

    updateHierarchies(): DisplayNode[] {
      const contexts = ((Vanto.rootTemplates ?? []) as TemplateContext[]).filter((context) => context._mainSection);
      this._hierarchies = contexts.map((context) => ({
        type: 'template',
        elem: context,
        content: createContentNodes(context._mainSection),
      }));
      return this._hierarchies;
    },

    /**
     * Returns the refreshes that have to run. Omits a refresh if the queue also contains one for an ancestor in the
     * displayed tree, or an earlier one for the same node.
     */
    __selectNeededRefreshes(queue: QueuedRefresh[]): QueuedRefresh[] {
      const trees = this.updateHierarchies();
      const nodesByElement = new Map<object, DisplayNode>();
      for (const tree of trees) indexDisplayNodes(tree, nodesByElement);
      const otherRefreshes: QueuedRefresh[] = [];
      for (const refresh of queue) {
        const node = nodesByElement.get(findRefreshTarget(refresh) as object);
        if (node) node.queuedRefresh ??= refresh;
        else otherRefreshes.push(refresh);
      }
      const outermostRefreshes: QueuedRefresh[] = [];
      for (const tree of trees) collectOutermostRefreshes(tree, outermostRefreshes);
      return [...outermostRefreshes, ...otherRefreshes];
    },

    /** Runs one refresh. An error is logged and doesn't prevent the other refreshes from running. */
    __runRefresh({ callback }: QueuedRefresh): void {
      const callbackRecord = this.$normCallback(callback);
      // The callbacks of classic widgets expect a result as their first argument. A refresh has none, so they receive
      // null.
      const isClassicWidget = !!(callbackRecord.scope as { $Widget?: object } | null | undefined)?.$Widget;
      this.$callback({ ...callbackRecord, resIndex: isClassicWidget ? 0 : -1 }, null);
    },
  },
});
