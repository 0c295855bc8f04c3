/** Pictures for providers without a logo. */
export const defaultLogos: Record<string, string> = {
  HOTEL: 'icons/default_hotelIcon.png',
  CAR: 'icons/default_car_icon.png',
  RAIL: 'icons/rail_default_logo.png',
};

/** Address of a packaged image. It counts from the start page, which lies at the top of the package. */
export const findImage = (path: string): string => `modules/kormex/img/${path}`;
