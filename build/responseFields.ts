import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Fault } from './faults';
import { canBeMissingOrNull, readModelShapes, type Shape } from './recordShapes';
import { source } from './registry';

const file = join(source, 'modules/kormex/records/responseFields.ts');

const isOptionalListOrRecord = (shape: Shape): boolean =>
  (!!shape.entry || shape.fields.size > 0) && canBeMissingOrNull(shape);
const isNonNullText = ({ mayBeNull, mayBeText }: Shape): boolean => mayBeText && !mayBeNull;
const hasFixedPositions = (shape: Shape): boolean => shape.hasFixedPositions;
const isListWithoutFixedPositions = ({ entry, hasFixedPositions }: Shape): boolean => !!entry && !hasFixedPositions;

/**
 * Lists the fields in the booking site's responses by name. Each name comes with the shapes of all fields that have it.
 */
function listResponseFields(): [name: string, uses: Shape[]][] {
  const fields = new Map<string, Shape[]>();
  const visitedShapes = new Set<Shape>();
  function visit(shape: Shape): void {
    if (visitedShapes.has(shape)) return;
    visitedShapes.add(shape);
    if (shape.entry) visit(shape.entry);
    for (const [name, field] of shape.fields) {
      fields.set(name, [...(fields.get(name) ?? []), field]);
      visit(field);
    }
  }
  for (const shape of readModelShapes().values()) visit(shape);
  return [...fields].sort(([one], [other]) => (one < other ? -1 : 1));
}

function write(fields: [name: string, uses: Shape[]][]): string {
  const list = (isMatch: (shape: Shape) => boolean): string =>
    fields.flatMap(([name, uses]) => (uses.some(isMatch) ? name : [])).join('\n');
  return `// Made of the records of the answers by "npm run fix"

/** Lists and records that may be nothing. */
export const emptyFields = \`${list(isOptionalListOrRecord)}\`;

/** Lists in which a place has a meaning: null is an entry like any other. */
export const fullLists = \`${list(hasFixedPositions)}\`;
`;
}

/** Writes the lists of field names that the application needs at run time to clean up the booking site's responses. */
export const writeResponseFields = (): void => writeFileSync(file, write(listResponseFields()));

/**
 * Checks that the generated file is up to date, and that fields with the same name have compatible types. The
 * application identifies a field by its name alone, wherever in a response it is.
 */
export function findResponseFieldFaults(): Fault[] {
  const fields = listResponseFields();
  const isCurrent = readFileSync(file, 'utf8') === write(fields);
  return [
    ...(isCurrent ? [] : [{ file, line: 1, text: 'Some record has changed: "npm run fix" brings this up to date' }]),
    ...fields.flatMap(([name, uses]) => [
      ...(uses.some(isOptionalListOrRecord) && uses.some(isNonNullText)
        ? [{ file, line: 1, text: `"${name}" is a list or record in one answer: a text of that name needs "| null"` }]
        : []),
      ...(uses.some(hasFixedPositions) && uses.some(isListWithoutFixedPositions)
        ? [{ file, line: 1, text: `Places of "${name}" have a meaning in one answer: entries need "| null" in all` }]
        : []),
    ]),
  ];
}
