export interface CardKind {
  name: string;
  /** Whether the traveller has to enter the card's security code. */
  needsSecurityCode: boolean;
  /** The well-known test number for cards of this type. The site contains no other card numbers. */
  testNumber: string;
}

export const cardKinds: Record<string, CardKind> = {
  VI: { name: 'Visa', needsSecurityCode: true, testNumber: '4111111111111111' },
  CA: { name: 'MasterCard', needsSecurityCode: true, testNumber: '5555555555554444' },
  AX: { name: 'American Express', needsSecurityCode: true, testNumber: '378282246310005' },
  DC: { name: 'Diners Club', needsSecurityCode: false, testNumber: '30569309025904' },
};
