/** Element ids of the fields that a login page has. */
export const activationField = 'kormex-login-activationCode';
export const userField = 'kormex-login-userId';
export const passwordField = 'kormex-login-password';
