/*
 * Copies the project to a temporary folder, plants mistakes there, and runs the real build
 * commands on the copy. The tables of mistakes serve twice: their lines are pasted into the
 * planted files, and the tests look the same lines up again to find out which place the command
 * must report. One run of the check serves the tests that compare its messages with the tables.
 * The last test overwrites a planted file and runs the build, so it has to stay behind the others,
 * which read the files when they run.
 */
import { spawnSync } from 'node:child_process';
import { cpSync, mkdirSync, mkdtempSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { root } from '#build/registry';

/**
 * A mistake that the check must find: its name, the line of code that contains it, and a part of the expected message.
 */
type Mistake = [name: string, line: string, word: string];

/**
 * Gives the call of an inner template on a single line, with `rest` as the remaining part of its
 * configuration, so that the mistake sits on a line that can be looked up.
 */
const inner = (rest: string): string => `{@html:Template { classpath: "modules.core.ui.common.CardDate", ${rest} }/}`;
const tap = (rest: string): string => `<a {call common.chooseTouchAction(${rest})/}></a>`;

/** Mistakes in macros. Each line of code is the content of a separate macro with the parameter `trip`. */
const inMacros: Mistake[] = [
  ['an unknown script method', '${findTitel(trip)|escapeforhtml}', 'findTitel'],
  ['a method argument of the wrong type', '${findTitle(trip.name)|escapeforhtml}', "type 'Trip'"],
  ['a method that is printed instead of called', '${findTitle|escapeforhtml}', 'Writable'],
  ['an unknown field of the data', '{if data.trisp}{/if}', 'trisp'],
  ['an unknown field of a parameter', '${trip.nmae|escapeforhtml}', 'nmae'],
  ['an unknown field of a list item', '{foreach leg inArray trip.legs}${leg.form|escapeforhtml}{/foreach}', 'form'],
  ['an unknown field of a map entry', '{foreach one in { trip }}{if one.nmae}{/if}{/foreach}', 'nmae'],
  [
    'an unknown field of a view item',
    '{createView legs on trip.legs/}{foreach leg inView legs}{if leg.form}{/if}{/foreach}',
    'form',
  ],
  ['a field of a record that can be missing', '${trip.hotel.name|escapeforhtml}', 'possibly'],
  ['a comparison with a value that the field never has', '{if trip.kind == "RAIL "}{/if}', 'no overlap'],
  ['a global variable of the browser', '${status|escapeforhtml}', 'status'],
  ['an unknown text key', '${labels.Adress|escapeforhtml}', 'Adress'],
  ['an unknown text key of a resource', '${texts.contact.label.Adress|escapeforhtml}', 'Adress'],
  ['an unknown text section', '${moduleRes.res.contacts.label.Fax|escapeforhtml}', 'contacts'],
  ['an unknown icon', '{call svgResources.ico_plane("small")/}', 'ico_plane'],
  ['an unknown macro', '{call nothing()/}', 'nothing'],
  ['an unknown macro of a library', '{call common.line("text")/}', 'line'],
  ['an invalid argument for a library macro', '{call common.lines(trip)/}', 'Common.tml'],
  ['too many arguments for a macro', '{call note("a", "b")/}', 'Too many'],
  ['an unknown macro for a section', '{section { id: "a", macro: "nothing" }/}', 'nothing'],
  [
    'an unknown macro for a section, named in a record',
    '{section { id: "a", macro: { name: "nothing" } }/}',
    'nothing',
  ],
  ['an unknown macro for a section, passed as an argument', '{call bound("nothing")/}', 'nothing'],
  [
    'an unknown field that a section is bound to',
    '{section { macro: "empty", bindRefreshTo: [{ inside: data, to: "trisp" }] }/}',
    'trisp',
  ],
  ['an unknown tap handler', tap('"onTirp", this, trip'), 'onTirp'],
  ['a tap handler argument of the wrong type', tap('"onTrip", this, trip.name'), "type 'Trip'"],
  [
    'an unknown tap handler in a conditional expression',
    tap('trip.hotel ? "onTrip" : "onHotel", this, trip'),
    'onHotel',
  ],
  ['an unknown event handler', '<a {on click { fn: "onTirp", scope: this }/}></a>', 'onTirp'],
  ['an unknown event handler given only by its name', '<a {on click "onTirp"/}></a>', 'onTirp'],
  ['an unknown modifier', '${trip.name|capitalise|escapeforhtml}', 'capitalise'],
  [
    'an unknown class path of an inner template',
    '{@html:Template { classpath: "modules.Nothing" }/}',
    'modules.Nothing',
  ],
  ['an unknown field in the data of an inner template', inner('data: { allign: "left" }'), 'allign'],
  ['a widget that is missing from its library', '{@html:Slider {}/}', 'unknown widget'],
  ['a widget without a class', '{@vanto:Gauge {}/}', 'Gauge'],
  ['unescaped output', '${trip.name}', 'escapeforhtml'],
  ['a variable named like a member', '{var labels = 1/}', 'overwrite'],
  ['text that is taken for a comment', '<p>Open // all day</p>', 'comment'],
  ['text in an attribute that is taken for a comment', '<input accept="image/*, */*">', 'comment'],
  ['a loop variable named like a member', '{foreach data inArray trip.legs}{/foreach}', 'overwrite'],
];

/**
 * These lines go into the header of `Head.tpl`, in front of `$classpath`. Each one therefore has
 * to end with a comma.
 */
const inHeader: Mistake[] = [
  ['an unknown class in $templates', '$templates: ["modules.NoCard"],', 'NoCard'],
  ['an unknown class in $css', '$css: ["modules.NoStyle"],', 'NoStyle'],
  ['an unknown class in $macrolibs', '$macrolibs: { lib: "modules.NoLibrary" },', 'NoLibrary'],
  ['an unknown class in $extends', '$extends: "modules.NoParent",', 'NoParent'],
];

/**
 * These lines stand beside the macros of `Page.tpl`, not inside one. The rest of the page makes
 * sure that each has just the intended mistake: `main` calls `shadowing` and names `row` in a
 * repeater, and the page script declares the type of `declared`. `unused` must stay without a
 * call, because that is its mistake.
 */
const outsideMacros: Mistake[] = [
  ['a variable named like a method', '{var onTrip = 1/}', 'overwrites'],
  ['a parameter named like a member', '{macro shadowing(data)}{/macro}', 'overwrite'],
  ['a macro whose parameters have no known types', '{macro unused(trip)}{/macro}', 'No call'],
  ['an unknown field in the macro of a repeater', '{macro row(trip)}{if trip.nmae}{/if}{/macro}', 'nmae'],
  ['an unknown field in a macro that the script declares', '{macro declared(trip)}{if trip.nmae}{/if}{/macro}', 'nmae'],
];

/**
 * `main` in `Parent.tpl` calls `hotel` with a record that has only `name`. The type of `trip` in
 * the child has to come from that call, which makes `nmae` unknown there. The call of
 * `$Parent.hotel` is correct code that must not be reported.
 */
const inChild: Mistake[] = [
  [
    'an unknown field in a macro that only the parent calls',
    '{macro hotel(trip)}{call $Parent.hotel(trip)/}{if trip.nmae}{/if}{/macro}',
    'nmae',
  ],
];

/**
 * The sheet also uses `color1` in the line before, which the check must accept.
 */
const inSheet: Mistake[] = [['an unknown theme value', 'a { color: ${colour1}; }', 'colour1']];

/**
 * Keeps each mistake on a line of its own, since the tests tell mistakes apart by line.
 */
const joinLines = (mistakes: Mistake[]): string => mistakes.map(([, line]) => line).join('\n');

/** Variables with state in a file that several classes import. Each class would get its own copy of them. */
const inHelper: Mistake[] = [
  ['a counter in a file that several classes import', 'let count = 0;', 'Counter.ts, src/modules/planted/Namer.ts'],
  [
    'a list in a file that several classes import',
    'const names: string[] = [];',
    'Counter.ts, src/modules/planted/Namer.ts',
  ],
];

/** A template with mistakes, and with correct code that the check must accept. */
const page = `{Template {
  $classpath: "modules.planted.Page",
  $hasScript: true,
  $res: { texts: "modules.KoRM ME.Res" },
  $macrolibs: { common: "modules.kormex.templates.lib.Common", svgResources: "modules.kormex.templates.lib.SvgResources" }
}}
{var labels = moduleRes.res.contact.label/}
${joinLines(outsideMacros)}
{macro main()}
  {foreach trip inArray data.trips}
    {if trip.hotel}{call hotel(trip)/}{/if}
    {call either("first", trip)/}{call either("second")/}{call bound("empty")/}{call shadowing(1)/}
    {section { id: "trip" + trip_index, macro: { name: "either", args: ["first", trip] } }/}
    {if trip_ct > 1}{var place = trip.name/}{else/}{var place = null/}{/if}
    {var count = 0/}{for var day = 0; day < 3; day++}{set count += day/}{/for}
    {call note(place ? place.trim() : trip.legs.map((leg) => leg.from + count).join())/}
    ${inMacros.map((_, index) => `{call mistake${index}(trip)/}`).join('')}
  {/foreach}
  {repeater { id: "trips", content: data.trips, childSections: { id: "row", macro: "row" } }/}
{/macro}
{macro hotel(trip)}{if trip.hotel}\${trip.hotel.name|escapeforhtml}{/if}{/macro}
{macro either(which, trip)}{if which == "first" && trip}\${trip.name|escapeforhtml}{/if}{/macro}
{macro bound(name)}{section { id: name, macro: name }/}{/macro}
{macro note(text)}{checkDefault text = labels.Fax/}\${text|escapeforhtml}{/macro}
{macro empty()}
  // A comment
  /* One more,
     with "// signs" */
  <a href="https://example.com/">https://example.com \\// all day</a>
{/macro}
${inMacros.map(([, line], index) => `{macro mistake${index}(trip)}\n${line}\n{/macro}`).join('\n')}
{/Template}`;

/**
 * Each setting gets its own `applySettings` call in `own.ts`. It follows `...others`, an empty
 * object that is cast to the full type, so the other settings don't count as missing.
 */
const inSettings: Mistake[] = [
  ['a URL instead of a host name', "defaultURL: 'https://trips.example.com',", 'host name'],
  ['a host name with a slash', "locationHost: 'maps.example.com/',", 'host name'],
  ["a language code that the booking site doesn't use", "defaultLanguage: 'en',", 'GB'],
  ['an origin with a slash at its end', "hostOrigins: ['https://mail.example.com/'],", 'at its end'],
  ['a wildcard instead of an origin', "hostOrigins: ['*'],", 'https://'],
];

/**
 * Maps paths in the copy to file contents. Several files also hold correct code close to the
 * mistakes: `helper.ts` has a module-level set that is only read, and a local array with the same
 * name that is changed, while `own` in `Counter.ts` and `Namer.ts` is state in a file that isn't
 * shared. A check that is too strict would report these, and the test for unexpected places would
 * fail. The `hu` folder exists to provoke the fault about the list of languages.
 */
const planted: Record<string, string> = {
  'src/modules/planted/Page.tpl': page,
  'src/modules/planted/PageScript.ts': `
interface Trip { name: string; kind: 'AIR' | 'RAIL'; legs: { from: string }[]; hotel?: { name: string } }
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.planted.PageScript',
  $fields: {} as {
    data: { trips: Trip[] };
    macro_declared(trip: Trip): void;
  },
  $prototype: {
    findTitle(trip: Trip): string {
      return trip.name + this.moduleRes.res.contact.label.Adress;
    },
    onTrip(_event: unknown, _trip: Trip): void {},
  },
});`,
  'src/modules/planted/Head.tpl': `{Template {\n${joinLines(inHeader)}\n$classpath: "modules.planted.Head" }}{/Template}`,
  'src/modules/planted/Parent.tpl': `{Template { $classpath: "modules.planted.Parent" }}
{macro main(name)}{call hotel({ name })/}{/macro}{macro hotel(trip)}{/macro}{/Template}`,
  'src/modules/planted/Child.tpl': `{Template { $classpath: "modules.planted.Child", $extends: "modules.planted.Parent" }}
${joinLines(inChild)}\n{/Template}`,
  'src/modules/planted/Style.tpl.css': `{CSSTemplate {
  $classpath: "modules.planted.Style", $extends: "modules.kormex.css.BaseApplicationStyle" }}
{macro main()}\nb { color: \${color1}; }\n${joinLines(inSheet)}\n{/macro}{/CSSTemplate}`,
  'src/modules/planted/Parts.ts': `import { first } from './first';
export default Vanto.classDefinition({
  $classpath: 'modules.planted.Parts',
  $prototype: {
    close(): void {},
    ...(first as object),
  },
});`,
  'src/modules/planted/first.ts': `import { defineMembers } from '#vanto/global/defineMembers';
export const first = defineMembers<object>()({
  close(): void {},
});`,
  'src/modules/planted/helper.ts': `const words = new Set(['a']);
${joinLines(inHelper)}
export function note(name: string): number {
  const words = [name];
  words.push(name);
  names.push(...words);
  return ++count;
}
export const isWord = (name: string): boolean => words.has(name);`,
  ...Object.fromEntries(
    ['Counter', 'Namer'].map((name) => [
      `src/modules/planted/${name}.ts`,
      `import { isWord, note } from './helper';
let own = 0;
export default Vanto.classDefinition({
  $classpath: 'modules.planted.${name}',
  $prototype: {
    count(name: string): number {
      own++;
      return isWord(name) ? note(name) : own;
    },
  },
});`,
    ]),
  ),
  'src/start/startup/own.ts': `import { applySettings } from './applySettings';
const others = {} as Parameters<typeof applySettings>[0];
${inSettings.map(([, line]) => `applySettings({ ...others,\n${line}\n});`).join('\n')}`,
  'src/resources/fr/sections/about.json': '{ "label": {\n"Abuot": "À propos" } }',
  'src/resources/hu/errors.json': '{}',
};

/** Changes to existing files. Each has the file, the text to replace and the new text. */
const changed = [
  ['src/modules/kormex/cfg/FlowCfg.ts', "'Contact', 'Contact', 'menu'", "'Contact', 'Kontakt', 'menu'"],
  ['src/resources/fr/sections/pnrsList.json', 'voyage à {0}', 'voyage'],
  ['src/modules/kormex/cfg/FlowCfg.ts', "['settings', 'Settings'", "['settings', 'Setings'"],
  ['src/start/settings.ts', 'defaultURL', 'defaultUrl'],
  ['src/modules/kormex/js/application/caches.ts', 'deleteAllCache()', 'clearStorage()'],
];

/**
 * Appends the file as the fourth element, giving `[name, line, word, file]`. The `as const` keeps
 * it a tuple, so that each position has its own type in the tests.
 */
const addFile = (file: string, mistakes: Mistake[]) => mistakes.map((mistake) => [...mistake, file] as const);

const mistakes = [
  ...addFile('src/modules/planted/Page.tpl', [...inMacros, ...outsideMacros]),
  ...addFile('src/modules/planted/Head.tpl', inHeader),
  ...addFile('src/modules/planted/Child.tpl', inChild),
  ...addFile('src/modules/planted/Style.tpl.css', inSheet),
  ...addFile('src/modules/planted/PageScript.ts', [['an unknown text key in a script', 'label.Adress', 'Adress']]),
  ...addFile('src/modules/planted/helper.ts', inHelper),
  ...addFile('src/modules/planted/Parts.ts', [
    ['a class member that its member file also defines', 'close()', 'first.ts:3'],
  ]),
  ...addFile('src/modules/planted/first.ts', [
    ['a member in a member file that its class also defines', 'close()', 'Parts.ts:5'],
  ]),
  ...addFile('src/resources/fr/sections/about.json', [
    ['a French text that is missing in English', 'Abuot', 'Abuot'],
    ['a text that is missing in French', '{', 'label.About'],
  ]),
  ...addFile('src/resources/fr/sections/pnrsList.json', [
    ['a French text without its placeholder', 'defaultTripName', '{0}'],
  ]),
  ...addFile('src/resources/languages.ts', [
    ['a language that is missing from the list of languages', 'siteLanguages', 'hu'],
  ]),
  ...addFile('src/start/settings.ts', [['a misspelt setting', 'defaultUrl', 'defaultURL']]),
  ...addFile('src/start/startup/own.ts', inSettings),
  ...addFile('build/publicMembers.txt', [
    ['a missing member that nothing in this project uses', 'modules.kormex.js.AppCtrl.deleteAllCache', 'shell'],
  ]),
  ...addFile('src/modules/kormex/cfg/FlowCfg.ts', [
    ['an unknown template of a page', 'Kontakt', 'Kontakt'],
    ['an unknown title of a page', 'Setings', 'Setings'],
  ]),
];

/**
 * Created when the file is loaded, but empty until `beforeAll` fills it. The unique suffix keeps
 * simultaneous runs apart.
 */
const copy = mkdtempSync(join(tmpdir(), 'check-'));
const read = (file: string): string => readFileSync(join(copy, file), 'utf8');

/** Runs a build command in the copy of the project. Returns the exit status, and the messages by their "file:line". */
function runCommand(name: string): { status: number | null; faultsByPlace: Map<string, string> } {
  // With the copy as working directory, the relative path of `commands.ts` leads to the copied
  // build code, and `tsx` is found through the linked `node_modules`.
  const options = { cwd: copy, encoding: 'utf8' } as const;
  // Blocks until the command has ended. The status is null if a signal ended it.
  const { status, stderr } = spawnSync(process.execPath, ['--import', 'tsx', 'build/commands.ts', name], options);
  const faultsByPlace = new Map<string, string>();
  // A message starts with its place, and following lines that begin with a space belong to it.
  // Backslashes are replaced first, so that places from Windows match the keys used here. The
  // first group takes as much as it can: for `about.json:2:9: text`, the place is
  // `about.json:2:9`, including the column.
  for (const [, place, text] of stderr.replaceAll('\\', '/').matchAll(/^(\S+:\d+): (.*(?:\n .*)*)/gm)) {
    // Several messages for one place are joined, so that a later one doesn't replace the one a
    // test looks for.
    faultsByPlace.set(place, (faultsByPlace.get(place) ?? '') + text);
  }
  return { status, faultsByPlace };
}

function findPlace(file: string, text: string): string {
  // Reads the file at the time of the call, so the result follows any change made to the copy
  // before.
  const all = read(file).split('\n');
  // A line that equals the text wins over an earlier line that merely contains it. Without an
  // equal line, the first one that contains the text counts.
  const index = all.includes(text) ? all.indexOf(text) : all.findIndex((line) => line.includes(text));
  // Lines count from 1. If the text isn't found, the index is -1 and the place ends in `:0`, a
  // line that no file has, so the lookup of a message fails.
  return `${file}:${index + 1}`;
}

let check: ReturnType<typeof runCommand>;

// The order matters: the planted and changed files overwrite copied ones, and the check has to run
// after both.
beforeAll(() => {
  for (const name of ['src', 'types', 'build', 'platform', 'booking-site', 'package.json', 'tsconfig.json']) {
    // Leaves out paths that end with `generated`, along with the contents of such folders, so that
    // earlier output isn't carried over into the copy.
    cpSync(join(root, name), join(copy, name), { recursive: true, filter: (path) => !path.endsWith('generated') });
  }
  // A link avoids copying the packages. The type `junction` matters only on Windows, where it
  // needs no special rights.
  symlinkSync(join(root, 'node_modules'), join(copy, 'node_modules'), 'junction');
  // Exclude the planted files from the formatting and linting checks, since they aren't formatted.
  writeFileSync(
    join(copy, 'biome.json'),
    '{ "files": { "includes": ["package.json"] }, "formatter": { "enabled": false } }',
  );
  // Some target folders, such as `planted`, are new, so they are created first.
  for (const [file, text] of Object.entries(planted)) {
    mkdirSync(dirname(join(copy, file)), { recursive: true });
    writeFileSync(join(copy, file), text);
  }
  // Replaces the first occurrence only. The file is read again for each entry, so the second
  // change to `FlowCfg.ts` keeps the first. If the text to replace no longer exists, nothing
  // changes here, and the test of that mistake fails later.
  for (const [file, piece, other] of changed) writeFileSync(join(copy, file), read(file).replace(piece, other));
  check = runCommand('check');
});
// Removes the link to `node_modules`, but not the packages behind it.
afterAll(() => rmSync(copy, { recursive: true }));

test.each(mistakes)('the check reports the file and line of a mistake: %s', (_name, line, word, file) => {
  // The place is worked out here and not in the table, because the table is built before the copy
  // has any files. If nothing was reported at the place, the value is undefined and the assertion
  // fails too.
  expect(check.faultsByPlace.get(findPlace(file, line))).toContain(word);
});

test('the check fails, and reports only the planted mistakes', () => {
  expect(check.status).toBe(1);
  const places = mistakes.map(([, line, , file]) => findPlace(file, line));
  // Covers the opposite direction of the test above: a report at any other place fails, which
  // includes reports about the correct code in the planted files.
  expect([...check.faultsByPlace].filter(([place]) => !places.includes(place))).toEqual([]);
});

test('the build reports unescaped output, text that is taken for a comment, duplicate members and invalid JSON', () => {
  const textFile = 'src/resources/fr/sections/about.json';
  // Replaces the planted French file, so `Abuot` can't be found in it from here on.
  writeFileSync(join(copy, textFile), '{\n"label": None\n}\n');
  // The planted templates and classes are still in place, so this single run meets all four kinds
  // of mistakes.
  const { status, faultsByPlace } = runCommand('build');
  expect(status).toBe(1);
  expect(faultsByPlace.get(findPlace('src/modules/planted/Page.tpl', '${trip.name}'))).toContain('escapeforhtml');
  expect(faultsByPlace.get(findPlace('src/modules/planted/Page.tpl', '<p>Open // all day</p>'))).toContain('comment');
  expect(faultsByPlace.get(findPlace('src/modules/planted/first.ts', 'close()'))).toContain('twice');
  expect(faultsByPlace.get(`${textFile}:2:9`)).toContain('JSON');
});
