/** Element IDs of the login page's fields. */
export const activationFieldId = 'kormex-login-activationCode';
export const userFieldId = 'kormex-login-userId';
export const passwordFieldId = 'kormex-login-password';

/**
 * Fills in the activation code from an opened link. Does nothing while `handleOpenUrl` is true, because the traveller
 * is asked about the link first.
 */
export function fillActivationField(): void {
  const field = document.getElementById(activationFieldId) as HTMLInputElement | null;
  const { handleOpenUrl, activationToBePrefilled: code } = kormex;
  if (!field || handleOpenUrl || typeof code !== 'string') return;
  field.value = code;
  kormex.activationToBePrefilled = null;
}
