import { type Drawing, type Root, shape, tinted, white } from './drawing';
import * as outlines from './outlines';

const opacities = [1, 0.92, 0.84, 0.76, 0.68, 0.62, 0.54, 0.46, 0.38, 0.3, 0.22, 0.14];
const spokes = opacities.map((opacity, hour) => {
  return `<g opacity="${opacity}"><path transform="rotate(${-30 * hour} 250 250)" d="${outlines.spoke}"/></g>`;
});

/**
 * The icons that are loaded with the first page. They are used on that page, in the header and the menu, and in
 * messages.
 */
export const frameIcons = {
  ico_inf: shape(outlines.discInformation),
  ico_demo:
    shape(outlines.targetOuter) +
    shape(outlines.targetInner) +
    shape(outlines.targetHand) +
    shape(outlines.targetOuter, 'none') +
    shape(outlines.targetInner, 'none'),
  ico_air: shape(outlines.plane),
  ico_back: shape(outlines.back),
  ico_baggage: shape(outlines.suitcase),
  ico_car: shape(outlines.car),
  ico_check: shape(outlines.check),
  ico_delete: shape(outlines.crossSquare),
  ico_hotel: shape(outlines.house),
  ico_login: shape(outlines.key),
  ico_logout: shape(outlines.power),
  ico_menu: shape(outlines.menu),
  ico_moreOptions: shape(outlines.dotsRaised, white),
  ico_pax: shape(outlines.person),
  ico_rail: shape(outlines.train),
  ico_search: shape(outlines.search),
  ico_settings: shape(outlines.cog),
  ico_tag: shape(outlines.barCode),
  ico_x: shape(outlines.cross),
  ico_air_webfare: shape(outlines.planeWeb),
  ico_warning: shape(outlines.warning),
  loading: spokes.join(''),
  ico_mobile: shape(outlines.phoneDownload),
  ico_contact_info: shape(outlines.handset),
  ico_privacy: `${shape(outlines.padlock)}${shape(outlines.shackleInside, '#f7f7fa')}<circle cx="100" cy="100" r="80" stroke-width="12" style="fill:none"/>`,
  ico_error_message: tinted(outlines.signError),
  ico_warning_message: tinted(outlines.signWarning),
  ico_info_message: tinted(outlines.signInformation),
} satisfies Record<string, Drawing>;

export const frameRoots: { [icon in keyof typeof frameIcons]?: Root } = {
  ico_back: {},
  ico_mobile: {},
  ico_contact_info: { width: '500px', height: '500px' },
  ico_privacy: { width: '200px', height: '200px', box: '200 200' },
  ico_error_message: { box: '24 24' },
  ico_warning_message: { box: '24 24' },
  ico_info_message: { box: '24 24' },
};
