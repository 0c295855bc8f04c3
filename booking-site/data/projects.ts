import type { SiteCode } from './sites';

export interface Project {
  code: string;
  description: string;
  /** By their codes. */
  activities: Record<string, string>;
}

/** Of a project that a booking takes at every company that asks for one. */
export const engagementCode = 'TRADE';

const tradeShows = { code: engagementCode, description: 'Trade shows' };

/** What trips are charged to, where a company wants to know it. */
export const projects: Partial<Record<SiteCode, Project[]>> = {
  KESTMAIN: [
    { code: 'PRJ-1042', description: 'Sea lock, south gate', activities: { SURVEY: 'Survey', BUILD: 'Construction' } },
    { code: 'PRJ-1057', description: 'Flood barrier, phase 2', activities: { SURVEY: 'Survey', TENDER: 'Tender' } },
    { code: 'PRJ-1103', description: 'Pumping stations', activities: { MAINT: 'Maintenance', TRAIN: 'Training' } },
    { code: 'SALES-EU', description: 'Sales in Europe', activities: { VISIT: 'Customer visits' } },
    { code: 'SALES-US', description: 'Sales in the United States', activities: { VISIT: 'Customer visits' } },
    { ...tradeShows, activities: { STAND: 'Work on our stand', VISIT: 'Visit' } },
  ],
  ORINPACK: [
    { code: 'PLANT-07', description: 'Bottling line, Reno', activities: {} },
    { code: 'PLANT-11', description: 'Can line, Columbus', activities: {} },
    { ...tradeShows, activities: {} },
  ],
};
