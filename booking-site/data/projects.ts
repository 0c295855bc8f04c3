import type { SiteCode } from './sites';

export interface Project {
  code: string;
  description: string;
  /** By their codes. */
  activities: Record<string, string>;
}

/** What trips are charged to, where a company wants to know it. */
export const projects: Partial<Record<SiteCode, Project[]>> = {
  KESTMAIN: [
    { code: 'PRJ-1042', description: 'Sea lock, south gate', activities: { SURVEY: 'Survey', BUILD: 'Construction' } },
    { code: 'PRJ-1057', description: 'Flood barrier, phase 2', activities: { SURVEY: 'Survey', TENDER: 'Tender' } },
    { code: 'PRJ-1103', description: 'Pumping stations', activities: { MAINT: 'Maintenance', TRAIN: 'Training' } },
    { code: 'SALES-EU', description: 'Sales in Europe', activities: { FAIR: 'Trade fairs', VISIT: 'Customer visits' } },
    { code: 'SALES-US', description: 'Sales in the United States', activities: { VISIT: 'Customer visits' } },
  ],
  ORINPACK: [
    { code: 'PLANT-07', description: 'Bottling line, Reno', activities: {} },
    { code: 'PLANT-11', description: 'Can line, Columbus', activities: {} },
    { code: 'TRADE', description: 'Trade shows', activities: {} },
  ],
};
