import type { FareFamilyDescription, FareFamilyServiceInfo } from '#kormex/records/fares/FareFamilyDescription';
import { familyServices, fareServices } from '../data/fareServices';
import { fareFamilies } from '../data/fares';
import { translate } from '../language';

const createFareFamilyServices = (code: string, language: string): FareFamilyServiceInfo[] =>
  Object.entries(familyServices[code]).flatMap(([indicator, names]) =>
    names.map((name) => {
      const [type, text] = fareServices[name];
      return { type, description: translate(text, language), indicator };
    }),
  );

/**
 * Returns the services of the requested fare families, including services that cost extra or aren't offered. A family
 * is requested by its code or its name, and `fareFamilyCode` in the response repeats that text.
 */
export const createFamilyDescriptions = (
  requestedFamilies: string[],
  language: string,
): FareFamilyDescription['fareFamilyServiceContents'] =>
  [...new Set(requestedFamilies)].flatMap((fareFamilyCode) => {
    const family = Object.values(fareFamilies)
      .flat()
      .find(({ code, name }) => [code, name].includes(fareFamilyCode));
    return family ? { fareFamilyCode, fareFamilyServiceInfos: createFareFamilyServices(family.code, language) } : [];
  });
