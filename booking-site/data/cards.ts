export interface CardKind {
  name: string;
  /** The security code is asked for. */
  asksCode: boolean;
  /** The number that everybody tries it with. No other is known to the site. */
  testNumber: string;
}

/** Types of credit cards. */
export const cardKinds: Record<string, CardKind> = {
  VI: { name: 'Visa', asksCode: true, testNumber: '4111111111111111' },
  CA: { name: 'MasterCard', asksCode: true, testNumber: '5555555555554444' },
  AX: { name: 'American Express', asksCode: true, testNumber: '378282246310005' },
  DC: { name: 'Diners Club', asksCode: false, testNumber: '30569309025904' },
};
