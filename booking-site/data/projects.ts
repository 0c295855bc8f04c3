/** What trips are charged to, where a company wants to know it: projects, and the activities of each. */
export const projects: { code: string; description: string; activities: Record<string, string> }[] = [
  { code: 'PRJ-1042', description: 'Sea lock, south gate', activities: { SURVEY: 'Survey', BUILD: 'Construction' } },
  { code: 'PRJ-1057', description: 'Flood barrier, phase 2', activities: { SURVEY: 'Survey', TENDER: 'Tender' } },
  { code: 'PRJ-1103', description: 'Pumping stations', activities: { MAINT: 'Maintenance', TRAIN: 'Training' } },
  { code: 'SALES-EU', description: 'Sales in Europe', activities: { FAIR: 'Trade fairs', VISIT: 'Customer visits' } },
  { code: 'SALES-US', description: 'Sales in the United States', activities: { VISIT: 'Customer visits' } },
];
