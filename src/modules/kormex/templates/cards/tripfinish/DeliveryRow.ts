import type { FieldRow } from '#kormex/templates/lib/FieldRow';

/** A row of the form for ticket delivery. If `help` is set, the row has an information icon that shows this text. */
export interface DeliveryRow extends FieldRow {
  help?: string[];
}
