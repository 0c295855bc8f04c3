import { stop, type TapEvent } from '#kormex/js/page/taps';
import { getSafeAddress, openAddress } from '#kormex/js/shared/addresses';
import { joinWords } from '#kormex/js/shared/joinWords';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';

/** A value that the airline's check-in page asks for, such as the booking reference. */
interface CheckinField {
  name: string;
  value: string;
  isSelected: boolean;
}

interface CheckinData {
  /** The URL of the check-in page. Null if it isn't an http or https URL. */
  checkinUrl: string | null;
  displayElements: CheckinField[];
  /** Changing this value renders `displayElements` again. */
  refreshCheckinPanel: boolean;
}

/** The loading icon is hidden after this time, in milliseconds, even if the check-in page hasn't loaded yet. */
const loadingTimeout = 2000;

/** A selector for the input elements into which a value can be pasted. */
const textFieldSelector = ['submit', 'button', 'reset', 'image', 'checkbox', 'radio', 'file'].reduce(
  (selector, type) => `${selector}:not([type=${type}])`,
  'input',
);

/** Returns the document in a frame. Null if the document belongs to another origin. */
function getFrameDocument(frame: HTMLIFrameElement): Document | null {
  try {
    return frame.contentDocument ?? frame.contentWindow?.document ?? null;
  } catch {
    return null;
  }
}

/** Fills the tapped field with the value that the traveller has selected. */
function pasteSelectedValue(event: Event): void {
  const value = kormex.selectedElementForIframe;
  if (!value) return;
  stop(event);
  const field = event.currentTarget as HTMLInputElement;
  field.value = value;
  field.blur();
}

/**
 * Lets the traveller paste the selected value by tapping a text field in the frame. Frames inside this frame are
 * included, up to the given number of levels.
 */
function enablePasteOnTap(frame: HTMLIFrameElement, nestedLevels: number): void {
  const frameDocument = getFrameDocument(frame);
  if (!frameDocument) return;
  for (const field of frameDocument.querySelectorAll(textFieldSelector))
    field.addEventListener('click', pasteSelectedValue);
  if (nestedLevels > 0)
    for (const innerFrame of frameDocument.querySelectorAll('iframe')) enablePasteOnTap(innerFrame, nestedLevels - 1);
}

/**
 * Shows the airline's check-in page in a frame. Above the frame are the values that the traveller has to enter there,
 * such as the booking reference.
 */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.CheckinScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as { data: CheckinData },
  $prototype: {
    $dataReady(): void {
      const { moduleCtrl } = this;
      const { BookingReference, LastName, FlightNumber } = this.moduleRes.res.access.label;
      const [address = '', ...flight] = moduleCtrl.getCheckinUrl() ?? [];
      const fields = [
        [BookingReference, moduleCtrl.getCurrentPnr()?.recLoc],
        [LastName, moduleCtrl.getUser()?.lastName],
        [FlightNumber, joinWords(...flight)],
      ];
      const data: CheckinData = {
        checkinUrl: getSafeAddress(address.replace(/[{}]/g, '')),
        displayElements: fields.map(([name = '', value = '']) => ({ name, value, isSelected: false })),
        refreshCheckinPanel: false,
      };
      Object.assign(this.data, data);
      kormex.selectedElementForIframe = '';
      this.$wait(loadingTimeout, () => this._hideLoadingIndicator());
    },

    /** Sets the URL of the frame after adding the listener, so that the "load" event isn't missed. */
    $viewReady(): void {
      const frame = this._getCheckinFrame();
      frame.addEventListener('load', () => this.on_load(frame));
      frame.src = this.data.checkinUrl ?? 'about:blank';
    },

    onModuleEvent({ name }: ModuleEvent): void {
      if (name !== 'refreshDisplay') return;
      vanto.utils.Json.setValue(this.data, 'refreshCheckinPanel', !this.data.refreshCheckinPanel);
    },

    _getCheckinFrame(): HTMLIFrameElement {
      return document.getElementById('checkinFrame') as HTMLIFrameElement;
    },
    _hideLoadingIndicator(): void {
      jQuery('#checkinLoading').hide();
    },

    on_load(frame: HTMLIFrameElement): void {
      this._hideLoadingIndicator();
      this.$wait(loadingTimeout, () => this.moduleCtrl.raiseEvent({ name: 'refresh.Iscroller' }));
      enablePasteOnTap(frame, 2);
      const frameDocument = getFrameDocument(frame);
      // We can't tell a page that refuses to be shown in a frame from other pages that we can't read. So show the
      // notice for all of them.
      jQuery('#checkinNotice').toggle(!frameDocument || frameDocument.URL === 'about:blank');
    },

    /** Selects a value for pasting and deselects the others. Deselects the value if it was already selected. */
    changeStatus(event: TapEvent, position: number): void {
      stop(event);
      // Prepare the fields again, because the airline's page may have added some since it was loaded.
      enablePasteOnTap(this._getCheckinFrame(), 2);
      const { displayElements } = this.data;
      for (const [index, field] of displayElements.entries())
        field.isSelected = index === position && !field.isSelected;
      kormex.selectedElementForIframe = displayElements.find(({ isSelected }) => isSelected)?.value ?? '';
      const inputs = jQuery('.checkinHeader');
      for (const [index, { isSelected }] of displayElements.entries())
        inputs.eq(index).toggleClass('selected', isSelected);
    },

    hidePhoneFormattingInfo(): void {
      jQuery('#infButton').toggle();
    },

    tryAgain(): void {
      openAddress(this.data.checkinUrl);
    },
  },
});
