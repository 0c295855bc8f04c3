import { takeErrors } from '#test/framework';
import type { TemplateConfiguration } from '#vanto/templates/TemplateConfiguration';

/** Puts files into the download cache by their logical paths, so that the framework doesn't request them. */
export function store(files: Record<string, string>): void {
  for (const [path, text] of Object.entries(files)) vanto.core.DownloadMgr.loadFileContent(path, text);
}

export function sourceOf(classpath: string, macros: string, parameters = ''): string {
  return `{Template { $classpath: '${classpath}' ${parameters} }}\n${macros}\n{/Template}`;
}

/**
 * Stores the source of a template with the given macros. `script` is the source text of the members of its script, if
 * it has one.
 */
export function defineTemplate(classpath: string, macros: string, parameters = '', script?: string): void {
  const path = classpath.replaceAll('.', '/');
  store({ [`${path}.tpl`]: sourceOf(classpath, macros, script ? `${parameters}, $hasScript: true` : parameters) });
  if (!script) return;
  const definition = `{ $classpath: '${classpath}Script', $prototype: { ${script} } }`;
  store({ [`${path}Script.js`]: `Vanto.tplScriptDefinition(${definition});` });
}

/** Defines the template "late.NAME", whose source the test server sends with a delay of 50 ms. */
export function defineSlowTemplate(name: string, macros: string): void {
  const body = encodeURIComponent(sourceOf(`late.${name}`, macros));
  vanto.core.DownloadMgr.updateRootMap({ late: { '*': '/server/' } });
  vanto.core.DownloadMgr.updateUrlMap({ late: { [name]: `${name}?delay=50&body=${body}` } });
}

/** Loads a template in advance, so that another template can embed it without waiting. */
export const loadTemplate = (classpath: string): Promise<void> =>
  new Promise((resolve) => Vanto.load({ templates: [classpath], oncomplete: () => resolve() }));

export interface ShownTemplate {
  div: HTMLElement;
  context: vanto.templates.TemplateCtxt;
}

/** Loads a template and shows it in a new element of the page. */
export function show(classpath: string, configuration: Partial<TemplateConfiguration> = {}): Promise<ShownTemplate> {
  const div = document.createElement('div');
  document.body.append(div);
  return new Promise((resolve, reject) => {
    const finish = ({ success, tplCtxt }: { success: boolean; tplCtxt: vanto.templates.TemplateCtxt }): void => {
      if (success) resolve({ div, context: tplCtxt });
      else reject(new Error(`${classpath} was not shown:\n${takeErrors().join('\n')}`));
    };
    Vanto.loadTemplate({ classpath, div, provideContext: true, ...configuration }, finish);
  });
}
