/** The default images for providers without a logo. */
export const defaultLogos: Record<string, string> = {
  HOTEL: 'icons/default_hotelIcon.png',
  CAR: 'icons/default_car_icon.png',
  RAIL: 'icons/rail_default_logo.png',
};

/** Returns the URL of an image in the application package, relative to the start page. */
export const getImageUrl = (path: string): string => `modules/kormex/img/${path}`;
