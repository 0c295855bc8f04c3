type Characters<T extends string> = T extends `${infer First}${infer Rest}` ? First | Characters<Rest> : never;
type ConsecutiveKeyCodes = Record<`KC_${Characters<'ABCDEFGHIJKLMNOPQRSTUVWXYZ'>}`, number> &
  Record<`KC_F${1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9 | 10 | 11 | 12}`, number> &
  Record<`KC_${'' | 'NUM_'}${(typeof digits)[number]}`, number>;

const digits = ['ZERO', 'ONE', 'TWO', 'THREE', 'FOUR', 'FIVE', 'SIX', 'SEVEN', 'EIGHT', 'NINE'] as const;

/** Groups of keys whose key codes are consecutive. Each group is stored under the code of its first key. */
const consecutiveKeys = {
  48: digits,
  65: [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ'],
  96: digits.map((digit) => `NUM_${digit}`),
  112: Array.from({ length: 12 }, (_, index) => `F${index + 1}`),
};

export const keyCodes = {
  ...(Object.fromEntries(
    Object.entries(consecutiveKeys).flatMap(([first, names]) =>
      names.map((name, index) => [`KC_${name}`, Number(first) + index]),
    ),
  ) as ConsecutiveKeyCodes),
  KC_BACKSPACE: 8,
  KC_TAB: 9,
  KC_NUM_CENTER: 12,
  KC_ENTER: 13,
  KC_RETURN: 13,
  KC_SHIFT: 16,
  KC_CTRL: 17,
  KC_CONTROL: 17,
  KC_ALT: 18,
  KC_PAUSE: 19,
  KC_CAPS_LOCK: 20,
  KC_ESCAPE: 27,
  KC_SPACE: 32,
  KC_PAGEUP: 33,
  KC_PAGE_UP: 33,
  KC_PAGEDOWN: 34,
  KC_PAGE_DOWN: 34,
  KC_END: 35,
  KC_HOME: 36,
  KC_LEFT: 37,
  KC_ARROW_LEFT: 37,
  KC_UP: 38,
  KC_ARROW_UP: 38,
  KC_RIGHT: 39,
  KC_ARROW_RIGHT: 39,
  KC_DOWN: 40,
  KC_ARROW_DOWN: 40,
  KC_PRINT_SCREEN: 44,
  KC_INSERT: 45,
  KC_DELETE: 46,
  KC_CONTEXT_MENU: 93,
  KC_MULTIPLY: 106,
  KC_PLUS: 107,
  KC_MINUS: 109,
  KC_PERIOD: 110,
  KC_DIVISION: 111,
  KC_DIVIDE: 111,
};
