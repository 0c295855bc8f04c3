import { isPlaceFile } from '#kormex/js/shared/isPlaceFile';
import type { AutocompleteFileRequest } from '#kormex/records/search/AutocompleteFile';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import type { AnswerTo } from '../server/answers';

/** Fetches the files in which the place pickers search, one for each first letter; the device keeps them. */
export const placeFiles = members<Controller>()({
  /** A picker asks with every letter that is typed, until it has its file. */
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
  __getAutocompleteFileCallback(answer: AnswerTo<'autoComplete'>, fileLabel: string): void {
    // Another letter may have been typed since
    if (fileLabel === this.data.lastAutoCompleteCall?.fileLabel) this.data.autoCompleteLoading = false;
    const file = this.__handleResponse(answer);
    if (!file) {
      // The next letter asks again, and nothing is said to be loading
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
