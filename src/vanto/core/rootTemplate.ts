import type { RelativeSize, TemplateConfiguration } from '../templates/TemplateConfiguration';

type Size = number | RelativeSize | undefined;

interface Controller {
  getData?: unknown;
  $publicInterface?(): object;
  $dispose(): void;
}

/** A controller that is still to be made. */
interface ControllerDescription {
  classpath: string;
  autoDispose?: boolean;
  constructorArgs?: unknown;
  initArgs?: unknown;
}

interface CreatedController {
  error?: boolean;
  moduleCtrl: object;
  moduleCtrlPrivate?: Controller;
}

/** What is used here of classes that may not be loaded. */
interface Engine {
  'vanto.core.environment.Customizations':
    | (vanto.core.JsObject & {
        isCustomized(): boolean;
        descriptorLoaded(): boolean;
        getTemplateCP(classpath: string): string;
      })
    | undefined;
  'vanto.templates.Layout': {
    setRootDim(dimensions: object): void;
    setDivSize(element: HTMLElement, width: Size, height: Size): void;
    registerAutoresize(element: HTMLElement, width: Size, height: Size): void;
  };
  'vanto.templates.ModuleCtrlFactory': {
    createModuleCtrl(description: ControllerDescription, callback: object): void;
  };
  'vanto.utils.Dom': { replaceHTML(element: HTMLElement | string, markup: string): HTMLElement | null };
  'vanto.widgets.VantoSkin': object | undefined;
}

export interface RootTemplateConfiguration extends Omit<TemplateConfiguration, 'div' | 'moduleCtrl'> {
  div: HTMLElement | string;
  moduleCtrl?: Controller | ControllerDescription | object | null;
  moduleCtrlPrivate?: Controller;
  rootDim?: object;
}

export interface TemplateResult {
  success: boolean;
  tplCtxt: vanto.templates.TemplateCtxt | null;
}

interface TemplateLoad {
  cfg: RootTemplateConfiguration;
  finish(result: TemplateResult): void;
}

const printClasses: Record<string, string> = {
  adaptX: ' xPrintAdaptX',
  adaptY: ' xPrintAdaptY',
  adaptXY: ' xPrintAdaptX xPrintAdaptY',
  hidden: ' xPrintHide',
};

export function addPrintOptions(classNames: string, printOption?: string): string {
  return classNames.replace(/(\s+|^)xPrint\S*/g, '') + (printClasses[printOption ?? ''] ?? '');
}

function engine<P extends keyof Engine>(classpath: P): Engine[P] {
  return Vanto.getClassRef(classpath as string) as Engine[P];
}

function isDescription(moduleCtrl: unknown): moduleCtrl is ControllerDescription {
  return !!moduleCtrl && !(moduleCtrl as Controller).getData;
}

/** Loads a template and shows it in an element of the page. */
export function loadRootTemplate(load: TemplateLoad): void {
  const customizations = engine('vanto.core.environment.Customizations');
  const start = (): void => {
    const { cfg } = load;
    cfg.origClasspath ||= cfg.classpath;
    cfg.classpath = customizations?.getTemplateCP(cfg.origClasspath) ?? cfg.origClasspath;
    Vanto.load({
      classes: [
        'vanto.templates.Layout',
        'vanto.templates.CfgBeans',
        'vanto.utils.Dom',
        'vanto.templates.TemplateManager',
      ],
      oncomplete: () => prepare(load),
      onerror: () => fail(load),
    });
  };
  if (customizations?.isCustomized() && !customizations.descriptorLoaded()) {
    customizations.$onOnce({ descriptorLoaded: start, scope: customizations });
  } else {
    start();
  }
}

function fail({ cfg, finish }: TemplateLoad, tplDiv = cfg.tplDiv): void {
  if (tplDiv) {
    tplDiv.className = '';
    tplDiv.textContent = '#TEMPLATE ERROR#';
  }
  finish({ success: false, tplCtxt: null });
}

function normalize<T>(json: T, bean: string): T | null {
  const request = { json, beanName: `vanto.templates.CfgBeans.${bean}` };
  return vanto.core.JsonValidator.normalize(request) ? request.json : null;
}

function prepare(load: TemplateLoad): void {
  const cfg = normalize(load.cfg, 'LoadTemplateCfg');
  if (!cfg) {
    fail(load);
    return;
  }
  load.cfg = cfg;
  const classes = ['vanto.templates.TemplateCtxt', 'vanto.templates.CSSMgr'];
  if (isDescription(cfg.moduleCtrl)) {
    const description = normalize(cfg.moduleCtrl, 'InitModuleCtrl');
    if (!description) {
      fail(load);
      return;
    }
    cfg.moduleCtrl = description;
    classes.push('vanto.templates.ModuleCtrlFactory', description.classpath);
  }
  const css = ['vanto.templates.GlobalStyle'];
  if (engine('vanto.widgets.VantoSkin')) css.push('vanto.templates.LegacyGeneralStyle');
  if (cfg.reload) {
    vanto.templates.TemplateManager.unloadTemplate(cfg.classpath, cfg.reloadByPassCache);
    css.push(...(Vanto.getClassRef('vanto.templates.CSSMgr')?.getInvalidClasspaths(true) ?? []));
  }
  if (cfg.rootDim) engine('vanto.templates.Layout').setRootDim(cfg.rootDim);
  if (!prepareContainer(cfg)) {
    fail(load);
    return;
  }
  Vanto.load({
    classes,
    templates: [cfg.classpath],
    css,
    oncomplete: () => provideController(load),
    onerror: () => fail(load),
  });
}

/** Empties and sizes the element, and puts the one inside it that shows the loading look; false without element. */
function prepareContainer(cfg: RootTemplateConfiguration): boolean {
  const { width, height } = cfg;
  const div = engine('vanto.utils.Dom').replaceHTML(cfg.div, '');
  if (!div) return false;
  cfg.div = div;
  if (Vanto.minSizeMode) div.style.border = '2px solid red';
  div.className = addPrintOptions(div.className, cfg.printOptions);
  const layout = engine('vanto.templates.Layout');
  if (width || height) layout.setDivSize(div, width, height);
  if (typeof width === 'object' || typeof height === 'object') layout.registerAutoresize(div, width, height);
  cfg.tplDiv = div.ownerDocument.createElement('div');
  cfg.tplDiv.className = 'xLDI';
  div.append(cfg.tplDiv);
  return true;
}

function provideController(load: TemplateLoad): void {
  const { cfg } = load;
  const { moduleCtrl } = cfg;
  if (isDescription(moduleCtrl)) {
    const show = (created: CreatedController): void => {
      if (created.error) {
        fail(load);
        return;
      }
      if (moduleCtrl.autoDispose && created.moduleCtrlPrivate) cfg.toDispose = [created.moduleCtrlPrivate];
      showTemplate(load, created.moduleCtrl);
    };
    engine('vanto.templates.ModuleCtrlFactory').createModuleCtrl(moduleCtrl, { fn: show, scope: Vanto });
    return;
  }
  const controller = moduleCtrl as Controller | null | undefined;
  const isWhole = controller?.$publicInterface && !cfg.moduleCtrlPrivate;
  showTemplate(load, isWhole ? controller.$publicInterface?.() : controller);
}

function showTemplate(load: TemplateLoad, moduleCtrl: object | null | undefined): void {
  const { cfg, finish } = load;
  const tplDiv = cfg.tplDiv as HTMLElement;
  const context = new vanto.templates.TemplateCtxt();
  cfg.moduleCtrl = moduleCtrl;
  cfg.isRootTemplate = true;
  if (!context.initTemplate(cfg as TemplateConfiguration)) {
    context.$dispose();
    // The context has emptied the container
    (cfg.div as HTMLElement).append(tplDiv);
    fail(load, tplDiv);
    return;
  }
  context.dataReady();
  tplDiv.className = context.getCSSClassNames();
  const end = (): void => {
    context.viewReady();
    finish({ success: true, tplCtxt: cfg.provideContext ? context : null });
  };
  context.$onOnce({ SectionRefreshed: end, scope: context });
  context.$refresh();
}
