import { join } from 'node:path';
import {
  API,
  type Checker,
  type Type,
  TypeFlags,
  type TypeReference,
  type Symbol as TypeSymbol,
} from 'typescript/sync';
import { root } from './registry';

/** What may stand in one place of an answer. */
export interface Shape {
  mayBeMissing: boolean;
  mayBeNull: boolean;
  mayBeText: boolean;
  /** Of a record. */
  fields: Map<string, Shape>;
  /** Of a list. */
  entry?: Shape;
  /** A list in which a place has a meaning: null is an entry like any other, or never there. */
  isFull: boolean;
  /** A list's only entry may stand there without it. */
  mayStandAlone: boolean;
}

export const mayBeNothing = ({ mayBeMissing, mayBeNull }: Shape): boolean => mayBeMissing || mayBeNull;

const records = join(root, 'src/modules/kormex/records');
const actions = join(records, 'actions/ServerActions.ts');
const planDocument = join(records, 'tripPlan/SummaryJson.ts');

function createReader(checker: Checker): (type: Type) => Shape {
  const known = new Map<number, Shape>();
  return function readShape(type) {
    const earlier = known.get(type.id);
    if (earlier) return earlier;
    const isList = (choice: Type): boolean => checker.isArrayType(choice) || choice.isTupleType();
    const choices = (type.isUnionType() ? type.getTypes() : [type]).map(
      // JSON knows no list with fields of its own
      (choice) => (choice.isIntersectionType() && choice.getTypes().find(isList)) || choice,
    );
    const may = (flag: TypeFlags): boolean => choices.some(({ flags }) => flags & flag);
    const lists = choices.filter(isList);
    const records = choices.filter(
      (choice) => !lists.includes(choice) && choice.flags & (TypeFlags.Object | TypeFlags.Intersection),
    );
    const shape: Shape = {
      mayBeMissing: may(TypeFlags.Undefined),
      mayBeNull: may(TypeFlags.Null),
      mayBeText: may(TypeFlags.String),
      fields: new Map(),
      isFull: lists.some((list) => list.isTupleType()),
      mayStandAlone: lists.length > 0 && records.length > 0,
    };
    // A record may hold others of its own kind
    known.set(type.id, shape);
    for (const field of records.flatMap((record) => checker.getPropertiesOfType(record))) {
      const other = shape.fields.get(field.name);
      // What one of several kinds of records must have is always there
      if (!other || mayBeNothing(other)) shape.fields.set(field.name, readShape(checker.getTypeOfSymbol(field)));
    }
    for (const list of lists) [shape.entry] = checker.getTypeArguments(list as TypeReference).map(readShape);
    shape.isFull ||= !!shape.entry && mayBeNothing(shape.entry);
    return shape;
  };
}

/**
 * Reads from the application's own types what each action may answer, and under "json" what the document of a trip plan may
 * hold.
 */
export function readModelShapes(): Map<string, Shape> {
  const api = new API({ cwd: root });
  try {
    const { options } = api.parseConfigFile('tsconfig.json');
    const { checker } = api.createProgram([actions, planDocument], options).getProject();
    const readShape = createReader(checker);
    const readRecord = (file: string, name: string): Shape => {
      const exported = checker.getExportsOfModule(checker.getSymbolOfSourceFile(file) as TypeSymbol);
      return readShape(checker.getDeclaredTypeOfSymbol(exported.find((symbol) => symbol.name === name) as TypeSymbol));
    };
    const rows = [...readRecord(actions, 'ServerActions').fields];
    const models = rows.map(([name, { fields }]): [string, Shape] => [name, fields.get('model') as Shape]);
    return new Map([...models, ['json', readRecord(planDocument, 'SummaryJson')]]);
  } finally {
    api.close();
  }
}
