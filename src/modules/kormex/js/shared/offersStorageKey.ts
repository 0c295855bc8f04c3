/**
 * The storage key for the search results in which each offer is a whole trip. The results are stored as the booking
 * site sent them, without the traveller's sorting and filters.
 */
export const offersStorageKey = 'ClassicSearchAvailabilityMaster';
