const flags = [
  'isIE',
  'isIE6',
  'isIE7',
  'isIE8',
  'isIE9',
  'isIE10',
  'isOldIE',
  'isModernIE',
  'isOpera',
  'isChrome',
  'isSafari',
  'isWebkit',
  'isGecko',
  'isFirefox',
  'isPhantomJS',
  'isWindows',
  'isMac',
  'isAndroid',
  'isIOS',
  'isBlackBerry',
  'isWindowsPhone',
  'isSymbian',
  'isOtherMobile',
  'isPhone',
  'isTablet',
  'isAndroidBrowser',
  'isBlackBerryBrowser',
  'isSafariMobile',
  'isIEMobile',
  'isMobileView',
  'DesktopView',
  'isFF',
  'isS60',
  'isOperaMobile',
  'isOperaMini',
  'isOtherBrowser',
] as const;

type Flag = (typeof flags)[number];

/**
 * Browser engines. The first row whose `text` occurs in the user agent applies. The version is either fixed, or follows
 * the text `versionAfter` in the user agent.
 */
const engines: { text: string; name: string; flags: Flag[]; versionAfter?: string; version?: string }[] = [
  { text: 'msie', name: 'IE', flags: ['isIE', 'isOldIE'], versionAfter: 'msie' },
  { text: 'trident/7.0', name: 'IE', flags: ['isIE', 'isModernIE'], version: '11.0' },
  { text: 'opera', name: 'Opera', flags: ['isOpera'], versionAfter: 'version' },
  { text: 'chrome', name: 'Chrome', flags: ['isChrome'], versionAfter: 'chrome' },
  { text: 'phantomjs', name: 'PhantomJS', flags: ['isPhantomJS'], versionAfter: 'phantomjs' },
  { text: 'webkit', name: 'Safari', flags: ['isSafari'], versionAfter: 'version' },
  { text: 'firefox', name: 'Firefox', flags: ['isFirefox'], versionAfter: 'firefox' },
];

/**
 * Operating systems of mobile devices. The device is a tablet if the matched text also matches `tablet`, and a phone
 * otherwise. The pattern for Windows also matches desktop versions, which therefore count as phones.
 */
const systems: { pattern: RegExp; name: string; flag: Flag; tablet?: RegExp }[] = [
  { pattern: /android[/\s-]?(?<version>[\w.]*)/, name: 'Android', flag: 'isAndroid', tablet: /^android\D*3/ },
  { pattern: /ip[honead]+.*os\s*(?<version>\w*)\s+like\s+mac/, name: 'IOS', flag: 'isIOS', tablet: /^ipad/ },
  { pattern: /blackberry.*version\/(?<version>[\w.]+)/, name: 'BlackBerry', flag: 'isBlackBerry' },
  {
    pattern: /rim\s+tablet+.*?os\s*(?<version>[\w.]*)/,
    name: 'BlackBerry Tablet OS',
    flag: 'isBlackBerry',
    tablet: /^rim/,
  },
  {
    pattern: /windows(?:\s+phone\s+os|\s*[mobile]*)[\s/;]?(?<version>[ntwce\d.\s]*[ntwce\d])/,
    name: 'Windows',
    flag: 'isWindowsPhone',
  },
  { pattern: /(?:symbian\s*os|symbos|s60(?=;))[/\s-]?(?<version>[\w.]*)/, name: 'Symbian', flag: 'isSymbian' },
  {
    pattern: /(?:webos|palm\s+os|bada|rim\s+os|meego)[/\s-]?(?<version>[\w.]*)/,
    name: 'Other',
    flag: 'isOtherMobile',
  },
];

/**
 * Browsers, most of them for mobile devices. Where `name` is missing, the pattern captures the name from the user
 * agent.
 */
const browsers: { pattern: RegExp; name?: string; flag?: Flag }[] = [
  { pattern: /(?:chrome|crios)\/(?<version>[\w.]+)/, name: 'Chrome', flag: 'isChrome' },
  { pattern: /(?<name>mobile\s+safari)\/(?<version>[\w.]+)/ },
  { pattern: /mobile\/\w+\s+safari\/(?<version>[\w.]+)/, name: 'Mobile Safari', flag: 'isSafariMobile' },
  { pattern: /(?<name>iemobile)[/\s]?(?<version>[\w.]*)/, flag: 'isIEMobile' },
  { pattern: /(?<name>safari)\/(?<version>[\w.]+)/, flag: 'isSafari' },
  { pattern: /series60.*(?<name>browserng)\/(?<version>[\w.]+)/, flag: 'isS60' },
  { pattern: /(?<name>firefox)\/(?<version>[\w.]+).*fennec\/\d/, flag: 'isFF' },
  { pattern: /(?<name>opera\s+mobi)\/(?<version>[\w.-]+)/, flag: 'isOperaMobile' },
  { pattern: /(?<name>opera\s+mini)\/(?<version>[\w.-]+)/, flag: 'isOperaMini' },
  { pattern: /(?:dolfin|blazer|s40ovibrowser)\/(?<version>[\w.]+)/, name: 'Other', flag: 'isOtherBrowser' },
];

/** Patterns for device names. The name is the captured group or, if there is none, the whole match. */
const devices = [
  /\((ipad|playbook);/,
  /\((ip[honed]+);/,
  /blackberry[\s-]?\w+/,
  /(hp)\s+\w/,
  /(htc)[\s/_-]+\w/,
  /sam[sung]+/,
  /s[cgp]h-\w+|gt-\w+|galaxy\s+nexus/,
  /sec-(sgh\w+)/,
  /(maemo|nokia).*\w/,
  /(lg)[\s/_-]+\w/,
  /blackberry|benq|palm(?=-)|sonyericsson|acer|asus|dell|huawei|meizu|motorola/,
];

/** Returns the first row whose pattern matches the text, together with the match. Null if no pattern matches. */
function findMatchingRow<T extends { pattern: RegExp }>(
  rows: T[],
  text: string,
): (T & { match: RegExpExecArray }) | null {
  for (const row of rows) {
    const match = row.pattern.exec(text);
    if (match) return { ...row, match };
  }
  return null;
}

/** Detects the browser engine, the operating system and the device from the user agent. */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.Browser',
  $singleton: true,
  $constructor: function () {
    const page = Vanto.$frameworkWindow;
    this.ua = (page?.navigator.userAgent ?? '').toLowerCase();
    this._detectEngine((page?.document as { documentMode?: number } | undefined)?.documentMode ?? 7);
    this._detectOperatingSystem();
    this._detectBrowserAndDevice();
  },
  $prototype: {
    ...(Object.fromEntries(flags.map((flag) => [flag, false])) as Record<Flag, boolean>),
    ua: '',
    name: '',
    version: '',
    majorVersion: '' as number | '',
    environment: '' as '' | 'Windows' | 'MacOS',
    osName: '',
    osVersion: '',
    browserType: '',
    browserVersion: '',
    deviceName: '',

    toString(): string {
      return `${this.name} ${this.version}`;
    },

    _detectEngine(documentMode: number): void {
      const { ua } = this;
      const engine = engines.find(({ text }) => ua.includes(text));
      if (engine) {
        for (const flag of engine.flags) this[flag] = true;
        this.name = engine.name;
        const versionMatch = new RegExp(`${engine.versionAfter}[/\\s]([\\d.]+)`).exec(ua);
        this.version = engine.version ?? versionMatch?.[1] ?? '';
      }
      this.isGecko = ua.includes('gecko') && (!engine || this.isFirefox);
      this.isWebkit = this.isSafari || this.isChrome || this.isPhantomJS;
      if (this.isOldIE) this._applyDocumentMode(documentMode);
      this.majorVersion = this.version.includes('.') ? Number.parseInt(this.version, 10) : '';

      this.isWindows = /windows|win32/.test(ua);
      this.isMac = !this.isWindows && ua.includes('macintosh');
      if (this.isWindows) this.environment = 'Windows';
      else if (this.isMac) this.environment = 'MacOS';
    },

    /**
     * Sets the flags and the version of Internet Explorer. From version 7 on, both depend on its document mode, with
     * which a page can make the browser behave like an earlier version.
     */
    _applyDocumentMode(documentMode: number): void {
      const majorVersion = Number.parseInt(this.version, 10);
      if (majorVersion === 6) this.isIE6 = true;
      if (!(majorVersion >= 7)) return;
      this[`isIE${documentMode}` as Flag] = true;
      if (documentMode !== majorVersion) this.version = `${documentMode}.0`;
    },

    _detectOperatingSystem(): void {
      const system = findMatchingRow(systems, this.ua);
      if (!system) return;
      this[system.flag] = true;
      this.osName = system.name;
      this.osVersion = (system.match.groups?.version ?? '').replace(/\s/g, '');
      if (this.isIOS) this.osVersion = this.osVersion.replace(/_/g, '.');
      this.isTablet = !!system.tablet?.test(system.match[0]);
      this.isPhone = !this.isTablet;
    },

    _detectBrowserAndDevice(): void {
      const browser = findMatchingRow(browsers, this.ua);
      if (browser) {
        const { name = '', version = '' } = browser.match.groups ?? {};
        this.browserType = browser.name ?? name;
        this.browserVersion = version;
        if (browser.flag) this[browser.flag] = true;
        else {
          this.isAndroidBrowser = this.isAndroid;
          this.isBlackBerryBrowser = this.isBlackBerry;
        }
        this.DesktopView = this.isIEMobile && /xblwp7|zunewp7/.test(this.ua);
        this.isMobileView = this.isIEMobile && !this.DesktopView;
      }
      const deviceMatch = devices.map((pattern) => pattern.exec(this.ua)).find((match) => match);
      this.deviceName = deviceMatch?.[1] ?? deviceMatch?.[0] ?? '';
    },
  },
});
