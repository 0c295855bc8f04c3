/**
 * The transport for requests to other hosts. It needs a browser plug-in that current browsers no longer support, so
 * every request fails at once. Applications replace `vanto.core.IO._getTransport` to use the XHR transport instead.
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
      // `vanto.core.IO` catches the exception and reports the request as failed.
      throw new Error(this.IO_MISSING_FLASH_PLUGIN);
    },

    request(): void {
      this.init();
    },
  },
});
