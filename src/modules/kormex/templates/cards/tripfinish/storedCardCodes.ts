/** The codes of the stored credit cards for which the form may ask for a security code. */
export const storedCardCodes = ['CC_1', 'CC_2', 'CC_3'];
