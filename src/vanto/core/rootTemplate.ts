/*
 * Loads a template with the classes and style sheets it needs, and renders it into an element of
 * the page. One `TemplateLoad` object passes through all the steps: resolving the class path,
 * validating the configuration, preparing the container, loading, creating a module controller if
 * only its description was given, and rendering. Steps store their results in its `cfg` for the
 * next ones, so their order matters. Failures that the steps detect go through
 * `reportTemplateFailure`, which also informs the caller.
 */
import type { CreatedModule } from '../templates/CreatedModule';
import { getGlobalStyleClasspaths } from '../templates/globalStyles';
import type { ModuleDescription } from '../templates/ModuleDescription';
import type { ModuleController, PublicModule } from '../templates/moduleTypes';
import type { TemplateConfiguration } from '../templates/TemplateConfiguration';

export interface RootTemplateConfiguration extends Omit<TemplateConfiguration, 'div' | 'moduleCtrl'> {
  /**
   * `prepareContainer` replaces this with the element that it finds, so later steps can rely on an
   * `HTMLElement`.
   */
  div: HTMLElement | string;
  /** A module controller, its public wrapper, or the description from which to create a controller. */
  moduleCtrl?: ModuleController | PublicModule | ModuleDescription | null;
  /**
   * If this is set, `moduleCtrl` is used as it is and no public wrapper is requested from it.
   */
  moduleCtrlPrivate?: ModuleController;
  rootDim?: object;
}

export interface TemplateResult {
  success: boolean;
  /**
   * Null after a failure, and also after a success unless `provideContext` was set.
   */
  tplCtxt: vanto.templates.TemplateCtxt | null;
}

interface TemplateLoad {
  cfg: RootTemplateConfiguration;
  onResult(result: TemplateResult): void;
}

const printClasses: Record<string, string> = {
  adaptX: ' xPrintAdaptX',
  adaptY: ' xPrintAdaptY',
  adaptXY: ' xPrintAdaptX xPrintAdaptY',
  hidden: ' xPrintHide',
};

/**
 * Removes existing print classes first, so that repeated calls don't pile them up: `box
 * xPrintHide` with `adaptX` becomes `box xPrintAdaptX`. Without an option, the print classes are
 * only removed.
 */
export function addPrintOptions(classNames: string, printOption?: string): string {
  return classNames.replace(/(\s+|^)xPrint\S*/g, '') + (printClasses[printOption ?? ''] ?? '');
}

/**
 * Recognises a description by its lack of a `getData` member, so a description must not contain
 * one.
 */
function isModuleDescription(moduleCtrl: RootTemplateConfiguration['moduleCtrl']): moduleCtrl is ModuleDescription {
  return !!moduleCtrl && !('getData' in moduleCtrl);
}

/** Loads a template and shows it in an element of the page. */
export function loadRootTemplate(templateLoad: TemplateLoad): void {
  const customizations = Vanto.getClassRef('vanto.core.environment.Customizations');
  const loadTemplateClasses = (): void => {
    const { cfg } = templateLoad;
    // Keep the class path that was first asked for, so that loading the same configuration again
    // looks up the replacement of the original, not of an earlier replacement.
    cfg.origClasspath ||= cfg.classpath;
    cfg.classpath = customizations?.getTemplateCP(cfg.origClasspath) ?? cfg.origClasspath;
    Vanto.load({
      classes: [
        'vanto.templates.Layout',
        'vanto.templates.CfgBeans',
        'vanto.utils.Dom',
        'vanto.templates.TemplateManager',
      ],
      oncomplete: () => prepareTemplate(templateLoad),
      onerror: () => reportTemplateFailure(templateLoad),
    });
  };
  // A descriptor that is still loading may replace this template, so wait for it. The event is
  // also raised if the descriptor can't be used, so a bad descriptor doesn't block the template.
  if (customizations?.isCustomized() && !customizations.descriptorLoaded()) {
    customizations.$onOnce({ descriptorLoaded: loadTemplateClasses, scope: customizations });
  } else {
    loadTemplateClasses();
  }
}

/**
 * Before `prepareContainer` has run, there may be no template element, and then only the callback
 * reports the failure.
 */
function reportTemplateFailure({ cfg, onResult }: TemplateLoad, tplDiv = cfg.tplDiv): void {
  if (tplDiv) {
    tplDiv.className = '';
    tplDiv.textContent = '#TEMPLATE ERROR#';
  }
  onResult({ success: false, tplCtxt: null });
}

/**
 * Callers have to continue with the returned object, because the validator can replace
 * `request.json`, for example with a default.
 */
function normalize<T>(json: T, bean: string): T | null {
  const request = { json, beanName: `vanto.templates.CfgBeans.${bean}` };
  return vanto.core.JsonValidator.normalize(request) ? request.json : null;
}

function prepareTemplate(templateLoad: TemplateLoad): void {
  const cfg = normalize(templateLoad.cfg, 'LoadTemplateCfg');
  if (!cfg) {
    reportTemplateFailure(templateLoad);
    return;
  }
  templateLoad.cfg = cfg;
  const classes = ['vanto.templates.TemplateCtxt', 'vanto.templates.CSSMgr'];
  if (isModuleDescription(cfg.moduleCtrl)) {
    const description = normalize(cfg.moduleCtrl, 'InitModuleCtrl');
    if (!description) {
      reportTemplateFailure(templateLoad);
      return;
    }
    cfg.moduleCtrl = description;
    // The factory and the controller class are only needed if a controller has to be created from
    // a description.
    classes.push('vanto.templates.ModuleCtrlFactory', description.classpath);
  }
  const css = getGlobalStyleClasspaths();
  if (cfg.reload) {
    // Unload before the `Vanto.load` call below, so that it doesn't find the old template.
    vanto.templates.TemplateManager.unloadTemplate(cfg.classpath, cfg.reloadByPassCache);
    // `CSSMgr` may not be loaded yet, as it is only requested below. In that case there are no
    // invalid style sheets to add.
    css.push(...(Vanto.getClassRef('vanto.templates.CSSMgr')?.getInvalidClasspaths(true) ?? []));
  }
  if (cfg.rootDim) vanto.templates.Layout.setRootDim(cfg.rootDim);
  if (!prepareContainer(cfg)) {
    reportTemplateFailure(templateLoad);
    return;
  }
  Vanto.load({
    classes,
    templates: [cfg.classpath],
    css,
    oncomplete: () => showTemplateWithController(templateLoad),
    onerror: () => reportTemplateFailure(templateLoad),
  });
}

/**
 * Prepares the target element: empties it, sets its size, and adds a child element for the template. Returns false if
 * the target element doesn't exist.
 */
function prepareContainer(cfg: RootTemplateConfiguration): boolean {
  const { width, height } = cfg;
  const div = vanto.utils.Dom.replaceHTML(cfg.div, '');
  if (!div) return false;
  cfg.div = div;
  if (Vanto.minSizeMode) div.style.border = '2px solid red';
  div.className = addPrintOptions(div.className, cfg.printOptions);
  const { Layout } = vanto.templates;
  // Call `registerAutoresize` first, because it can update the viewport size that `setDivSize` uses.
  if (typeof width === 'object' || typeof height === 'object') Layout.registerAutoresize(div, width, height);
  if (width || height) Layout.setDivSize(div, width, height);
  cfg.tplDiv = div.ownerDocument.createElement('div');
  cfg.tplDiv.className = 'xLDI';
  div.append(cfg.tplDiv);
  return true;
}

function showTemplateWithController(templateLoad: TemplateLoad): void {
  const { cfg } = templateLoad;
  const { moduleCtrl } = cfg;
  if (isModuleDescription(moduleCtrl)) {
    const onModuleCreated = (created: CreatedModule): void => {
      if (created.error) {
        reportTemplateFailure(templateLoad);
        return;
      }
      // Only a controller that was created here is registered for disposal. One that the caller
      // passed in is not added.
      if (moduleCtrl.autoDispose && created.moduleCtrlPrivate) cfg.toDispose = [created.moduleCtrlPrivate];
      showTemplate(templateLoad, created.moduleCtrl);
    };
    vanto.templates.ModuleCtrlFactory.createModuleCtrl(moduleCtrl, { fn: onModuleCreated, scope: Vanto });
    return;
  }
  const needsPublicWrapper = !!moduleCtrl && '$publicInterface' in moduleCtrl && !cfg.moduleCtrlPrivate;
  showTemplate(templateLoad, needsPublicWrapper ? moduleCtrl.$publicInterface() : moduleCtrl);
}

function showTemplate(templateLoad: TemplateLoad, moduleCtrl?: ModuleController | PublicModule | null): void {
  const { cfg, onResult } = templateLoad;
  const { div, tplDiv } = cfg as { div: HTMLElement; tplDiv: HTMLElement };
  const context = new vanto.templates.TemplateCtxt();
  cfg.moduleCtrl = moduleCtrl;
  cfg.isRootTemplate = true;
  if (!context.initTemplate(cfg as TemplateConfiguration)) {
    context.$dispose();
    // The context has emptied the container, so put back the element that shows the error.
    div.append(tplDiv);
    // Pass the element explicitly, so that the report doesn't depend on what `cfg.tplDiv` holds
    // after the disposal.
    reportTemplateFailure(templateLoad, tplDiv);
    return;
  }
  let isDisposed = false;
  // The context can be disposed of before rendering ends, even during `dataReady`. This reports
  // the failure, and the flag stops the steps below from using a disposed context.
  context.onDispose = () => {
    isDisposed = true;
    onResult({ success: false, tplCtxt: null });
  };
  context.dataReady();
  if (isDisposed) return;
  const { CSSMgr } = vanto.templates;
  // Delay writing style sheets, so that those of the template and of everything it renders are written together.
  CSSMgr.stop();
  tplDiv.className = context.getCSSClassNames();
  const onTemplateRendered = (): void => {
    // From here on, disposal is a normal end of the template and must not report a second result.
    context.onDispose = undefined;
    context.viewReady();
    onResult({ success: true, tplCtxt: cfg.provideContext ? context : null });
  };
  // Listen before refreshing, because the event can be raised during the `$refresh` call.
  context.$onOnce({ SectionRefreshed: onTemplateRendered, scope: context });
  context.$refresh();
  CSSMgr.resume();
}
