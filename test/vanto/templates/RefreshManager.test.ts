/*
 * Checks how `vanto.templates.RefreshManager` collects refreshes while it is stopped and carries
 * them out when it resumes. The page shows four groups of five rows, with a section for each group
 * and row that is bound to its own object. The macros call the global `draw`, which records their
 * names, so a test can see which sections were rendered and in what order. The page and its data
 * are shared, and changes made by one test are still there in the next.
 */
import { beforeAll, expect, test } from 'vitest';
import { logged, startFramework, takeErrors } from '#test/framework';
import { defineTemplate, type ShownTemplate, show } from './screen';

/**
 * Replaced rather than emptied, because `collectRefreshes` returns the old array. `draw` reads the
 * variable at each call and so writes to the current one.
 */
let renderedNames: string[];
let shown: ShownTemplate;
/**
 * Names follow the indexes: the last row of the last group is `r34`.
 */
const groups = Array.from({ length: 4 }, (_group, group) => ({
  name: `g${group}`,
  rows: Array.from({ length: 5 }, (_row, row) => ({ name: `r${group}${row}`, value: 0 })),
}));

beforeAll(async () => {
  await startFramework();
  // `push` returns the new length, which is not zero, so the result is the empty string and the
  // call prints nothing.
  Object.assign(globalThis, { draw: (name: string) => renderedNames.push(name) && '' });
  renderedNames = [];
  // `recursive: false` limits the binding to direct properties of the object. Otherwise a change
  // in a row would also refresh its group.
  const bound = (name: string): string =>
    `{section { id: ${name}.name, macro: { name: '${name}', args: [${name}] }, bindRefreshTo: [{ inside: ${name}, recursive: false }] }/}`;
  defineTemplate(
    'page.Groups',
    `{macro main()}\${draw('all')}{foreach group inArray data.groups}${bound('group')}{/foreach}{/macro}
    {macro group(group)}\${draw(group.name)}{foreach row inArray group.rows}${bound('row')}{/foreach}{/macro}
    {macro row(row)}\${draw(row.name)}\${row.value}{/macro}`,
  );
  shown = await show('page.Groups', { data: { groups } });
  // Drops the names from the first display.
  renderedNames = [];
});

/**
 * Runs a function while refreshes are suspended, then resumes them. Returns the names that the macros recorded when
 * they ran.
 */
function collectRefreshes(work: () => void): string[] {
  const { RefreshManager } = vanto.templates;
  RefreshManager.stop();
  // Stops are counted. After two of them the first `resume` must not start any refresh, which is
  // checked before the second one.
  RefreshManager.stop();
  work();
  RefreshManager.resume();
  expect(renderedNames).toEqual([]);
  RefreshManager.resume();
  const result = renderedNames;
  renderedNames = [];
  return result;
}

test('after twenty changes, the smallest set of sections that covers them is refreshed, each section once', () => {
  const { Json } = vanto.utils;
  const result = collectRefreshes(() => {
    // Even changes hit rows 0 and 2 of group 0, odd ones rows 1 and 3 of group 1. The last value
    // of row 0 in group 0 is 12. Four more changes follow, which makes twenty.
    for (let change = 0; change < 16; change++) Json.setValue(groups[change % 2].rows[change % 4], 'value', change);
    Json.setValue(groups[3].rows[4], 'value', 7);
    Json.setValue(groups[3].rows[4], 'value', 8);
    Json.setValue(groups[0], 'name', 'g0');
    Json.setValue(groups[0] as { name: string; note?: string }, 'note', 'new');
  });
  // `g0` changed itself, so it is drawn with its five rows, and its changed rows are not drawn
  // again on their own. In the other groups just the changed rows are drawn.
  expect(result).toEqual(['g0', 'r00', 'r01', 'r02', 'r03', 'r04', 'r11', 'r13', 'r34']);
  const values = groups.flatMap((group) => group.rows.map((row) => row.value));
  expect([shown.div.textContent, values[0], values[19]]).toEqual([values.join(''), 12, 8]);
  expect(logged).toEqual([]);
});

test('a template refresh includes its sections; of several macros, a template runs the first and a section the last', () => {
  const { context } = shown;
  const getRowMacro = (row: number) => ({ name: 'row', args: [groups[0].rows[row]] });
  expect(
    collectRefreshes(() => {
      // Both macros are meant for the same section, and the later one replaces the earlier: `r01`
      // is drawn and `r00` is not.
      context.$refresh({ section: 'g1', macro: getRowMacro(0) });
      context.$refresh({ section: 'g1', macro: getRowMacro(1) });
    }),
  ).toEqual(['r01']);
  expect(
    collectRefreshes(() => {
      context.$refresh({ section: 'g2' });
      // A refresh of the whole template covers the one of section `g2`, which is dropped. Here the
      // first macro is kept, so the page then shows nothing but row `r02`.
      context.$refresh({ macro: getRowMacro(2) });
      context.$refresh({ macro: getRowMacro(3) });
    }),
  ).toEqual(['r02']);
  expect(takeErrors()).toEqual([]);
});

test('an exception in one refresh prevents neither the other pending refreshes nor later ones', () => {
  const { RefreshManager } = vanto.templates;
  const order: string[] = [];
  RefreshManager.stop();
  // The queue accepts plain functions as well as `Callback` objects. The failing one comes first,
  // to show that the next still runs.
  RefreshManager.queue(() => {
    throw new Error('no');
  }, {});
  RefreshManager.queue(new vanto.utils.Callback({ fn: () => order.push('second') }), {});
  RefreshManager.resume();
  expect([order, RefreshManager.isStopped(), RefreshManager.isResuming()]).toEqual([['second'], false, false]);
  expect(takeErrors()).toHaveLength(1);
  // Also brings back the full page, which the test before has replaced by a single row. The next
  // test needs the section of `r20`.
  expect(collectRefreshes(() => shown.context.$refresh())).toContain('all');
});

test('refreshing a missing section logs an error and does not prevent other refreshes', () => {
  const result = collectRefreshes(() => {
    shown.context.$refresh({ section: 'nowhere' });
    vanto.utils.Json.setValue(groups[2].rows[0], 'value', 1);
  });
  expect([result, takeErrors()]).toEqual([['r20'], [expect.stringContaining("'nowhere' was not found")]]);
});

test('data that changes during a refresh, or while a section is inserted, is shown by another refresh', async () => {
  const { Json } = vanto.utils;
  defineTemplate(
    'page.Counted',
    `{macro main()}
      {section { id: 'total', macro: 'total', bindRefreshTo: [{ inside: data, to: 'total' }] }/}
      {section { id: 'rows', macro: 'rows', bindRefreshTo: [{ inside: data, to: 'rows' }] }/}
    {/macro}
    {macro total()}\${draw('total')}\${data.total}:{/macro}
    {macro rows()}{foreach row inArray data.rows}{call row(row)/}{/foreach}{/macro}
    {macro row(row)}\${row}\${data.count()}{/macro}`,
  );
  // `count` changes nothing during the first display. The version that does is put in place
  // afterwards.
  const data = { rows: ['a'], total: 0, count: () => '' };
  const { div, context } = await show('page.Counted', { data });
  data.count = () => {
    // Runs while a row is being rendered, so the total changes after its own section may already
    // have been drawn.
    Json.setValue(data, 'total', data.total + 1);
    return '';
  };
  renderedNames = [];
  // Rendering two rows raises the total twice, from 0 to 2, but its section is drawn once, after
  // the rows.
  expect(collectRefreshes(() => Json.setValue(data, 'rows', ['a', 'b']))).toEqual(['total']);
  expect(div.textContent?.replace(/\s/g, '')).toBe('2:ab');
  const rows = context.$getElementById('rows') as vanto.templates.SectionWrapper;
  // Refreshes are not stopped here. Rendering the inserted row raises the total to 3, and its
  // section has to follow.
  rows.insertAdjacentSection('beforeEnd', { macro: { name: 'row', args: ['c'] } });
  expect([div.textContent?.replace(/\s/g, ''), renderedNames, takeErrors()]).toEqual(['3:abc', ['total'], []]);
});

test('sections that refresh each other endlessly are stopped with an error', async () => {
  const createBoundSection = (name: string): string =>
    `{section { id: '${name}', macro: '${name}', bindRefreshTo: [{ inside: data }] }/}`;
  defineTemplate(
    'page.Endless',
    `{macro main()}${createBoundSection('a')}${createBoundSection('b')}{/macro}
    {macro a()}\${data.change()}{/macro}
    {macro b()}\${data.change()}{/macro}`,
  );
  const data = { stamp: {}, change: () => '' };
  const { context } = await show('page.Endless', { data });
  data.change = () => {
    // A new object each time, so the value differs from the previous one and both sections, bound
    // to the whole data, need another refresh.
    vanto.utils.Json.setValue(data, 'stamp', {});
    return '';
  };
  // Rendering `a` changes the data, which refreshes both sections and changes it again. The
  // manager has to break the cycle itself, and logs the error once.
  context.$refresh({ section: 'a' });
  expect(takeErrors()).toEqual([vanto.templates.RefreshManager.ENDLESS_REFRESH]);
});
