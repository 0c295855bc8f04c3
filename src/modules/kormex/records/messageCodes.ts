/** The codes of the booking site's messages that mean something to the application. */

// Activation
export const activationCodeUnknown = '302';
export const activationCodeUsed = '213006400';
export const activationExpired = '117400';
/** A newer activation code locks the application. */
export const activationReplaced = '117300';
/** The site has said nothing of the traveller; the application's own message has this code, too. */
export const activationFailed = '214';

// Login
export const passwordWrong = '117200';
/** The stored credentials don't hold any more. */
export const loginRefused = ['117222', '117223'];
/** The device may no longer log in without a password. */
export const passwordNeeded = ['117230', '150060'];
export const travellerMissing = '004';
export const openElsewhere = '117201';
export const loginNeeded = '150058';
export const sessionEnded = ['3001', '101'];

// Search and trip plan
export const nothingFound = '4002';
/** Follows `nothingFound` when another search may help. */
export const searchAnew = '5694';
export const tooManyBags = '52003';
/** The plan can't be booked as it is. */
export const planRefused = '19595';

// Last steps of a booking
export const bookedWithoutApproval = ['66110', '66102'];
export const discountCardsRefused = '9205';
export const bagsNotIncluded = '7685';
/** Only a remark on the form: the booking can go on. */
export const formRemark = '2223';
/** The text under the keyboard can't be taken. */
export const typedTextRefused = '68108';

// Trips and approvals
export const listOutdated = '4649';
/** The decision counts, but there is something to say about it. */
export const decisionRemark = '15524';
export const decisionFailed = '4622';
/** Below `decisionFailed`: the decision has been taken all the same. */
export const decisionTaken = '79';

/** Remarks on an answer that counts all the same. */
export const otherRemarks = ['119701', '2222', '131270', '8505'];
