/** Where the device keeps the offers of the combined list as the site gave them, while the list sorts and filters its own. */
export const storedOffers = 'ClassicSearchAvailabilityMaster';
