/*
 * Loads the global style sheet once, then checks the paths that style sheet objects carry and the
 * CSS that their macros write. Macros send their output to __$write, so the second test replaces
 * that method to collect the text and lets the browser parse the result.
 */
import { beforeAll, expect, test } from 'vitest';
import { startFramework } from '#test/framework';

beforeAll(async () => {
  await startFramework();
  await new Promise<void>((resolve, reject) =>
    Vanto.load({ css: ['vanto.templates.GlobalStyle'], oncomplete: () => resolve(), onerror: reject }),
  );
});

interface Sheet {
  cssPath: string;
  cssFolderPath: string;
  __$write(text: unknown): void;
  macro_opacity(percent: number): void;
  macro_main(): void;
}

test('a style sheet has the path of its folder, even if it was not loaded from a file', () => {
  expect(Vanto.getClassInstance('vanto.templates.GlobalStyle')).toMatchObject({
    cssPath: '/vanto/templates/GlobalStyle',
    cssFolderPath: '/source/vanto/templates',
  });
  // Nothing is loaded for this class, so the folder has to come from the classpath:
  // test.css.Inline gives /source/test/css.
  Vanto.classDefinition({ $classpath: 'test.css.Inline', $extends: 'vanto.templates.CSSTemplate' });
  expect(Vanto.getClassInstance('test.css.Inline')).toMatchObject({ cssFolderPath: '/source/test/css' });
});

test('the global style sheet writes its CSS rules', () => {
  const sheet = Vanto.getClassInstance('vanto.templates.GlobalStyle') as unknown as Sheet;
  let text = '';
  sheet.__$write = (piece) => {
    text += piece;
  };
  sheet.macro_opacity(80);
  expect(text).toBe('\nfilter: alpha(opacity=80);\n-moz-opacity: 0.8;\nopacity: 0.8;\n');

  text = '';
  sheet.macro_main();
  const style = document.head.appendChild(document.createElement('style'));
  style.textContent = text;
  // The browser keeps only the rules it can parse, so a malformed rule would lower the count of
  // 13.
  const selectors = [...(style.sheet as CSSStyleSheet).cssRules].map((rule) => (rule as CSSStyleRule).selectorText);
  expect(selectors).toContain('.xModalMask-default');
  expect(selectors.at(-1)).toBe('.xTplContent');
  expect(selectors).toHaveLength(13);
});
