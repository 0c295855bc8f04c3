/*
 * Provides jQuery methods that show a select's text and focus state on surrounding elements,
 * detect taps and collect form values. The event handlers are namespaced, so a repeated call
 * replaces its own handlers and leaves others alone.
 */
import jQuery from './jquery';

/** How long an element looks pressed after a tap, in milliseconds. */
const pressedDuration = 300;

export const gestureOperations = {
  selectmenu(this: JQuery, callback?: (value: unknown) => void): JQuery {
    return this.each((_index, element) => {
      const select = jQuery(element);
      // Returning undefined skips only this element; `each` continues with the next one.
      if (select.css('opacity') === '0' || document.getElementById(`${element.id}-wrapper`)) return;
      const showSelectedText = (): void => {
        jQuery(document.getElementById(`${element.id}-text`) ?? []).text(select.find('option:selected').text());
      };
      const createFocusHandler = (isFocused: boolean) => () => {
        select.parent().toggleClass('focused', isFocused).toggleClass('default', !isFocused);
      };
      select.off('.selectmenu').on({
        'change.selectmenu': () => {
          showSelectedText();
          select.trigger('blur');
          if (typeof callback === 'function') callback(select.val());
        },
        'keyup.selectmenu': showSelectedText,
        'focus.selectmenu': createFocusHandler(true),
        'blur.selectmenu': createFocusHandler(false),
      });
    });
  },

  tap(this: JQuery, handler: () => void): void {
    this.addClass('active')
      .off('.tap')
      .on('touchmove.tap', () => {
        // A moving finger is not a tap, so the `touchend` that follows must no longer reach the
        // handler.
        this.off('.tap').removeClass('active');
      })
      .on('touchend.tap', () => {
        this.off('.tap');
        handler();
        setTimeout(() => this.removeClass('active'), pressedDuration);
      });
  },

  serializeObject(this: JQuery): Record<string, string | string[]> {
    const fields: Record<string, string | string[]> = {};
    for (const { name, value } of this.serializeArray()) {
      // Repeated names collect their values in order: a=1, a=2, a=3 gives ['1', '2', '3'], while a
      // single value stays a string.
      fields[name] = Object.hasOwn(fields, name) ? [fields[name], value].flat() : value;
    }
    return fields;
  },
};
