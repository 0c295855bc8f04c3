const length = 64;
const characters = '0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ';

/** The booking site lets the device in by this code alone, so nobody may guess it. */
export function createDeviceIdCode(): string {
  const uuid = globalThis.plugins?.device?.uuid;
  const numbers = [...crypto.getRandomValues(new Uint32Array(length))];
  const random = numbers.map((number) => characters[number % characters.length]).join('');
  return `${uuid && uuid.length < length ? `${uuid}_` : ''}${random}`.slice(0, length);
}
