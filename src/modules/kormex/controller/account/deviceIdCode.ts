const codeLength = 64;
const characters = '0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ';

/**
 * Creates the code that identifies this device. It must be impossible to guess, as the booking site accepts it in place
 * of a password.
 */
export function createDeviceIdCode(): string {
  const uuid = globalThis.plugins?.device?.uuid;
  const numbers = [...crypto.getRandomValues(new Uint32Array(codeLength))];
  const randomCode = numbers.map((number) => characters[number % characters.length]).join('');
  return `${uuid && uuid.length < codeLength ? `${uuid}_` : ''}${randomCode}`.slice(0, codeLength);
}
