import type { PageGeneral, SkinClass, SkinClasses, SkinObject, WidgetGeneral } from './SkinRecords';

interface Skin {
  skinName: string;
  skinObject: SkinObject;
}

/** A set of icons that are parts of a single image. */
interface IconSet extends SkinClass {
  iconWidth: number;
  iconHeight: number;
  spriteSpacing: number;
  biDimensional: boolean;
  direction?: 'x' | 'y';
  content: Record<string, number | string>;
  spriteURL: string;
  borderLeft: number;
  borderRight: number;
  borderTop: number;
  borderBottom: number;
}

type IconBorders = Pick<IconSet, 'borderLeft' | 'borderRight' | 'borderTop' | 'borderBottom'>;

/** The position of an icon in its image, and the icon's size. */
interface Icon extends IconBorders {
  iconLeft: number;
  iconTop: number;
  cssClass: string;
  spriteURL: string;
  width: number;
  height: number;
}

/** Used for pages that don't define a skin. Their widgets have the default appearance. */
const noSkin: Skin = { skinName: '', skinObject: {} };

/**
 * Provides the skin, which defines the appearance of the framework's classic widgets. Each part of the skin is
 * completed with default values when it is first requested.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.widgets.VantoSkinInterface',
  $singleton: true,
  $dependencies: [
    'vanto.core.DownloadMgr',
    'vanto.core.JsonValidator',
    'vanto.widgets.VantoSkinBeans',
    'vanto.widgets.VantoSkinNormalization',
  ],
  $statics: {
    WIDGET_SKIN_CLASS_OBJECT_NOT_FOUND:
      'There is no skin configuration for skin class %1 of widget %2. Skin class std will be used instead. The widget will probably not be displayed correctly.',
    PRELOAD_FROM_HEAD: 'You should place your call to preloadSkinImages() in <BODY> of your HTML file, not in <HEAD>.',
  },
  $prototype: {
    skinImageProperties: [
      'spriteURL',
      'handleSpriteURLh',
      'proxySpriteURLh',
      'handleSpriteURLv',
      'proxySpriteURLv',
      'spriteUrl',
      'frameIcon',
      'spriteURLv',
      'spriteURLh',
    ],

    _getSkin(): Skin {
      return (Vanto.getClassRef('vanto.widgets.VantoSkin' as string) as Skin | undefined) ?? noSkin;
    },

    normalizeSkin(): void {
      vanto.widgets.VantoSkinNormalization.normalizeSkin(this._getSkin().skinObject);
    },

    /** Returns the possible states of a widget, each with its bean (schema), or null if the widget has no states. */
    getWidgetStates(widget: string): Record<string, object> | null {
      const bean = vanto.core.JsonValidator.getBean(`vanto.widgets.VantoSkinBeans.${widget}Cfg`);
      return bean?.$properties?.states?.$properties ?? null;
    },

    /**
     * Returns a skin class (a named appearance) of a widget. If it doesn't exist, returns the default skin class "std"
     * or, if `noDefault` is true, null. Returns undefined if the widget has no skin classes.
     */
    getSkinObject(widget: string, skinClass = 'std', noDefault = false): SkinClass | null | undefined {
      const skinClasses = this.getSkinClasses(widget);
      if (!skinClasses) return undefined;
      if (Object.hasOwn(skinClasses, skinClass)) return skinClasses[skinClass];
      if (noDefault) return null;
      this.$logWarn(this.WIDGET_SKIN_CLASS_OBJECT_NOT_FOUND, [skinClass, widget]);
      return skinClasses.std;
    },

    getSkinClasses(widget: string): SkinClasses | null | undefined {
      const { skinObject } = this._getSkin();
      const configuredClasses = skinObject[widget] as SkinClasses | null | undefined;
      const skinClasses = vanto.widgets.VantoSkinNormalization.normalizeWidget(widget, configuredClasses);
      if (!skinClasses) return configuredClasses;
      skinObject[widget] = skinClasses;
      return skinClasses;
    },

    getGeneral(): PageGeneral {
      const { skinObject } = this._getSkin();
      const { VantoSkinNormalization } = vanto.widgets;
      skinObject.general = VantoSkinNormalization.normalizeGeneral(skinObject.general, 'PageGeneralCfg');
      return skinObject.general as PageGeneral;
    },

    getWidgetGeneral(): WidgetGeneral {
      const { skinObject } = this._getSkin();
      const { VantoSkinNormalization } = vanto.widgets;
      skinObject.widgets = VantoSkinNormalization.normalizeGeneral(skinObject.widgets, 'WidgetGeneralCfg');
      return skinObject.widgets as WidgetGeneral;
    },

    /** Returns the position and size of an icon, or false if the skin doesn't have the icon. */
    getIcon(setName: string, name: string): Icon | false {
      const set = this.getSkinObject('Icon', setName, true) as IconSet | null;
      if (!set || !Object.hasOwn(set.content, name)) return false;
      const { content, biDimensional, direction, iconWidth, iconHeight, spriteSpacing, spriteURL } = set;
      const { borderLeft, borderRight, borderTop, borderBottom } = set;
      const position = content[name];
      const [column, row] = biDimensional
        ? String(position).split('_').map(Number)
        : [direction === 'x' ? Number(position) : 0, direction === 'y' ? Number(position) : 0];
      // A set with a single row can lack `iconHeight`, and a set with a single column can lack `iconWidth`. The index
      // is then 0, so skip the multiplication, which would result in NaN.
      return {
        iconLeft: column && (iconWidth + spriteSpacing) * column,
        iconTop: row && (iconHeight + spriteSpacing) * row,
        cssClass: `xICN${setName}`,
        spriteURL,
        width: iconWidth,
        height: iconHeight,
        borderLeft,
        borderRight,
        borderTop,
        borderBottom,
      };
    },

    getSkinName(): string {
      return this._getSkin().skinName || 'vtdefskin';
    },

    /**
     * Makes the browser load all widget images of a skin before they are needed, by adding them to the page outside the
     * visible area. Returns the element that contains the images. It is empty if the page has no body yet.
     */
    preloadSkinImages(skin?: SkinObject): HTMLElement {
      const { document } = Vanto.$window;
      const element = document.createElement('div');
      if (!document.body) {
        this.$logError(this.PRELOAD_FROM_HEAD);
        return element;
      }
      element.style.cssText = 'position:absolute;left:-1000000px;top:-1000000px';
      for (const path of this._getImagePaths(skin ?? this._getSkin().skinObject)) {
        const image = document.createElement('span');
        image.style.backgroundImage = `url("${this.getSkinImageFullUrl(path)}")`;
        image.textContent = '\u00a0';
        element.append(image);
      }
      document.body.append(element);
      return element;
    },

    _getImagePaths(skin: SkinObject): Set<string> {
      const imagePaths = new Set<string>();
      const collectImagePaths = (record: Record<string, unknown> | null | undefined): void => {
        for (const name of this.skinImageProperties) if (record?.[name]) imagePaths.add(String(record[name]));
      };
      for (const widget of Object.keys(skin)) {
        if (widget === 'general' || vanto.utils.Json.isMetadata(widget)) continue;
        const states = Object.keys(this.getWidgetStates(widget) ?? {});
        for (const [name, skinClass] of Object.entries((skin[widget] ?? {}) as SkinClasses)) {
          if (!skinClass || vanto.utils.Json.isMetadata(name)) continue;
          collectImagePaths(skinClass);
          collectImagePaths(skinClass.frame);
          for (const state of states) {
            collectImagePaths(skinClass.states?.[state]);
            collectImagePaths(skinClass.states?.[state]?.frame);
          }
        }
      }
      return imagePaths;
    },

    getSkinImageFullUrl(path: string): string {
      return vanto.core.DownloadMgr.resolveURL(this.getGeneral().imagesRoot + path, true);
    },

    /**
     * Returns the CSS declaration of a background. For an image, adds a second declaration that only Internet Explorer
     * 6 applies. It uses a ".gif" image in place of a ".png" image.
     */
    backgroundMacro(color: string, path?: string | null, otherValues = ''): string {
      if (!path) return `background: ${color} ${otherValues};`;
      const url = /^(data|https?):/i.test(path) ? path : this.getSkinImageFullUrl(path);
      const fallbackUrl = path.endsWith('.png') ? url.replace(/png$/, 'gif') : url;
      return `background: ${color} url(${url}) ${otherValues};_background-image: url(${fallbackUrl}) !important;`;
    },

    checkSkinClassExists(widget: string, skinClass: string): boolean {
      const skinClasses = this.getSkinClasses(widget);
      return !!skinClasses && Object.hasOwn(skinClasses, skinClass) && !!skinClasses[skinClass];
    },
  },
});
