const switches = /^(?:autofocus|checked|disabled|multiple|nowrap|readonly|selected)$/;

/** Whether an attribute has to be left out: such a name alone turns it on, even with the text "false". */
export const isOff = (name: string, value: unknown): boolean => value === false && switches.test(name);
