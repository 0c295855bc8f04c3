/*
 * Sends an activation code and device id through the application controller, with fixed status,
 * site and language values. The response codes become numbers when the class is defined, so a
 * strict comparison with a string code never matches.
 */
import * as codes from '#kormex/records/messageCodes';

/** Requests the activation of this device from the booking site, and defines the codes of the possible responses. */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.js.helpers.ActivationManager',
  $statics: {
    ACTIVATION_APPLICATION_IS_NOT_ACTIVE: 'NONACTIV',
    ACTIVATION_ROOT_SITE_CODE: 'OFSFJKVW',
    ACTIVATION_ROOT_LANGUAGE_CODE: 'GB',
    ACTIVATION_CODE_NO_MATCH: Number(codes.activationCodeUnknown),
    APPLICATION_ALREADY_ACTIVATED: Number(codes.sessionOpenElsewhere),
    APPLICATION_ALREADY_ACTIVATED_NEW: Number(codes.activationCodeUsed),
    VALIDATION_FAIL_DURING_LOGIN: Number(codes.activationReplaced),
    ACTIVATION_UNKNOWN_ERROR: Number(codes.activationFailed),
    ASSIGNMENT_TAG_EXPIRY: Number(codes.activationExpired),
  } as const,
  $prototype: {
    // Reads the fixed values through `this`, so it must be called as a method.
    activate(farmUrl: string | null | undefined, activationCode: string, deviceIdCode: string): void {
      // A missing URL or code ends the call silently; `farmUrl` is only tested here, not passed
      // on.
      if (!farmUrl || !activationCode) return;
      kormex.appCtrl.getCtrl().activateLogin({
        activationCode,
        activationStatus: this.ACTIVATION_APPLICATION_IS_NOT_ACTIVE,
        deviceIdCode,
        site: this.ACTIVATION_ROOT_SITE_CODE,
        language: this.ACTIVATION_ROOT_LANGUAGE_CODE,
      });
    },
  },
});
