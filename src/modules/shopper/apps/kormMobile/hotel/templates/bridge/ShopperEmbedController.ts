/**
 * Preserves the element of the hotel search when the page changes. While no page shows the element, it is hidden at the
 * end of the body.
 */
export default Vanto.classDefinition({
  $classpath: 'modules.shopper.apps.kormMobile.hotel.templates.bridge.ShopperEmbedController',
  $singleton: true,
  $implements: ['vanto.embed.IEmbedController'],
  $fields: {} as { _block: HTMLElement | null; _parkingPlace: HTMLElement | null },
  $constructor: function () {
    this._block = null;
    this._parkingPlace = null;
  },
  $destructor: function () {
    this.onEmbeddedElementDispose();
    this._block = null;
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    onEmbeddedElementCreate(element: HTMLElement): void {
      if (!this._block) {
        this._block = document.createElement('div');
        this._block.innerHTML = `
          <div id="applicationBody" class="hotelContainer"></div>
          <form name="dataPersisterForm"><input type="hidden" name="persistedData"></form>`;
      }
      element.append(this._block);
    },

    onEmbeddedElementDispose(): void {
      if (!this._block) return;
      if (!this._parkingPlace) {
        this._parkingPlace = document.createElement('div');
        this._parkingPlace.hidden = true;
        document.body.append(this._parkingPlace);
      }
      this._parkingPlace.append(this._block);
    },
  },
});
