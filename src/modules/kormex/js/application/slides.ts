import type { AnyFunction } from '#types/definitions';
import { defineMembers } from '#vanto/global/defineMembers';
import { attempt } from '../shared/attempt';
import type { Application } from './Application';

/**
 * Calls `animate` for each element if animations are enabled. `isEven` refers to the element's index, which starts at
 * 0. So `isEven` is true for the first element.
 */
function forEach(elements: JQuery, animate: (element: JQuery, isEven: boolean) => void): void {
  if (kormex.animationRequired) elements.each((index, element) => animate(jQuery(element), index % 2 === 0));
}

function slide(element: JQuery, startClass: string): void {
  element.addClass(startClass);
  setTimeout(() => element.addClass('transitIn'), 200);
  setTimeout(() => element.removeClass([startClass, 'transitIn']), 1000);
}

/** Makes parts of a page slide in, if the deployment has enabled animations. */
export const slides = defineMembers<Application>()({
  animateCards(): void {
    forEach(jQuery('.card'), (card, isEven) => {
      const startClass = isEven ? 'beforeAnimate' : 'beforeReverseAnimate';
      card.addClass(startClass);
      setTimeout(() => card.removeClass(startClass).addClass('transitIn'), 200);
    });
  },

  animateTripCards(): void {
    const cards = jQuery('.card');
    forEach(cards.length > 0 ? cards : jQuery('dl'), (card, isEven) => {
      const startClass = isEven ? 'beforeHorizontalTopAnimate' : 'beforeHorizontalBottomAnimate';
      const endClass = isEven ? 'transitTop' : 'transitBottom';
      card.addClass(startClass);
      setTimeout(() => card.removeClass(startClass).addClass(endClass), 200);
      setTimeout(() => card.removeClass(endClass), 2000);
    });
  },

  slideInputs(): void {
    forEach(jQuery('.OnerowInput'), (row, isEven) => slide(row, isEven ? 'beforeReverseAnimate' : 'beforeAnimate'));
  },

  slideScreenLeft(element: Element): void {
    forEach(jQuery(element) as JQuery, (screen) => slide(screen, 'beforeAnimate'));
  },

  slideScreenRight(element: Element): void {
    forEach(jQuery(element) as JQuery, (screen) => slide(screen, 'beforeReverseAnimate'));
  },

  /** Creates a global function that calls the handler. Returns the function's name, so that markup can refer to it. */
  registerHandler(handler: AnyFunction, scope: object, ...extraArgs: unknown[]): string {
    const name = `handler${Date.now()}${Math.ceil(Math.random() * 100)}`;
    const call = (...args: unknown[]): boolean => {
      attempt('AppCtrl', `registerHandler::${name}`, () => handler.apply(scope, [...args, ...extraArgs]));
      return false;
    };
    Object.assign(globalThis, { [name]: call });
    return name;
  },
});
