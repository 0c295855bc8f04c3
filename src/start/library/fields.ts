import type { ServerMessage } from '#kormex/records/ServerMessage';
import jQuery from './jquery';
import { substitute } from './texts';
import { validators } from './validators';

const readListAttribute = (field: JQuery, attribute: string): string[] => field.attr(attribute)?.split('|') ?? [];
const getFieldBlock = (field: JQuery): JQuery => field.parent().parent();
const findTooltips = (field: JQuery, kind: string): JQuery =>
  jQuery(`[id^="${jQuery.escapeSelector(`${field.attr('id')}_${kind}_`)}"]`);

/**
 * Returns the error message for a code. If there is none, the message consists of the code. The message about phone
 * numbers is one of the screen texts.
 */
function getErrorMessage(code: string): ServerMessage {
  const { appCtrl } = kormex;
  if (code !== 'PhValidationErrorMessage')
    return appCtrl.errors.getData()[code] ?? { code, localizedMessage: `(${code})` };
  return { code, localizedMessage: appCtrl.getCtrl().getResourceSet().res.tripFinish.label.validPhoneFormat };
}

/**
 * jQuery methods that validate form fields and show the results. If one of them throws an error, the caller gets
 * undefined instead (see `suppressErrors` in `application.ts`).
 */
export const fieldOperations = {
  validate(this: JQuery, errors: ServerMessage[], keepMarks?: boolean): number | undefined {
    this.removeError();
    if (!this.is('input, select, :visible') || !this.attr('validators')) return -1;
    // Don't trim the value of a select element. It is a code from the booking site and may contain spaces.
    if (!this.is('select')) this.val(String(this.val() ?? '').trim());
    const value = this.is(':checkbox') ? this.prop('checked') : (this.val() ?? '');

    const items = readListAttribute(this, 'validators').map((item) => item.split(':'));
    const position = items.findIndex(([name, ...parameters]) => !validators[name](value, ...parameters));
    if (position < 0) return position;

    const codes = readListAttribute(this, 'errorNumbers');
    const code = codes[position] ?? codes[0];
    if (!code) return;
    const error = getErrorMessage(code);
    this.addError(code, substitute(error.localizedMessage, items[position].slice(1)), keepMarks);
    errors.push(error);
    return position;
  },

  check(this: JQuery, errors: ServerMessage[], keepMarks?: boolean): boolean {
    // Remove the focus from the current field first, so that handlers waiting for the end of the input run before the
    // check.
    document.querySelector<HTMLElement>(':is(input, select, textarea):focus')?.blur();
    const results = this.find('[validators]')
      .get()
      .map((field) => jQuery(field).validate(errors, keepMarks));
    this.find('.tooltip-error')[0]?.scrollIntoView({ block: 'nearest' });
    return results.every((position) => position !== undefined && position < 0);
  },

  addError(this: JQuery, code: string | number, message: string, keepMark?: boolean): JQuery | undefined {
    return this.addValidation('error', code, message, keepMark);
  },

  addWarning(this: JQuery, code: string | number, message: string, keepMark?: boolean): JQuery | undefined {
    return this.addValidation('warning', code, message, keepMark);
  },

  addValidation(this: JQuery, name: string, code: string | number, message: string, keepMark?: boolean): JQuery {
    const kind = name.toLowerCase() === 'error' ? 'error' : 'warning';
    const block = getFieldBlock(this).addClass(kind);
    const id = `${this.attr('id')}_${kind}_${code}`;
    const existingTooltip = document.getElementById(id);
    if (existingTooltip) return jQuery(existingTooltip);

    const tooltip = jQuery('<div>', { id, class: `tooltip-${kind}`, 'data-announce': '' });
    this.attr({ 'aria-describedby': id, 'aria-invalid': kind === 'error' ? 'true' : null });
    tooltip.append(jQuery('<em>', { class: 'arrow' }), jQuery('<div>').text(message)).insertAfter(block);
    if (!keepMark) {
      this.one('blur', () => {
        tooltip.remove();
        block.removeClass(kind);
        this.removeAttr('aria-invalid');
      });
    }
    return tooltip;
  },

  removeError(this: JQuery): void {
    getFieldBlock(this.removeAttr('aria-invalid')).removeClass('error');
    findTooltips(this, 'error').remove();
  },

  removeWarning(this: JQuery): void {
    findTooltips(this, 'warning').remove();
  },

  hasError(this: JQuery): boolean {
    return getFieldBlock(this).hasClass('error');
  },

  addValidator(this: JQuery, validator: string | { scope: object; fcn: string; bind: string }, code: string): JQuery {
    return this.each((_index, element) => {
      const field = jQuery(element);
      let item = validator;
      if (typeof item !== 'string') {
        const { scope, fcn, bind } = item;
        const name = `callback${Date.now()}${Math.floor(Math.random() * 1000)}`;
        const methods = scope as Record<string, (scope: object, argument: string) => unknown>;
        Object.assign(globalThis, { [name]: (argument: string) => methods[fcn](scope, argument) });
        item = `func:${name}:${bind}`;
      }
      field.attr('validators', [...readListAttribute(field, 'validators'), item].join('|'));
      field.attr('errorNumbers', [...readListAttribute(field, 'errorNumbers'), code].join('|'));
    });
  },
};
