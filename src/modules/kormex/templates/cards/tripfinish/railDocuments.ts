/*
 * Builds form rows from the booking data and the rail form's current values: first the choice of
 * document, then, for types CC and FF, the card and its details. The selection isn't kept here:
 * each lookup reads `getRailForm()` and the data model again, and falls back to defaults where the
 * form has no value. The row builders, the expiry date and `selectRailCard` share these lookups,
 * so they agree on the current document and card.
 */
import { parseLocalDate } from '#kormex/js/dates/parseLocalDate';
import type { RailIdentification } from '#kormex/records/booking/DeliveryInput';
import type { RailDocument } from '#kormex/records/booking/RailOffer';
import { type FormField, required } from '#kormex/templates/lib/FieldRow';
import { defineMembers } from '#vanto/global/defineMembers';
import type { DeliveryRow } from './DeliveryRow';

interface ModCardScript extends modules.kormex.templates.cards.tripfinish.MODCardScript {}

/** The type of a card: a credit card ("CC") or a frequent-traveller card ("FF"). */
type CardKind = Exclude<RailIdentification, '00'>;

const isCardKind = (code: string): code is CardKind => code === 'CC' || code === 'FF';

/** The code of the option to enter a card that isn't in the profile. */
const newCardCode = 'a';

/** The fields for the document that identifies the traveller at a ticket machine. */
export const railDocuments = defineMembers<ModCardScript>()({
  createMachineDocumentRows(): DeliveryRow[] {
    const { dataModel, label } = this.data;
    const selectedDocument = this._findMachineDocument();
    if (!selectedDocument) return [];
    // The read-only flag applies only while the default document is the selected one; with another
    // document selected, the field stays editable.
    const documentField: FormField = {
      id: 'FormIdentifier',
      value: selectedDocument.docCode,
      options: this.createDocumentOptions(dataModel.SNCFRTICFoidList ?? []),
      checks: required,
      isFixed:
        selectedDocument.docCode === dataModel.default_delivery_document &&
        dataModel.default_delivery_document_read_only,
      onChange: this.setRailModDetail,
      argument: 'FormIdentifier',
    };
    const row = { label: label.FormOfIdentification, fields: [documentField] };
    return isCardKind(selectedDocument.docCode) ? [row, ...this._createRailCardRows(selectedDocument.docCode)] : [row];
  },
  _findMachineDocument(): RailDocument | undefined {
    const { default_delivery_document, SNCFRTICFoidList } = this.data.dataModel;
    const findDocument = (code?: string | null): RailDocument | undefined =>
      SNCFRTICFoidList?.find(({ docCode }) => docCode === code);
    // A code that isn't in the list counts as no choice. With the list CC, FF, the default FF and
    // no form value, the result is FF; without a default it is CC. An empty or missing list gives
    // undefined, and then no rows are created.
    return (
      findDocument(this.getRailForm().formIdentifierSelected) ??
      findDocument(default_delivery_document) ??
      SNCFRTICFoidList?.[0]
    );
  },

  /**
   * Returns the cards of the given type from the profile, followed by the option to enter a new card. The list of
   * frequent-traveller cards is empty if the booking site has sent none.
   */
  _getRailCards(kind: CardKind): RailDocument[] {
    const { dataModel, label } = this.data;
    const createNewCardOption = (docName: string): RailDocument => ({
      docCode: newCardCode,
      docId: 'New',
      docName,
      docNumber: '',
    });
    const { FF_1, NEW } = label.freqFlyerCards;
    if (kind === 'CC') {
      return [
        ...(dataModel.RTICMODValueList ?? []).filter(({ docNumber }) => docNumber),
        createNewCardOption(label.newCard),
      ];
    }
    if (isEmpty(dataModel.FFNList)) return [];
    const cards = (dataModel.FFNList ?? []).filter(({ docCode }) => docCode === 'SNCF');
    // Copies each card, so that the shared label doesn't overwrite the names in the data model.
    return [...cards.map((card) => ({ ...card, docName: FF_1 })), createNewCardOption(NEW)];
  },
  _findSelectedRailCard(kind: CardKind): RailDocument | undefined {
    const { default_delivery_document } = this.data.dataModel;
    // The document's `docId` is compared with the cards' `docCode`: a CC document with the `docId`
    // "CC_2" preselects the card "CC_2". A selection in the form takes precedence.
    const presetCode = default_delivery_document === kind ? this._findMachineDocument()?.docId : null;
    const selectedCode = this.getRailForm()[`railModValueSelected${kind}`] ?? presetCode;
    return this._getRailCards(kind).find(({ docCode }) => docCode === selectedCode);
  },

  _createRailCardRows(kind: CardKind): DeliveryRow[] {
    const { idReference, cardInfo, expDate } = this.data.label;
    const cards = this._getRailCards(kind);
    const card = this._findSelectedRailCard(kind);
    const cardField: FormField = {
      id: 'Identification Name',
      value: card?.docCode,
      prompt: this.moduleRes.res.engagementCode.label.emptyOption,
      options: this.createDocumentOptions(cards),
      checks: required,
      onChange: this.setRailModDetail,
      argument: 'Identification Name',
    };
    const rows: DeliveryRow[] = cards.length > 0 ? [{ label: idReference, fields: [cardField] }] : [];
    // Without a selected card, the details wait until one is chosen. If there are no cards to
    // choose from, the number is asked for directly.
    if (!card && cards.length > 0) return rows;
    const referenceKey = `railModValueDocSelected${kind}` as const;
    // A number in the form wins over the card's own. The document's number is used only if no card
    // is selected, not if the card lacks one.
    const referenceField: FormField = {
      id: `${kind}Identification Document Reference`,
      title: idReference,
      placeholder: card ? idReference : undefined,
      value: this.getRailForm()[referenceKey] ?? (card ?? this._findMachineDocument())?.docNumber,
      ...(kind === 'CC' ? { inputMode: 'numeric', autocomplete: 'cc-number' } : { capitals: 'characters' }),
      checks: required,
      isFixed: card?.readOnly,
      onChange: this.setDetail,
      argument: referenceKey,
    };
    rows.push({ label: card ? undefined : idReference, fields: [referenceField], help: [cardInfo] });
    // A stored credit card needs no date row, so "CC_1" gives two rows and the new card "a" gives
    // three.
    return kind === 'FF' || card?.docCode === newCardCode
      ? [...rows, this.createDateRow(kind, expDate, card?.readOnly)]
      : rows;
  },
  /** Returns the expiry date of the selected card, or today's date if no expiry date is known. */
  getCardExpiryDate(kind: CardKind): Date {
    // A selected card without an expiry date doesn't fall back to the document's date.
    const card = this._findSelectedRailCard(kind) ?? this._findMachineDocument();
    return parseLocalDate(card?.expiryDate) ?? new Date();
  },

  selectRailCard(code?: string): void {
    const kind = this._findMachineDocument()?.docCode;
    if (!kind || !isCardKind(kind)) return;
    // The number must be cleared along with the change of card, because it would otherwise hide
    // the new card's number. The values of the other card type are left out of the change.
    this.changeRailForm({
      [`railModValueSelected${kind}`]: code,
      [`railModValueDocSelected${kind}`]: undefined,
      [`expiry${kind}`]: undefined,
    });
  },
});
