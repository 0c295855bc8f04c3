import { isPlaceFile } from '#kormex/js/shared/isPlaceFile';
import type { AutocompleteFileRequest } from '#kormex/records/search/AutocompleteFile';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';
import type { ResponseTo } from '../server/responses';

/** Downloads lists of places for the place pickers, one file for each first letter, and stores them on the device. */
export const placeFiles = defineMembers<Controller>()({
  /**
   * Requests a file with a list of places. A place picker calls this with every typed letter until the file has
   * arrived, so repeated calls for the same file are ignored.
   */
  getAutocompleteFile(request: AutocompleteFileRequest): void {
    const { data } = this;
    if (request.fileLabel === data.lastAutoCompleteCall?.fileLabel) {
      kormex.appCtrl.logWarning('autocomplete request blocked');
      return;
    }
    Object.assign(data, { lastAutoCompleteCall: request, autoCompleteLoading: true });
    this.$raiseEvent('file.request');
    const callback = { fn: this.__getAutocompleteFileCallback, scope: this, args: request.fileLabel };
    this._submitJsonRequest('autoComplete', request, callback);
  },
  __getAutocompleteFileCallback(response: ResponseTo<'autoComplete'>, fileLabel: string): void {
    // End the loading state only if no other file has been requested in the meantime.
    if (fileLabel === this.data.lastAutoCompleteCall?.fileLabel) this.data.autoCompleteLoading = false;
    const file = this.__handleResponse(response);
    if (!file) {
      // Clear the last request, so that the next typed letter requests the file again. The event makes the place picker
      // update its loading state.
      this.data.lastAutoCompleteCall = null;
      this.raiseEvent('refresh.Iscroller');
      return;
    }
    if (isPlaceFile(file.fileAsString)) localStorage.setObject(fileLabel, file.fileAsString);
    else kormex.appCtrl.logWarning(`autocomplete ${fileLabel} file not available`);
    this.$raiseEvent('file.received');
  },

  autoCompleteLoading(): boolean {
    return this.data.autoCompleteLoading === true;
  },
});
