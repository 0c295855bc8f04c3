import { stop, type TapEvent } from '#kormex/js/page/taps';
import { checkAddress, openAddress } from '#kormex/js/shared/addresses';
import { joinWords } from '#kormex/js/shared/joinWords';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';

/** A value that the airline asks for. */
interface CheckinField {
  name: string;
  value: string;
  isSelected: boolean;
}

interface CheckinData {
  /** Address, as far as it can be opened. */
  checkinUrl: string | null;
  displayElements: CheckinField[];
  /** Draws the fields anew when it changes. */
  refreshCheckinPanel: boolean;
}

/** The loading mark goes after so many milliseconds, whether or not the site has come. */
const patience = 2000;

/** What a value can be pasted into. */
const textFields = ['submit', 'button', 'reset', 'image', 'checkbox', 'radio', 'file'].reduce(
  (selector, type) => `${selector}:not([type=${type}])`,
  'input',
);

/** The document in a frame; null when that belongs to another origin. */
function findDocument(frame: HTMLIFrameElement): Document | null {
  try {
    return frame.contentDocument ?? frame.contentWindow?.document ?? null;
  } catch {
    return null;
  }
}

/** Fills the field with the chosen value. */
function paste(event: Event): void {
  const value = kormex.selectedElementForIframe;
  if (!value) return;
  stop(event);
  const field = event.currentTarget as HTMLInputElement;
  field.value = value;
  field.blur();
}

/** Makes the text fields of a frame take the chosen value, and those of the frames in it, so many levels deep. */
function preparePasting(frame: HTMLIFrameElement, levels: number): void {
  const page = findDocument(frame);
  if (!page) return;
  for (const field of page.querySelectorAll(textFields)) field.addEventListener('click', paste);
  if (levels > 0) for (const inner of page.querySelectorAll('iframe')) preparePasting(inner, levels - 1);
}

/** The airline's own check-in, with the values that it asks for. */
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
        checkinUrl: checkAddress(address.replace(/[{}]/g, '')),
        displayElements: fields.map(([name = '', value = '']) => ({ name, value, isSelected: false })),
        refreshCheckinPanel: false,
      };
      Object.assign(this.data, data);
      kormex.selectedElementForIframe = '';
      this.$wait(patience, () => this._hideLoading());
    },

    /** The address comes last, so that no load goes by unheard. */
    $viewReady(): void {
      const frame = this._findFrame();
      frame.addEventListener('load', () => this.on_load(frame));
      frame.src = this.data.checkinUrl ?? 'about:blank';
    },

    onModuleEvent({ name }: ModuleEvent): void {
      if (name !== 'refreshDisplay') return;
      vanto.utils.Json.setValue(this.data, 'refreshCheckinPanel', !this.data.refreshCheckinPanel);
    },

    _findFrame(): HTMLIFrameElement {
      return document.getElementById('checkinFrame') as HTMLIFrameElement;
    },
    _hideLoading(): void {
      jQuery('#checkinLoading').hide();
    },

    on_load(frame: HTMLIFrameElement): void {
      this._hideLoading();
      this.$wait(patience, () => this.moduleCtrl.raiseEvent({ name: 'refresh.Iscroller' }));
      preparePasting(frame, 2);
      const page = findDocument(frame);
      // A site that refuses frames looks to us like any other of another origin
      jQuery('#checkinNotice').toggle(!page || page.URL === 'about:blank');
    },

    /** A value stays chosen for pasting until it is tapped again, or another one. */
    changeStatus(event: TapEvent, position: number): void {
      stop(event);
      // The airline may have shown more fields since
      preparePasting(this._findFrame(), 2);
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
