/** Makes the application talk to the default booking site again. */
export function returnToDefaultSite(): void {
  // The copy keeps later assignments to properties of `JSONData` from changing
  // `kormex.defaultTarget`.
  globalThis.JSONData = { ...kormex.defaultTarget };
  const { farmUrl, site, language, octx } = JSONData;
  const implementation = 'modules.kormex.KormExPatternURLCreationImpl';
  // Only `farmUrl` is filled in here. The escaped `${moduleName}` and `${actionName}` stay in the
  // pattern as placeholders.
  const args = [`${farmUrl}/korm/qvb/\${moduleName}/\${actionName}`];
  vanto.core.AppEnvironment.setEnvironment({ urlService: { implementation, args } });
  const addParameters = (): void => {
    vanto.modules.RequestMgr.addParam('SITE', site);
    vanto.modules.RequestMgr.addParam('LANGUAGE', language);
    vanto.modules.RequestMgr.addParam('OCTX', octx);
  };
  // The parameters are added only once `RequestMgr` has loaded, possibly after this function
  // returns.
  Vanto.load({ classes: ['vanto.modules.RequestMgr'], oncomplete: addParameters });
}
