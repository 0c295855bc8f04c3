/*
 * Supplies the text for the summary of a rental car, built from the offer and the localized
 * labels.
 */
import type { CodeAndName } from '#kormex/records/CodeAndName';
import type { CarOffer } from '#kormex/records/packages/CarOffer';

export interface CarContentData extends Pick<CarOffer, 'company' | 'carModel' | 'carAttributes'> {
  pickUpLocation: CodeAndName;
  dropOffLocation: CodeAndName;
  pickUpDate: string;
  dropOffDate: string;
}

export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.packageshopper.CarContentScript',
  $fields: {} as { data: CarContentData },
  $prototype: {
    /** Describes the vehicle, such as "Renault Clio: Economy, Manual". */
    formatVehicle(): string {
      const { carModel, carAttributes } = this.data;
      const { comma } = this.moduleRes.res.packageShopper.label;
      // Missing attributes become an empty string, which the filter below drops. The result is
      // then the model alone, without a trailing colon.
      const attributes = (carAttributes ?? []).map(({ name }) => name).join(`${comma} `);
      return [carModel, attributes].filter(Boolean).join(': ');
    },
  },
});
