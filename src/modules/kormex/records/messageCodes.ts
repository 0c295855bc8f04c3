/** The codes of messages that the application handles in a special way, and those of its own messages. */

// Activation
export const activationCodeUnknown = '302';
export const activationCodeUsed = '213006400';
export const activationExpired = '117400';
/** The application is locked because a newer activation code has been requested. */
export const activationReplaced = '117300';
/**
 * An activation or login has failed for an unknown reason. The application also uses this code for its own message when
 * the response to an activation or login is incomplete.
 */
export const activationFailed = '214';

// Login
export const passwordWrong = '117200';
/** The stored credentials are no longer valid. */
export const loginRefused = ['117222', '117223'];
/** The device may no longer log in without a password. */
export const passwordNeeded = ['117230', '150060'];
export const travellerMissing = '004';
export const sessionOpenElsewhere = '117201';
export const loginNeeded = '150058';
export const sessionEnded = ['3001', '101'];

// Search and trip plan
export const nothingFound = '4002';
/** The booking site suggests a new search. It may send this message together with `nothingFound`. */
export const newSearchSuggested = '5694';
export const tooManyBags = '52003';
/** The application's own message if the response to a selected hotel contains no trip plan with a hotel. */
export const hotelNotAdded = '0000';
/** The trip plan can't be booked in its current state. */
export const planRefused = '19595';

// Checkout steps
export const bookedWithoutApproval = ['66110', '66102'];
export const discountCardsRefused = '9205';
export const bagsNotIncluded = '7685';
/** A remark about the checkout form. The booking can continue, even if the site sends the remark as an error. */
export const formRemark = '2223';
/**
 * The site rejects the text that the traveller has typed. The on-screen keyboard is hidden when this message is shown.
 */
export const typedTextRefused = '68108';

// Trips and approvals
export const listOutdated = '4649';
/** The approver's decision is valid, but the site has a remark about it. */
export const decisionRemark = '15524';
export const decisionFailed = '4622';
/**
 * The first sub-message of `decisionFailed` has this code if the approver's decision was recorded despite the error.
 */
export const decisionRecorded = '79';

// The application's own messages
export const ownMessage = 'xxx';
export const sessionTimedOut = 'sessionTout';
export const tripMailed = 'tripMailed';
export const tripCancelled = 'tripCancel';

/** The site sends these messages as errors, but the rest of its response can still be used. */
export const harmlessErrors = ['119701', '2222', '131270', '8505'];
