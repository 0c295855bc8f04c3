/** The cards of the profile that can have a security code. */
export const storedCards = ['CC_1', 'CC_2', 'CC_3'];
