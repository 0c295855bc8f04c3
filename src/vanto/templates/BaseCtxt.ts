import type { JsObject } from '#types/definitions';
import { linkTemplateToContext, unlinkTemplateFromContext } from './contextLink';
import type { Macro, MacroRecord } from './Macro';

type LibraryClasspaths = Record<string, string>;

/** A template or library, including the internal members that `TemplateCtxt` and `CSSCtxt` use. */
export type TemplateObject = vanto.templates.BaseTemplate & {
  __$macrolibs?: LibraryClasspaths;
  __$csslibs?: LibraryClasspaths;
  [member: string]: unknown;
};

interface LibraryContext extends JsObject {
  _tpl: TemplateObject | null;
  _id?: string;
  tplClasspath: string;
  __loadLibs(libraries: LibraryClasspaths | undefined, kind: LibraryKind): void;
}

type LibraryKind = 'macrolibs' | 'csslibs';

/** For each kind of library, the class of its context and the interface whose methods the library can call. */
const libraryKinds = {
  macrolibs: { contextClass: 'vanto.templates.TemplateCtxt', wrapper: 'vanto.templates.ITemplate' },
  csslibs: { contextClass: 'vanto.templates.CSSCtxt', wrapper: 'vanto.templates.ICSS' },
} as const;

/** Runs the macros of a template, library or style sheet, and manages the libraries that it uses. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.BaseCtxt',
  $statics: {
    MACRO_NOT_FOUND: "Missing macro '%1' in template '%2'.",
    MACRO_CALL_ERROR: "Error while calling macro '%1' in template '%2'.",
    LIBRARY_HANDLE_CONFLICT:
      "Template error: can't load shared macro library '%1'. A macro, text template, variable or another library has already been declared with the same name.",
    LIBRARY_ALREADY_LOADED: "Template error: library at classpath '%1' has already been loaded.",
    TEMPLATE_CONSTR_ERROR: "Error while creating a new instance of template '%1' - please check script constructor.",
    TEMPLATE_DESTR_ERROR: "Error while destroying an instance of template '%1' - please check script destructor.",
  },
  $fields: {} as {
    _cfg: { macro?: Macro | null } | null;
    _tpl: TemplateObject | null;
    /** The prefix for the ids of the template's HTML elements. The libraries of the template use the same prefix. */
    _id?: string;
    _macrolibs: LibraryContext[];
    _csslibs: LibraryContext[];
  },
  $constructor: function (): void {
    this._cfg = null;
    this._tpl = null;
    this._macrolibs = [];
    this._csslibs = [];
  },
  $destructor: function (): void {
    this.__disposeLibs(this._macrolibs, 'macrolibs');
    this.__disposeLibs(this._csslibs, 'csslibs');
    this._macrolibs = [];
    this._csslibs = [];
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /** Creates the template object. Returns null if its constructor throws an error. */
    __createTemplate(classpath: string): TemplateObject | null {
      try {
        this._tpl = new (Vanto.getClassRef(classpath) as new () => TemplateObject)();
      } catch (error) {
        this.$logError(this.TEMPLATE_CONSTR_ERROR, [classpath], error);
      }
      return this._tpl;
    },

    checkMacro(macro?: Macro | null): MacroRecord {
      const record = (typeof macro === 'string' ? { name: macro } : (macro ?? this._cfg?.macro)) as MacroRecord;
      record.args ??= [];
      record.scope ??= this._tpl as object;
      return record;
    },

    /** Runs a macro, which writes to the current output. */
    _callMacro(_writer: unknown, macro?: Macro | null): void {
      const { name, args, scope } = this.checkMacro(macro);
      const method = (scope as Record<string, (...args: unknown[]) => void>)[`macro_${name}`];
      try {
        method.apply(scope, args);
      } catch (error) {
        const names = [name, (scope as JsObject).$classpath];
        if (!method) this.$logError(this.MACRO_NOT_FOUND, names);
        this.$logError(this.MACRO_CALL_ERROR, names, error);
      }
    },

    /**
     * Creates an instance of each library, and stores it in the template under the name that the template uses for it.
     * Skips libraries whose name is already in use.
     */
    __loadLibs(libraries: LibraryClasspaths | undefined, kind: LibraryKind): void {
      const owner = this._tpl as TemplateObject;
      const seen = new Set<string>();
      for (const [handle, classpath] of Object.entries(libraries ?? {})) {
        if (handle in owner) {
          delete (libraries as LibraryClasspaths)[handle];
          this.$logError(this.LIBRARY_HANDLE_CONFLICT, [handle]);
        } else if (seen.has(classpath)) {
          this.$logWarn(this.LIBRARY_ALREADY_LOADED, [classpath]);
        }
        seen.add(classpath);
      }
      for (const [handle, classpath] of Object.entries(libraries ?? {})) {
        const library = Vanto.getClassInstance(classpath) as TemplateObject;
        const context = Vanto.getClassInstance(libraryKinds[kind].contextClass) as unknown as LibraryContext;
        owner[handle] = library;
        library.__$write = owner.__$write;
        context._tpl = library;
        context._id = this._id;
        context.tplClasspath = classpath;
        this[`_${kind}`].push(context);
        linkTemplateToContext(library, context, Vanto.getClassRef(libraryKinds[kind].wrapper));
        library.__$initTemplate();
        context.__loadLibs(library[`__$${kind}`], kind);
      }
    },

    __disposeLibs(contexts: LibraryContext[], kind: LibraryKind): void {
      for (const context of contexts) {
        unlinkTemplateFromContext(context._tpl as TemplateObject, Vanto.getClassRef(libraryKinds[kind].wrapper));
        context.$dispose();
      }
    },
  },
});
