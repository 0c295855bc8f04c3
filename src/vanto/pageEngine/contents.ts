import type { Content } from '../embed/Content';
import { defineMembers } from '../global/defineMembers';
import type { ModuleController } from '../templates/moduleTypes';
import type { PageContent } from './PageContent';
import type { PlaceholderEntry } from './PlaceholderEntry';

interface Engine extends vanto.pageEngine.PageEngine {}

/** The methods of the page engine that provide the contents for the placeholders in a page's layout. */
export const contents = defineMembers<Engine>()({
  /** Returns the contents of a placeholder, or undefined before the first page is shown. */
  getContent(placeholderPath: string): Content[] | undefined {
    if (!this._currentPage) return;
    const { definition, isComplete } = this._currentPage;
    return [definition.pageComposition.placeholders[placeholderPath] ?? []].flat().flatMap((entry): Content[] => {
      if (typeof entry === 'string') return [entry];
      if (entry.lazy && !isComplete) {
        return [{ loading: true, width: null, height: null, color: null, innerHTML: null, ...entry.lazy }];
      }
      return entry.template
        ? [this._getTemplateContent(entry, entry.template)]
        : this._getPlaceholderTexts(entry.contentId);
    });
  },

  _getTemplateContent({ args = [], contentId, module }: PlaceholderEntry, classpath: string): Content {
    const texts = contentId ? { contents: this._getPlaceholderTexts(contentId) } : {};
    const content = { classpath, args: [...args, texts] };
    const moduleCtrl = module && this._rootModule.getPageModule(String(this.currentPageId), module);
    if (!moduleCtrl) return content;
    this._modulesInPage.push(moduleCtrl);
    return { ...content, moduleCtrl };
  },

  _getPlaceholderTexts(contentId = ''): string[] {
    const texts = this._currentPage?.definition.contents?.placeholderContents?.[contentId] ?? [];
    return [texts].flat().map((content) => this.processContent(content));
  },

  /**
   * Returns the text to show. If the site has a content processor for this type of text, the processor converts the
   * text first.
   */
  processContent(content: PageContent): string {
    const processor = this._processors[content.contentType ?? ''];
    // Pass a copy, because the processor may change it. The original belongs to the page definition, which is used
    // again.
    return processor ? this.processContent(processor.processContent({ ...content })) : (content.value ?? '');
  },

  /** Whether a template of the visible page uses this module controller. */
  isModuleInPage(module: ModuleController): boolean {
    return this._modulesInPage.includes(module.$publicInterface());
  },
});
