/*
 * Runs the macros of a style library directly, without a template or a page, and compares the CSS
 * text they produce. The library instance and the string that collects its output are shared by
 * the whole module.
 */
import { beforeAll, expect, test } from 'vitest';
import { startFramework, takeErrors } from '#test/framework';

// biome-ignore lint/suspicious/noExplicitAny: the members of a compiled library have no types
let library: any;
let written = '';

beforeAll(async () => {
  await startFramework();
  await new Promise((resolve, reject) => {
    // The logged errors become the message of the rejection, so a library that does not compile
    // fails the setup with its reason.
    const onerror = (): void => reject(new Error(takeErrors().join('\n')));
    Vanto.load({ cml: ['vanto.widgets.TextStyle'], oncomplete: () => resolve(null), onerror });
  });
  library = Vanto.getClassInstance('vanto.widgets.TextStyle' as string);
  // The macros write through this method, so replacing it on the instance captures their output.
  // It appends, which is why the test empties the string between its checks.
  library.__$write = (text: unknown): void => {
    written += text;
  };
});

test('the macros write the CSS for fonts and links', () => {
  library.macro_writeFontStyleInner({ size: 12, family: 'Arial' });
  library.macro_writeFontStyleInner({ family: 'Arial' });
  // This is the output of both calls. The second has no size and writes no line for it, not even
  // an empty value.
  expect(written).toBe('\nfont-size: 12px;\n\nfont-family: Arial;\n\nfont-family: Arial;\n');

  written = '';
  const normal = { color: '#000', text: { decoration: 'none' }, outline: '0' };
  // `normal` produces the plain `a` rule. The other four states get an empty rule each, whether
  // they are missing or, like `link`, have nothing to write.
  library.macro_writeAnchorsStyle({ normal, link: { text: {} } });
  expect(written).toBe(
    [
      ' a {\n\ncolor: #000;\n\ntext-decoration: none;\n\noutline: 0;\n\n}\n',
      ...['link', 'visited', 'hover', 'focus'].map((state) => ` a:${state} {\n\n}\n`),
    ].join(''),
  );
  expect(takeErrors()).toEqual([]);
});
