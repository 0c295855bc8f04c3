/*
 * Defines the drawings of the frame icons and, for some of them, the attributes of their `svg`
 * element. Both objects go to `createIconMacros`, which looks up a drawing and its root under the
 * same key. Most drawings are finished markup, while the three message icons are functions that
 * take their fill colour from the macro's argument.
 */
import { createColourablePath, createPath, type Drawing, type Root, white } from './drawing';
import * as outlines from './outlines';

const opacities = [1, 0.92, 0.84, 0.76, 0.68, 0.62, 0.54, 0.46, 0.38, 0.3, 0.22, 0.14];
/**
 * Each of the 12 spokes is the same outline, turned a further 30 degrees anticlockwise around
 * (250, 250), the centre of the default view box. The spoke at index 3 is turned by -90 degrees
 * and has opacity 0.76, so the ring fades as it goes round.
 */
const spokes = opacities.map((opacity, hour) => {
  return `<g opacity="${opacity}"><path transform="rotate(${-30 * hour} 250 250)" d="${outlines.spoke}"/></g>`;
});

/**
 * The icons that are loaded with the first page. They are used on that page, in the header and the menu, and in
 * messages.
 */
export const frameIcons = {
  ico_inf: createPath(outlines.discInformation),
  ico_demo:
    createPath(outlines.targetOuter) +
    createPath(outlines.targetInner) +
    createPath(outlines.targetHand) +
    createPath(outlines.targetOuter, 'none') +
    createPath(outlines.targetInner, 'none'),
  ico_air: createPath(outlines.plane),
  ico_back: createPath(outlines.back),
  ico_baggage: createPath(outlines.suitcase),
  ico_car: createPath(outlines.car),
  ico_check: createPath(outlines.check),
  ico_delete: createPath(outlines.crossSquare),
  ico_hotel: createPath(outlines.house),
  ico_login: createPath(outlines.key),
  ico_logout: createPath(outlines.power),
  ico_menu: createPath(outlines.menu),
  ico_moreOptions: createPath(outlines.dotsRaised, white),
  ico_pax: createPath(outlines.person),
  ico_rail: createPath(outlines.train),
  ico_search: createPath(outlines.search),
  ico_settings: createPath(outlines.cog),
  ico_tag: createPath(outlines.barCode),
  ico_x: createPath(outlines.cross),
  ico_air_webfare: createPath(outlines.planeWeb),
  ico_warning: createPath(outlines.warning),
  loading: spokes.join(''),
  ico_mobile: createPath(outlines.phoneDownload),
  ico_contact_info: createPath(outlines.handset),
  ico_privacy: `${createPath(outlines.padlock)}${createPath(outlines.shackleInside, '#f7f7fa')}<circle cx="100" cy="100" r="80" stroke-width="12" style="fill:none"/>`,
  ico_error_message: createColourablePath(outlines.signError),
  ico_warning_message: createColourablePath(outlines.signWarning),
  ico_info_message: createColourablePath(outlines.signInformation),
} satisfies Record<string, Drawing>;

/**
 * An icon listed here ignores the named size in its SVG tag. Even an empty entry counts: it gives
 * a tag without width and height, and with the default view box.
 */
export const frameRoots: { [icon in keyof typeof frameIcons]?: Root } = {
  ico_back: {},
  ico_mobile: {},
  ico_contact_info: { width: '500px', height: '500px' },
  ico_privacy: { width: '200px', height: '200px', box: '200 200' },
  ico_error_message: { box: '24 24' },
  ico_warning_message: { box: '24 24' },
  ico_info_message: { box: '24 24' },
};
