import type { FareFamilyDescription, FareFamilyServiceInfo } from '#kormex/records/fares/FareFamilyDescription';
import { familyServices, fareServices } from '../data/fareServices';
import { fareFamilies } from '../data/fares';
import { translate } from '../language';

const writeServices = (code: string, language: string): FareFamilyServiceInfo[] =>
  Object.entries(familyServices[code]).flatMap(([indicator, names]) =>
    names.map((name) => {
      const [type, text] = fareServices[name];
      return { type, description: translate(text, language), indicator };
    }),
  );

/** What the families include; each goes by its code, or on a trip plan by its name, and is answered by the same. */
export const writeFamilies = (asked: string[], language: string): FareFamilyDescription['fareFamilyServiceContents'] =>
  [...new Set(asked)].flatMap((fareFamilyCode) => {
    const family = Object.values(fareFamilies)
      .flat()
      .find(({ code, name }) => [code, name].includes(fareFamilyCode));
    return family ? { fareFamilyCode, fareFamilyServiceInfos: writeServices(family.code, language) } : [];
  });
