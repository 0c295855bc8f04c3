import type { Bean } from '#types/definitions';
import { listOf, mapOf } from '../core/containerBeans';

// Beans are schemas. The validator modifies them in place, so these functions create a new bean for each use.
const text = (): Bean => ({ $type: 'json:String' });
const createUnrestrictedObjectBean = (): Bean => ({ $type: 'json:Object', $restricted: false });
const callback = (): Bean => ({ $type: 'core:Callback' });
const createMultiTypeBean = (...$contentTypes: Bean[]): Bean => ({ $type: 'json:MultiTypes', $contentTypes });

export default Vanto.beanDefinitions({
  $package: 'vanto.pageEngine.CfgBeans',
  $description: 'Configurations of sites and their pages.',
  $namespaces: { json: 'vanto.core.JsonTypes', core: 'vanto.core.CfgBeans' },
  $beans: {
    ExtendedCallback: {
      $type: 'json:Object',
      $description: 'The callbacks that a page provider calls when it succeeds or fails.',
      $properties: { onsuccess: callback(), onfailure: callback() },
    },
    Start: {
      $type: 'json:Object',
      $description: 'The options for starting the page engine.',
      $properties: {
        pageProvider: { $type: 'json:ObjectRef', $mandatory: true },
        onerror: callback(),
        oncomplete: callback(),
      },
    },
    Site: {
      $type: 'json:Object',
      $restricted: false,
      $properties: {
        containerId: {
          $type: 'json:String',
          $description: 'The id of the element in which the pages are shown.',
          $mandatory: true,
        },
        commonModules: { ...mapOf({ $type: 'CommonModule' }), $default: {} },
        appData: { ...mapOf({ $type: 'json:MultiTypes' }), $default: {} },
        contentProcessors: { ...mapOf({ $type: 'json:PackageName' }), $default: {} },
        navigation: { $type: 'json:Enum', $enumValues: ['history', 'hash'] },
        storage: {
          $type: 'json:Object',
          $description: 'How the site saves which page belongs to which URL.',
          $properties: {
            active: { $type: 'json:Boolean', $default: true },
            suffix: { $type: 'json:String', $default: '' },
            expiresAfter: {
              $type: 'json:Integer',
              $description: 'How long the URLs are kept, in seconds.',
              $default: 86400,
            },
          },
          $default: { active: true, suffix: '', expiresAfter: 86400 },
        },
        animations: { $type: 'json:Boolean', $default: false },
        css: listOf(text()),
      },
    },
    PageRequest: {
      $type: 'json:Object',
      $restricted: false,
      $properties: { pageId: text(), url: text() },
    },
    PageNavigationInformation: {
      $type: 'PageRequest',
      $properties: {
        replace: { $type: 'json:Boolean' },
        title: text(),
        data: { $type: 'json:ObjectRef' },
        forceReload: { $type: 'json:Boolean' },
      },
    },
    PageDefinition: {
      $type: 'json:Object',
      $restricted: false,
      $properties: {
        contents: { $type: 'PageContents', $default: {} },
        pageComposition: { $type: 'PageComposition', $mandatory: true },
        pageId: { $type: 'json:String', $mandatory: true },
        url: text(),
        title: text(),
        animation: { $type: 'PageAnimation' },
      },
    },
    PageContents: {
      $type: 'json:Object',
      $properties: {
        menus: mapOf(createUnrestrictedObjectBean()),
        placeholderContents: mapOf(createMultiTypeBean({ $type: 'Content' }, listOf({ $type: 'Content' }))),
      },
    },
    PageComposition: {
      $type: 'json:Object',
      $properties: {
        template: { $type: 'json:PackageName', $mandatory: true },
        pageData: { ...createUnrestrictedObjectBean(), $default: {} },
        modules: { ...mapOf({ $type: 'Module' }), $default: {} },
        placeholders: { ...mapOf({ $type: 'Placeholder' }), $mandatory: true },
        css: listOf(text()),
      },
    },
    PageAnimation: {
      $type: 'json:Object',
      $properties: {
        animateOut: text(),
        animateIn: { $type: 'json:String', $mandatory: true },
        type: { $type: 'json:Integer' },
      },
    },
    Placeholder: createMultiTypeBean(
      text(),
      { $type: 'PlaceholderEntry' },
      listOf(createMultiTypeBean(text(), { $type: 'PlaceholderEntry' })),
    ),
    PlaceholderEntry: {
      $type: 'json:Object',
      $properties: {
        template: { $type: 'json:PackageName' },
        contentId: text(),
        module: text(),
        data: { $type: 'json:ObjectRef' },
        args: listOf({ $type: 'json:MultiTypes' }),
        css: listOf(text()),
        lazy: {
          $type: 'json:Object',
          $description: 'The box that is shown until the content is loaded.',
          $properties: {
            width: { $type: 'json:MultiTypes' },
            height: { $type: 'json:MultiTypes' },
            color: text(),
            innerHTML: text(),
          },
        },
      },
    },
    Module: {
      $type: 'json:Object',
      $properties: {
        classpath: { $type: 'json:PackageName', $mandatory: true },
        initArgs: { $type: 'json:ObjectRef' },
        bind: { $type: 'json:ObjectRef' },
      },
    },
    CommonModule: {
      $type: 'Module',
      $properties: { priority: { $type: 'json:Integer', $minValue: 1, $maxValue: 2, $default: 1 } },
    },
    Content: {
      $type: 'json:Object',
      $properties: { value: { $type: 'json:String', $mandatory: true }, contentType: text() },
    },
  },
});
