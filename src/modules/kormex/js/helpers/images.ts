/** Pictures for providers without a logo. */
export const defaultLogos: Record<string, string> = {
  HOTEL: 'icons/default_hotelIcon.png',
  CAR: 'icons/default_car_icon.png',
  RAIL: 'icons/rail_default_logo.png',
};

/** Address of a packaged image. */
export const findImage = (path: string): string =>
  `${location.protocol.includes('file') ? '' : '../../../'}modules/kormex/img/${path}`;
