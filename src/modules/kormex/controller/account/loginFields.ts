/** Element ids of the fields that a login page has. */
export const activationField = 'kormex-login-activationCode';
export const userField = 'kormex-login-userId';
export const passwordField = 'kormex-login-password';

/** Writes the code of an opened link into its field once that is there, unless the traveller is asked about it first. */
export function fillActivationField(): void {
  const field = document.getElementById(activationField) as HTMLInputElement | null;
  const { handleOpenUrl, activationToBePrefilled: code } = kormex;
  if (!field || handleOpenUrl || typeof code !== 'string') return;
  field.value = code;
  kormex.activationToBePrefilled = null;
}
