/*
 * Prepares the delivery choices for air and rail tickets and records them in `checkOutData`.
 * `$dataReady` first applies the booking site's preselections, after which `createAirDeliveryRow`
 * offers the remaining options and `setAirMOD` stores a change. A trip can have one air delivery
 * or separate ones for two sections; whether `airMOD2` is defined tells these cases apart. The
 * same script serves an air and a rail card, distinguished by `type`. Methods for documents and
 * rail delivery are mixed into the prototype and share its `this`.
 */
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { attempt } from '#kormex/js/shared/attempt';
import type { AirDelivery, NamedFlight } from '#kormex/records/booking/AirDeliveryOffer';
import type { TripFinishCardData } from '#kormex/records/booking/TripFinishCardData';
import { type FieldRow, required } from '#kormex/templates/lib/FieldRow';
import { type DocumentSelections, documents, type Section } from './documents';
import { findCode } from './findCode';
import { isWithoutTicket } from './isWithoutTicket';
import { listAirDeliveries } from './listAirDeliveries';
import { railDelivery } from './railDelivery';
import { railDocuments } from './railDocuments';
import { applySitePreselection, isPreselectedBySite } from './sitePreselection';

/**
 * Maps a section to its property in `checkOutData`. The numeric keys are strings at run time, so
 * the section '2' finds `airMOD2`.
 */
const airDeliveryKeys = { 1: 'airMOD', 2: 'airMOD2' } as const;

/** Lets the traveller select how the tickets are delivered, and which document identifies their holder. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.tripfinish.MODCardScript',
  $dependencies: ['vanto.utils.Date', 'vanto.utils.Json'],
  $fields: {} as { data: TripFinishCardData<'air' | 'rail'> & DocumentSelections },
  $prototype: {
    $dataReady(): void {
      attempt('MODScript', '$dataReady', () => {
        this.$ExpendableCardLayoutScript.$dataReady.call(this);
        const { checkOutData, dataModel } = this.data;
        // Keeps an existing object, so that rail choices made before the card is prepared again
        // aren't lost.
        checkOutData.railMod ??= {};
        if (dataModel.travellerList?.[0]?.dob) checkOutData.rtklDOB = dataModel.travellerList[0].dob;
        this._applyPreselectedDeliveries();
        this.setPassportData(dataModel.passports);
      });
    },

    /**
     * Applies the delivery options that the booking site has preselected. This happens only once, so that the
     * traveller's own selection is preserved afterwards.
     */
    _applyPreselectedDeliveries(): void {
      const { dataModel, type } = this.data;
      const { selected_air_mod, selected_air_mod_2, selected_rail_mod, tripType } = dataModel;
      if (selected_air_mod && tripType.isAir) {
        const options = this._getAirDeliveryOptions();
        // `airMOD2` is added only if the site preselects a second delivery. If that code isn't
        // among the options, it becomes `''` and not undefined, so `hasTwoDeliveries` still
        // returns true.
        applySitePreselection(this.data, {
          airMOD: findCode(options, selected_air_mod),
          ...(selected_air_mod_2 && { airMOD2: findCode(options, selected_air_mod_2) ?? '' }),
        });
        // Marks the preselection as used: the next `$dataReady` finds null and skips this block.
        dataModel.selected_air_mod = null;
      }
      // Unlike the air block, this one also checks `type`, so an air card leaves the rail
      // preselection in place.
      if (selected_rail_mod && tripType.isRail && type === 'rail') {
        applySitePreselection(this.data, { railMOD: findCode(dataModel.rail_mod ?? [], selected_rail_mod) });
        dataModel.selected_rail_mod = null;
      }
    },
    _getAirDeliveryOptions(): { code: AirDelivery; name: string }[] {
      const { dataModel, label } = this.data;
      return listAirDeliveries(dataModel).map((code) => ({ code, name: label.airMOD[code].label }));
    },

    // An air card can have content even if the trip has no flights, namely when `isWithoutTicket`
    // holds.
    hasAirContent(): boolean {
      const { dataModel, type } = this.data;
      return type === 'air' && (dataModel.tripType.isAir || isWithoutTicket(dataModel));
    },
    hasRailContent(): boolean {
      const { dataModel, type } = this.data;
      return type === 'rail' && dataModel.tripType.isRail && !isEmpty(dataModel.rail_mod);
    },

    getSelectedAirDelivery(index: Section): AirDelivery | '' | undefined {
      return this.data.checkOutData[airDeliveryKeys[index]];
    },
    // Tests for undefined and not for a falsy value, since an empty `airMOD2` still means that
    // there is a second section.
    hasTwoDeliveries(): boolean {
      return !isUndefined(this.data.checkOutData.airMOD2);
    },

    /**
     * Creates the list of delivery options. If the outbound and the return have separate deliveries, an option that the
     * booking site has preselected can't be changed.
     */
    createAirDeliveryRow(index: Section): FieldRow {
      const { label } = this.data;
      // Two separate rules restrict the field. `isFixed` needs two deliveries and a preselection,
      // whereas the options are reduced only if `readonly_air_mod` is also set. With a single
      // read-only delivery, the list therefore isn't fixed but offers just the preselected option.
      const field = {
        id: `airMODSelect${index}`,
        title: label.Headers.MOD,
        value: this.getSelectedAirDelivery(index),
        prompt: label.EmptySelection,
        options: this._getAirDeliveryOptions().filter(({ code }) => this.shouldAirMODTypeBeDisplayed(code, index)),
        checks: required,
        isFixed: this.hasTwoDeliveries() && isPreselectedBySite(this.data, airDeliveryKeys[index]),
        onChange: this.setAirMOD,
        argument: index,
      };
      return { fields: [field], isReadOnly: field.isFixed };
    },
    shouldAirMODTypeBeDisplayed(code: AirDelivery, index: Section): boolean {
      // `readonly_air_mod` alone hides nothing: without a preselection for this section, every
      // option stays available.
      const isReadOnly = this.data.dataModel.readonly_air_mod && isPreselectedBySite(this.data, airDeliveryKeys[index]);
      return !isReadOnly || this.getSelectedAirDelivery(index) === code;
    },

    setAirMOD(event: vanto.templates.DomEventWrapper, index: Section): void {
      stop(event);
      const code = event.target?.getValue() as AirDelivery;
      vanto.utils.Json.setValue(this.data.checkOutData, airDeliveryKeys[index], code);
      this._refreshScrollerAfterResize();
    },

    getSectionFlights(index: Section): NamedFlight[] {
      const { outboundSegments, inboundSegments } = this.data.dataModel;
      // Any section other than '1' gets the inbound flights. Missing flights give an empty list.
      return (index === '1' ? outboundSegments : inboundSegments) ?? [];
    },

    hideSectionInfo(_event: TapEvent, index: Section): void {
      // Toggles the element, so a second call shows it again. The scroller is refreshed because
      // the height of the content changes.
      jQuery(`#infButtonForSegment${index}`).toggle();
      this.moduleCtrl.raiseEvent('refresh.Iscroller');
    },
    hidePhoneFormattingInfo(): void {
      jQuery('#infButton').toggle();
      this.moduleCtrl.raiseEvent('refresh.Iscroller');
    },

    ...documents,
    ...railDelivery,
    ...railDocuments,
  },
});
