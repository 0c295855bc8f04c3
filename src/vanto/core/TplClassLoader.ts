import type { Callback, DefinitionRecord } from '#types/definitions';
import { addPrintOptions, loadRootTemplate, type RootTemplateConfiguration } from './rootTemplate';

const evaluationError = "Error while evaluating the class generated from template '%1'";

type Members = Record<string, unknown>;

interface ScriptClass {
  $classpath?: string;
  tplScriptDefinition?: DefinitionRecord;
  prototype: Members;
}

/** The members shared by all instances of a template class. */
interface TemplatePrototype {
  $classpath: string;
  $resources?: DefinitionRecord['$resources'];
  $texts?: DefinitionRecord['$texts'];
}

const handleConflictMessages = [
  ['$resources', 'RESOURCES_HANDLE_CONFLICT'],
  ['$texts', 'TEXT_TEMPLATE_HANDLE_CONFLICT'],
] as const;

/** Loads a template class. Its static methods show a template in an element of the page, and remove it again. */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.TplClassLoader',
  $extends: 'vanto.core.ClassLoader',
  $onload: (classRef: Members): void => {
    const { $callback, $logError, $normCallback } = vanto.core.JsObject.prototype;
    Object.assign(classRef, { $callback, $logError, $normCallback, $classpath: 'vanto.core.TplClassLoader' });
  },
  $statics: {
    TEMPLATE_EVAL_ERROR: evaluationError,
    TEMPLATE_DEBUG_EVAL_ERROR: evaluationError,
    MISSING_TPLSCRIPTDEFINITION:
      'The template script associated to template %1 must be defined using Vanto.tplScriptDefinition.',

    addPrintOptions,

    /**
     * Shows a template in an element of the page. The callback receives a success flag and, if requested, the template
     * context.
     */
    loadTemplate(configuration: RootTemplateConfiguration, callback?: Callback): void {
      loadRootTemplate({ cfg: configuration, onResult: (result) => this.$callback(callback, result) });
    },

    /** Removes the template that `loadTemplate` has shown in the element. Returns a falsy value if there is none. */
    disposeTemplate(target: Element | string): boolean | undefined {
      const dom = Vanto.getClassRef('vanto.utils.Dom' as string) as
        | { getElementById(id: string): Element | null }
        | undefined;
      if (!dom) return;
      const element = typeof target === 'string' ? dom.getElementById(target) : target;
      return Vanto.getClassRef('vanto.templates.TemplateCtxtManager')?.disposeFromDom(element as HTMLElement) ?? false;
    },

    /** Adds the members, resources and texts of a template's script to the template. */
    _importScriptPrototype(script: ScriptClass, template: TemplatePrototype): void {
      const definition = script.tplScriptDefinition;
      if (!definition) {
        this.$logError(this.MISSING_TPLSCRIPTDEFINITION, [template.$classpath]);
        return;
      }
      const { $classpath: classpath } = definition;
      const accessor = `$${classpath.slice(classpath.lastIndexOf('.') + 1)}`;
      if (accessor in template) {
        this.$logError(Vanto.DUPLICATE_CLASSNAME, [classpath]);
        return;
      }
      const members: Members = { ...definition.$prototype, ...definition.$statics };
      for (const [kind, conflict] of handleConflictMessages) {
        for (const [name, entry] of Object.entries(definition[kind] ?? {})) {
          if (name in template && !Object.hasOwn(template[kind] ?? {}, name)) {
            this.$logError(Vanto[conflict], [name, classpath]);
            continue;
          }
          members[name] = script.prototype[name];
          Object.assign(template, { [kind]: { ...template[kind], [name]: entry } });
        }
      }
      Object.assign(template, members);
      members.constructor = definition.$constructor ?? Vanto.empty;
      members.$destructor = definition.$destructor ?? Vanto.empty;
      Object.assign(template, { [accessor]: members });
    },
  },
  $prototype: {
    _generatorName: 'TplClassGenerator',

    _loadClass(text: string, logicalPath: string): void {
      this._loadClassAndGenerate(text, logicalPath);
    },
  },
});
