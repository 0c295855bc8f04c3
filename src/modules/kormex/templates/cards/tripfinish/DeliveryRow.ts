import type { FieldRow } from '#kormex/templates/lib/FieldRow';

/** A row of the delivery card, with what an information icon tells of it. */
export interface DeliveryRow extends FieldRow {
  help?: string[];
}
