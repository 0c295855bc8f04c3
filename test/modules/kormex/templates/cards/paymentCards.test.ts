/*
 * Checks the cards on which a traveller selects how to pay: a general one, and one for the
 * low-cost flights of a trip that mixes both kinds. A helper renders a card from a partial model
 * and returns the data that it shares with the card, so the tests can compare the fields of the
 * page with the selection that the card has stored. Rendering again with the same data shows what
 * survives when the traveller leaves the card and returns.
 */
import { expect, test } from 'vitest';
import type { CheckOutData } from '#kormex/records/booking/CheckOutData';
import type { TripFinishCardData } from '#kormex/records/booking/TripFinishCardData';
import type { TripFinishModel } from '#kormex/records/booking/TripFinishModel';
import type { ProfileAddress } from '#kormex/records/tripPlan/SummaryTraveller';
import { createTestScreen } from '#test/modules/kormex/screen';
import { texts } from '#test/modules/kormex/texts';

const screen = createTestScreen();
const { enter } = screen;

const none = { isAir: false, isLowCost: false, isRail: false, isHotel: false };
const air = { ...none, isAir: true };
const lowCost = { ...none, isLowCost: true };
const mixed = { ...none, isAir: true, isLowCost: true };

type Step = 'air' | 'rail';
interface RenderedCard extends TripFinishCardData<Step> {
  /** Renders the card again, as the page does when the traveller returns from another card. */
  renderAgain(): Promise<unknown>;
}

async function renderCard(
  model: Partial<TripFinishModel>,
  { type = 'air', card = 'MOPCard' }: { type?: Step; card?: 'MOPCard' | 'WebfareMOPCard' } = {},
): Promise<RenderedCard> {
  const data: TripFinishCardData<Step> = {
    type,
    dataModel: { tripType: air, ...model },
    label: texts.tripFinish.label,
    checkOutData: { frequentFlyerData: [], arrayToSave: {} },
    config: { cardTitle: 'Method of payment', cardCollapsed: false },
  };
  const renderAgain = (): Promise<unknown> => {
    // Removes the old card first, since two copies would repeat their ids, and the fields are
    // found by id.
    document.body.replaceChildren();
    // The copy is shallow: the card gets a new outer object each time, but the selections in
    // checkOutData and dataModel are shared and live on.
    return screen.showCard(`modules.kormex.templates.cards.tripfinish.${card}`, { ...data });
  };
  await renderAgain();
  return { ...data, renderAgain };
}

const getFieldValue = (id: string): unknown => jQuery(`#${id}`).val();

const cards = [
  { code: 'CC_1', name: 'Company <card>' },
  { code: 'CC_2', name: null },
];
const allPaymentMethods = { as_per_agreement_mop: true, call_me: true, invoicing_corp: true, cc: true, userCC: cards };
const names = [
  'As per agreement',
  'Call me',
  'Invoice the corporation',
  'Company <card>',
  'Credit card 2',
  'Other Credit Card',
];

test('preselects the payment method of the booking site until the traveller selects another one', async () => {
  const renderedCard = await renderCard({ ...allPaymentMethods, selected_air_mop: 'CC_1' });
  expect(screen.read('#airMOPSelect option')).toEqual(names);
  // The card moves the default from the model to the selection and leaves null behind, so that
  // rendering it again cannot replace what the traveller has chosen since.
  expect([
    getFieldValue('airMOPSelect'),
    renderedCard.checkOutData.airMOP,
    renderedCard.dataModel.selected_air_mop,
  ]).toEqual(['CC_1', 'CC_1', null]);
  enter('#airMOPSelect', 'INV');
  await renderedCard.renderAgain();
  expect([getFieldValue('airMOPSelect'), renderedCard.checkOutData.airMOP]).toEqual(['INV', 'INV']);
});

// A default counts even when it is the only method known, but one that is not offered gives way to
// the first in the list, so CC_3 becomes ACC. A read-only list holds nothing but its default.
test.each<[string, Partial<TripFinishModel>, string[], string | undefined]>([
  ['read-only', { ...allPaymentMethods, selected_air_mop: 'CC_1', readonly_air_mop: true }, ['Company <card>'], 'CC_1'],
  ['without a default', allPaymentMethods, ['Please select', ...names], undefined],
  ['whose default is not offered', { ...allPaymentMethods, selected_air_mop: 'CC_3' }, names, 'ACC'],
  ['with nothing but a default', { selected_air_mop: 'CC_1' }, ['Credit card 1'], 'CC_1'],
  ['without cards', { cc: true, call_me: true }, ['Please select', 'Call me', 'Other Credit Card'], undefined],
  ['for a ticketless flight', { ...allPaymentMethods, selected_air_mop: 'CC_1', TLATicketless: true }, names, 'CC_1'],
])('shows the payment methods and the preselected one (list %s)', async (_case, model, shown, chosen) => {
  const { checkOutData } = await renderCard(model);
  expect(screen.read('#airMOPSelect option')).toEqual(shown);
  expect([checkOutData.airMOP, getFieldValue('airMOPSelect') ?? undefined]).toEqual([chosen, chosen]);
  expect(document.querySelector<HTMLSelectElement>('#airMOPSelect')?.disabled).toBe(!!model.readonly_air_mop);
});

// Payment is locked only if three things meet: a booked trip is changed, the site forbids another
// payment with false, and a method is preselected. An undefined permission does not lock.
test.each<[isChange: boolean, canChange: boolean | undefined, chosen: string | null, isLocked: boolean]>([
  [true, false, 'R1', true],
  [true, undefined, 'R1', false],
  [true, true, 'R1', false],
  [false, false, 'R1', false],
  [true, false, null, false],
])('change of a booked trip: %s, other payment allowed: %s, preselected: %s, payment locked: %s', async (...row) => {
  const [isChange, canChange, selected_rail_mop, isLocked] = row;
  screen.wrapper.setSummaryToPnr(isChange);
  screen.wrapper.getSiteParameters = () => ({ SITE_ALLOW_MOP_MODIF: canChange }) as never;
  const rail_mop = ['R1', 'R2'].map((code) => ({ code, name: code }));
  await renderCard({ rail_mop, selected_rail_mop, tripType: { ...none, isRail: true } }, { type: 'rail' });
  const isFixed = (): boolean => !!document.querySelector<HTMLSelectElement>('#railMOPSelect')?.disabled;
  expect(isFixed()).toBe(isLocked);
  // Even the locked row must be free again once another method has been entered.
  enter('#railMOPSelect', 'R2');
  expect(isFixed()).toBe(false);
});

/**
 * Only the first address is offered below; the second lacks an address line, and the third has an
 * id of another kind and no type.
 */
const addresses: ProfileAddress[] = [
  {
    ADDRESS_ID: 'USER_1',
    TYPE: 'Z',
    NAME: 'Anna Whitfield',
    FIRST_ADDRESS_LINE: '12 Quay <1>',
    ZIP_CODE: null,
    CITY: 'Leeds',
    COUNTRY: 'GB',
  },
  { ADDRESS_ID: 'USER_2', TYPE: 'P', CITY: 'Leeds', COUNTRY: 'GB' },
  { ADDRESS_ID: 'INV_1', FIRST_ADDRESS_LINE: '1 Main St', CITY: 'Leeds', COUNTRY: 'GB' },
];
function mockProfileAddresses(list: ProfileAddress[] | null): void {
  screen.wrapper.getSummaryData = () =>
    ({ json: { TRAVELLER_INFORMATION: [{ LIST_ADDRESS_INFORMATION: list }] } }) as never;
}
/**
 * The height is 0 if the element or a parent is hidden, and an absent element gives false too.
 */
const isShown = (id: string): boolean => !!document.getElementById(id)?.offsetHeight;
const listCC = [
  { code: 'VI', description: 'Visa', cvv_supported: true },
  { code: 'AX', description: 'American Express', cvv_supported: false },
];

test('another card can be billed to an address from the profile or to a typed address', async () => {
  mockProfileAddresses(addresses);
  const renderedCard = await renderCard({ ...allPaymentMethods, listCC });
  // AIR_1 is the value of Other Credit Card in this field, and that of the other address in the
  // field for the address type.
  enter('#airMOPSelect', 'AIR_1');
  expect(screen.read('#addressType option')).toEqual(['Use address 1', 'Define other address']);
  expect([isShown('billing-address-form'), getFieldValue('addressSt1'), getFieldValue('addressZip')]).toEqual([
    false,
    '12 Quay <1>',
    '',
  ]);
  expect(screen.read('#CCExpYear option')).toHaveLength(20);
  enter('#addressType', 'AIR_1');
  expect([isShown('billing-address-form'), getFieldValue('addressSt1')]).toEqual([true, '12 Quay <1>']);

  // The page stores the form like this when the traveller leaves the step.
  const typed = {
    CCType: 'AX',
    CCNumber: '371449635398431',
    CCExpMonth: '09',
    CCExpYear: String(new Date().getFullYear() + 3),
    CCName: 'A',
    addressType: 'AIR_1',
    addressSt1: '5 Elm',
  };
  // The expiry year is counted from the current one, so that it is still on offer whenever the
  // test runs.
  renderedCard.checkOutData.otherCreditCard = typed;
  await renderedCard.renderAgain();
  const kept = jQuery('#airFormCCAndBillingAddr').serializeObject();
  // What the traveller typed comes back, and fields left out stay empty instead of being filled
  // from the profile.
  expect(kept).toEqual({
    ...typed,
    addressName: '',
    addressCompanyName: '',
    addressSt2: '',
    addressZip: '',
    addressCity: '',
    addressState: '',
    addressCountry: '',
  });
  expect(isShown('billing-address-form')).toBe(true);

  mockProfileAddresses(null);
  delete renderedCard.checkOutData.otherCreditCard;
  await renderedCard.renderAgain();
  expect([screen.read('#addressType option'), isShown('billing-address-form')]).toEqual([
    ['Define other address'],
    true,
  ]);
});

test('preselects the first card for low-cost flights, and asks for its security code', async () => {
  const webfareCC = [
    { code: 'CC_1', CVVSupported: true },
    { code: 'CC_2', name: 'Second', CVVSupported: false },
    { code: 'CC_3', name: 'Third', CVVSupported: true },
  ];
  const renderedCard = await renderCard({
    tripType: lowCost,
    webfareCC,
    webFareListCC: listCC,
    listCC,
    readonly_webfare_mop: false,
  });
  const { checkOutData } = renderedCard;
  expect(screen.read('#webfareMOPSelect option')).toEqual(['Credit card 1', 'Second', 'Third', 'Other Credit Card']);
  expect([checkOutData.webfareMOP, isShown('CCSecurityCode')]).toEqual(['CC_1', true]);
  enter('#CCSecurityCode', '737');
  // The card only reports the code and leaves it to others to store it, which the test does by
  // hand in the next line.
  expect(screen.events.at(-1)).toEqual({ name: 'tripFinish.saveData', keyData: ['CCDigitCode', '737'] });
  checkOutData.CCDigitCode = '737';
  // The code belongs to one card: on the way from CC_1 through CC_2 to CC_3, both the field and
  // the stored digits are cleared.
  enter('#webfareMOPSelect', 'CC_2');
  expect(isShown('CCSecurityCode')).toBe(false);
  enter('#webfareMOPSelect', 'CC_3');
  expect([isShown('CCSecurityCode'), getFieldValue('CCSecurityCode'), checkOutData.CCDigitCode]).toEqual([
    true,
    '',
    undefined,
  ]);

  enter('#webfareMOPSelect', 'AIR_1');
  // The field keeps AIR_1, while the selection stores LCC_1 for the same choice.
  expect([checkOutData.webfareMOP, getFieldValue('webfareMOPSelect'), isShown('cvvWebFareSection')]).toEqual([
    'LCC_1',
    'AIR_1',
    true,
  ]);
  enter('#CCSecurityCode', '737');
  enter('#wf_CCType', 'AX');
  expect(isShown('cvvWebFareSection')).toBe(false);
  const readForm = (): object => jQuery('#webfareFormCCAndBillingAddr').serializeObject();
  expect(readForm()).not.toHaveProperty('CCSecurityCode');
  checkOutData.otherCreditCardWeb = { CCType: 'AX' } as CheckOutData['otherCreditCardWeb'];
  await renderedCard.renderAgain();
  expect([getFieldValue('wf_CCType'), isShown('cvvWebFareSection')]).toEqual(['AX', false]);
  // The hidden field can still take a value, but it stays out of the form until a type that
  // supports the code, VI, is selected; then 737 is included without being entered again.
  enter('#CCSecurityCode', '737');
  expect(readForm()).not.toHaveProperty('CCSecurityCode');
  enter('#wf_CCType', 'VI');
  expect(readForm()).toHaveProperty('CCSecurityCode', '737');
});

// The last two values tell whether the list is disabled and whether the code is asked for. The
// single account method is fixed and asks for no code, even though the model wants that section.
// For ticketless flights the GHOST_1 card is left out.
test.each<[string, Partial<TripFinishModel>, string[], boolean, boolean]>([
  [
    'the airline accepts only one payment method',
    { webfareCC: [{ code: 'ACCPAY', name: 'Account' }], displayCVVSection: true },
    ['Account'],
    true,
    false,
  ],
  ['the form asks for the security code', { userCC: cards, displayCVVSection: true }, names.slice(3, 5), false, true],
  [
    'the site has selected a card',
    { userCC: cards, selected_webfare_mop: 'CC_2', readonly_webfare_mop: true },
    ['Credit card 2'],
    true,
    false,
  ],
  [
    'the flights are ticketless',
    { TLATicketless: true, userCC: [{ code: 'GHOST_1' }, ...cards] },
    names.slice(3, 5),
    false,
    false,
  ],
])('shows the cards for low-cost flights when %s', async (_case, model, shown, isFixed, hasCode) => {
  await renderCard({ tripType: lowCost, ...model });
  expect(screen.read('#webfareMOPSelect option')).toEqual(shown);
  expect(document.querySelector<HTMLSelectElement>('#webfareMOPSelect')?.disabled).toBe(isFixed);
  expect(isShown('CCSecurityCode')).toBe(hasCode);
});

test('a trip with both kinds of flights has two payment cards with separate forms', async () => {
  mockProfileAddresses(addresses);
  const model = { ...allPaymentMethods, tripType: mixed, listCC, webFareListCC: listCC, readonly_webfare_mop: false };
  const renderedCard = await renderCard(model);
  expect(isShown('webfareMOPSelect')).toBe(false);
  enter('#airMOPSelect', 'AIR_1');
  // Rendered without clearing the page, unlike renderAgain, so that both cards and their forms are
  // there together.
  await screen.showCard('modules.kormex.templates.cards.tripfinish.WebfareMOPCard', { ...renderedCard });
  enter('#webfareMOPSelect', 'AIR_1');
  enter('#webf_addressType', 'AIR_1');
  // The typed address was chosen only in the web form, so the address form of the other card must
  // stay closed.
  expect([isShown('billing-address-formWeb'), isShown('billing-address-form')]).toEqual([true, false]);
  const ids = [...document.querySelectorAll('form [id]')].map(({ id }) => id);
  // Keeps each id that has already occurred at an earlier position. A repeated id would make a
  // field of one card answer for the other.
  expect(ids.filter((id, position) => ids.indexOf(id) !== position)).toEqual([]);
});
