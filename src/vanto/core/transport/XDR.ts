/**
 * The transport of requests to other hosts. It works through a browser plug-in that no present engine offers, so each
 * request fails at once; an application that talks to another host makes the IO layer choose the XHR transport.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.transport.XDR',
  $singleton: true,
  $implements: ['vanto.core.transport.ITransports'],
  $statics: {
    IO_MISSING_FLASH_PLUGIN: 'Flash player 9+ is required to execute Cross Domain Requests (XDR).',
  },
  $prototype: {
    isReady: false,

    init(): void {
      this.$logError(this.IO_MISSING_FLASH_PLUGIN);
      // Reported by the IO layer as the request's failure
      throw new Error(this.IO_MISSING_FLASH_PLUGIN);
    },

    request(): void {
      this.init();
    },
  },
});
