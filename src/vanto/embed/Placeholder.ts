import type { TemplateWidgetConfiguration } from '../html/TemplateWidgetConfiguration';
import type { MarkupWriter, TemplateContext } from '../templates/engineTypes';
import type { HtmlAttributes } from '../templates/SectionConfiguration';
import type { LoadingContent } from './Content';

/**
 * The context of a template. If a placeholder shows the template, `placeholderPath` is the path of that placeholder.
 */
interface PlaceholderContext extends TemplateContext {
  placeholderPath?: string;
}

/** Returns the path of a placeholder: its name, preceded by the path of the enclosing placeholder if there is one. */
function getPlaceholderPath(name: string, context: PlaceholderContext): string {
  let enclosingContext: PlaceholderContext | null | undefined = context;
  while (enclosingContext && !enclosingContext.placeholderPath) enclosingContext = enclosingContext.parent;
  return enclosingContext ? `${enclosingContext.placeholderPath}.${name}` : name;
}

/** Returns the markup of the box that is shown while content is loading. */
function renderLoadingBox({ width, height, color, innerHTML }: LoadingContent): string {
  const toCssLength = (size: number | string | null): string => (typeof size === 'number' ? `${size}px` : (size ?? ''));
  const box = Vanto.$window.document.createElement('div');
  Object.assign(box.style, { width: toCssLength(width), height: toCssLength(height), background: color ?? '' });
  box.innerHTML = innerHTML ?? '';
  return box.outerHTML;
}

/**
 * A widget that shows content from outside its template: whatever the registered content providers return for its path.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.embed.Placeholder',
  $extends: 'vanto.widgetLibs.BaseWidget',
  $dependencies: [
    'vanto.core.JsonValidator',
    'vanto.embed.CfgBeans',
    'vanto.embed.PlaceholderManager',
    'vanto.html.Template',
  ],
  $fields: {} as {
    _cfg: { name: string; type?: string; attributes?: HtmlAttributes };
    _isValid: boolean;
    _path: string;
    _sectionId: string;
  },
  $constructor: function (cfg: { name: string }, context: TemplateContext, lineNumber: number): void {
    this.$BaseWidget.constructor.call(this, cfg, context, lineNumber);
    const beanName = 'vanto.embed.CfgBeans.PlaceholderCfg';
    this._isValid = vanto.core.JsonValidator.normalize({ json: cfg, beanName });
    this._path = getPlaceholderPath(cfg.name, context);
    this._sectionId = `p_${this._createDynamicId()}`;
    vanto.embed.PlaceholderManager.$on({ contentChange: this._onContentChange, scope: this });
  },
  $destructor: function (): void {
    vanto.embed.PlaceholderManager.$unregisterListeners(this);
    this.$BaseWidget.$destructor.call(this);
  },
  $prototype: {
    writeMarkup(writer: MarkupWriter): void {
      if (!this._isValid) return;
      const { type, attributes } = this._cfg;
      writer.beginSection({ id: this._sectionId, type, attributes });
      this._writeContent(writer);
      writer.endSection();
    },

    _writeContent(writer: MarkupWriter): void {
      for (const content of vanto.embed.PlaceholderManager.getContent(this._path)) {
        if (typeof content === 'string') writer.write(content);
        else if ('loading' in content) writer.write(renderLoadingBox(content));
        else this._writeTemplate(writer, content as TemplateWidgetConfiguration);
      }
    },

    _writeTemplate(writer: MarkupWriter, cfg: TemplateWidgetConfiguration): void {
      const widget = new vanto.html.Template(cfg, this._context as TemplateContext, this._lineNumber);
      (widget.subTplCtxt as PlaceholderContext).placeholderPath = this._path;
      writer.registerBehavior(widget);
      widget.writeMarkup(writer);
    },

    _onContentChange({ placeholderPaths }: { placeholderPaths: string[] }): void {
      const context = this._context;
      if (!context || !placeholderPaths.includes(this._path)) return;
      const writerCallback = { fn: this._writeContent, scope: this };
      vanto.templates.RefreshManager.stop();
      try {
        const section = context.getRefreshedSection({ section: this._sectionId, writerCallback });
        if (section) context.insertSection(section);
      } finally {
        vanto.templates.RefreshManager.resume();
      }
    },
  },
});
