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

/** Describes the values that a field or a list entry can have in a response of the booking site. */
export interface Shape {
  mayBeMissing: boolean;
  mayBeNull: boolean;
  mayBeText: boolean;
  /** The fields, if the value can be a record. Otherwise empty. */
  fields: Map<string, Shape>;
  /** The shape of the entries, if the value can be a list. */
  entry?: Shape;
  /** True for a list in which the position of an entry has a meaning. Null entries must not be removed from it. */
  hasFixedPositions: boolean;
  /** True if the site may send the only entry of a list without the list around it. */
  mayBeSingleEntry: boolean;
}

export const canBeMissingOrNull = ({ mayBeMissing, mayBeNull }: Shape): boolean => mayBeMissing || mayBeNull;

const records = join(root, 'src/modules/kormex/records');
const actions = join(records, 'actions/ServerActions.ts');
const tripPlanFile = join(records, 'tripPlan/SummaryJson.ts');

function createShapeReader(checker: Checker): (type: Type) => Shape {
  const shapesByTypeId = new Map<number, Shape>();
  return function readShape(type) {
    const knownShape = shapesByTypeId.get(type.id);
    if (knownShape) return knownShape;
    const isListType = (alternative: Type): boolean => checker.isArrayType(alternative) || alternative.isTupleType();
    const alternatives = (type.isUnionType() ? type.getTypes() : [type]).map(
      // Some types add fields to a list. JSON has no such lists, so only the list type matters.
      (alternative) => (alternative.isIntersectionType() && alternative.getTypes().find(isListType)) || alternative,
    );
    const hasFlag = (flag: TypeFlags): boolean => alternatives.some(({ flags }) => flags & flag);
    const listTypes = alternatives.filter(isListType);
    const recordTypes = alternatives.filter(
      (alternative) =>
        !listTypes.includes(alternative) && alternative.flags & (TypeFlags.Object | TypeFlags.Intersection),
    );
    const shape: Shape = {
      mayBeMissing: hasFlag(TypeFlags.Undefined),
      mayBeNull: hasFlag(TypeFlags.Null),
      mayBeText: hasFlag(TypeFlags.String),
      fields: new Map(),
      hasFixedPositions: listTypes.some((list) => list.isTupleType()),
      mayBeSingleEntry: listTypes.length > 0 && recordTypes.length > 0,
    };
    // Store the shape before its fields are read, because a record can contain records of its own type.
    shapesByTypeId.set(type.id, shape);
    for (const field of recordTypes.flatMap((record) => checker.getPropertiesOfType(record))) {
      const other = shape.fields.get(field.name);
      // If several of the record types have this field, prefer a type in which the field is always present.
      if (!other || canBeMissingOrNull(other)) shape.fields.set(field.name, readShape(checker.getTypeOfSymbol(field)));
    }
    for (const list of listTypes) [shape.entry] = checker.getTypeArguments(list as TypeReference).map(readShape);
    shape.hasFixedPositions ||= !!shape.entry && canBeMissingOrNull(shape.entry);
    return shape;
  };
}

/**
 * Reads the shapes of all responses from the application's types. The keys are the names of the server actions, and
 * "json" for the document of a trip plan.
 */
export function readModelShapes(): Map<string, Shape> {
  const api = new API({ cwd: root });
  try {
    const { options } = api.parseConfigFile('tsconfig.json');
    const { checker } = api.createProgram([actions, tripPlanFile], options).getProject();
    const readShape = createShapeReader(checker);
    const readExportedType = (file: string, name: string): Shape => {
      const exportedSymbols = checker.getExportsOfModule(checker.getSymbolOfSourceFile(file) as TypeSymbol);
      return readShape(
        checker.getDeclaredTypeOfSymbol(exportedSymbols.find((symbol) => symbol.name === name) as TypeSymbol),
      );
    };
    const rows = [...readExportedType(actions, 'ServerActions').fields];
    const models = rows.map(([name, { fields }]): [string, Shape] => [name, fields.get('model') as Shape]);
    return new Map([...models, ['json', readExportedType(tripPlanFile, 'SummaryJson')]]);
  } finally {
    api.close();
  }
}
