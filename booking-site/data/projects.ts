import type { SiteCode } from './sites';

export interface Project {
  code: string;
  description: string;
  /** The names of the project's activities, by code. */
  activities: Record<string, string>;
}

/** The code of the project for trade shows. Every company that requires project codes has this project. */
export const engagementCode = 'TRADE';

const tradeShows = { code: engagementCode, description: 'Trade shows' };

/** The projects to which trips can be charged, at the companies that require a project code. */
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
