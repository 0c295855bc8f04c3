/*
 * Turns source text into a statement tree by running the inherited parsing steps in order.
 */
import type { SourceContext } from './SourceContext';
import type { Statement } from './Statement';

/** Parses templates and macro libraries. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.TplParser',
  $extends: 'vanto.templates.Parser',
  $singleton: true,
  $prototype: {
    parseTemplate(text: string, context?: SourceContext): Statement | null {
      // Assigned even when undefined, so the singleton keeps no context from an earlier call.
      this.context = context;
      this._prepareSource(text);
      this._recordLineStarts();
      return this._buildStatementTree();
    },
  },
});
