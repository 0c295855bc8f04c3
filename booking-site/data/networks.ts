/** The routes and the aircraft of an airline. */
export interface AirNetwork {
  /** The airports at which the airline is based. Each of its flights begins or ends at one of them. */
  hubs: string[];
  /** The airline's alliance. A connection can combine flights of airlines in the same alliance. */
  alliance?: 'Oneworld' | 'SkyTeam' | 'Star';
  /**
   * Set for a low-cost airline: "webFare" if it sells its flights on its own website, and "ticketless" if it issues no
   * tickets. Low-cost airlines sell no connections.
   */
  lowCost?: 'webFare' | 'ticketless';
  /** The code of another airline that operates the short flights. */
  partner?: string;
  /** The aircraft for short, medium and long flights. */
  fleet: [short: string, usual: string, long: string];
}

export const airNetworks: Record<string, AirNetwork> = {
  A3: { hubs: ['ATH'], alliance: 'Star', fleet: ['320', '32N', '32Q'] },
  AA: {
    hubs: ['CLT', 'DCA', 'DFW', 'LGA', 'MIA', 'ORD', 'PHL', 'PHX'],
    alliance: 'Oneworld',
    partner: 'MQ',
    fleet: ['E75', '73H', '789'],
  },
  AC: { hubs: ['YTZ', 'YUL', 'YVR', 'YYZ'], alliance: 'Star', partner: 'QK', fleet: ['E75', '223', '789'] },
  AF: { hubs: ['CDG', 'ORY'], alliance: 'SkyTeam', partner: 'A5', fleet: ['E90', '320', '77W'] },
  AM: { hubs: ['MEX'], alliance: 'SkyTeam', fleet: ['E90', '7M8', '789'] },
  AS: { hubs: ['SEA'], alliance: 'Oneworld', fleet: ['E75', '7M8', '789'] },
  AY: { hubs: ['HEL'], alliance: 'Oneworld', fleet: ['E90', '320', '359'] },
  AZ: { hubs: ['FCO', 'LIN'], fleet: ['223', '32N', '359'] },
  BA: { hubs: ['LCY', 'LGW', 'LHR'], alliance: 'Oneworld', fleet: ['320', '32N', '77W'] },
  DL: {
    hubs: ['ATL', 'BOS', 'DTW', 'JFK', 'LGA', 'MSP', 'SLC'],
    alliance: 'SkyTeam',
    partner: '9E',
    fleet: ['CR9', '32Q', '339'],
  },
  DY: { hubs: ['ARN', 'CPH', 'OSL'], lowCost: 'webFare', fleet: ['73H', '7M8', '7M8'] },
  EI: { hubs: ['DUB'], fleet: ['320', '32N', '333'] },
  FR: { hubs: ['DUB', 'EIN', 'STN'], lowCost: 'ticketless', fleet: ['73H', '73H', '7M8'] },
  IB: { hubs: ['MAD'], alliance: 'Oneworld', fleet: ['CR9', '32N', '359'] },
  KL: { hubs: ['AMS'], alliance: 'SkyTeam', partner: 'WA', fleet: ['E90', '73H', '789'] },
  LH: { hubs: ['FRA', 'MUC'], alliance: 'Star', partner: 'CL', fleet: ['CR9', '32N', '359'] },
  LO: { hubs: ['WAW'], alliance: 'Star', fleet: ['E90', '7M8', '789'] },
  LX: { hubs: ['ZRH'], alliance: 'Star', fleet: ['E90', '223', '77W'] },
  NZ: { hubs: ['AKL'], alliance: 'Star', fleet: ['320', '32Q', '789'] },
  OS: { hubs: ['VIE'], alliance: 'Star', fleet: ['E90', '320', '789'] },
  SK: { hubs: ['ARN', 'BMA', 'CPH', 'OSL'], alliance: 'SkyTeam', fleet: ['CR9', '32N', '359'] },
  SQ: { hubs: ['SIN'], alliance: 'Star', fleet: ['7M8', '7M8', '359'] },
  TB: { hubs: ['BRU'], lowCost: 'webFare', fleet: ['73H', '73H', '7M8'] },
  TK: { hubs: ['IST', 'SAW'], alliance: 'Star', fleet: ['320', '32Q', '77W'] },
  TP: { hubs: ['LIS'], alliance: 'Star', fleet: ['E90', '32N', '339'] },
  U2: { hubs: ['AMS', 'BER', 'GVA', 'LGW', 'LTN', 'MXP', 'NCE'], lowCost: 'webFare', fleet: ['320', '320', '32N'] },
  UA: { hubs: ['DEN', 'EWR', 'IAD', 'IAH', 'LAX', 'ORD', 'SFO'], alliance: 'Star', fleet: ['E75', '73H', '789'] },
  VY: { hubs: ['BCN', 'ORY'], lowCost: 'webFare', fleet: ['320', '320', '32N'] },
  WN: { hubs: ['BWI', 'DEN', 'HOU', 'LAS', 'MDW'], lowCost: 'webFare', fleet: ['73H', '73H', '7M8'] },
};

/**
 * Airports of cities that have a more important airport. An airline flies there only if the airport is one of its hubs.
 */
export const secondaryAirports = [
  ...['BMA', 'DCA', 'HOU', 'LCY', 'LGA', 'LGW', 'LIN', 'LTN', 'MDW', 'ORY', 'SAW', 'STN', 'YTZ'],
];

/** Airports that are too expensive for low-cost airlines. */
export const expensiveAirports = ['EWR', 'FRA', 'JFK', 'LHR'];

/** A railway line, with the stations at which its trains stop. The trains run in both directions. */
export interface RailLine {
  company: string;
  train: string;
  /** The average speed in kilometres per hour, relative to the straight-line distance between two stations. */
  speed: number;
  stations: string[];
}

export const railLines: RailLine[] = [
  { company: 'ES', train: 'Eurostar', speed: 160, stations: ['GBSPX', 'FRLIL', 'FRPNO'] },
  { company: 'ES', train: 'Eurostar', speed: 160, stations: ['GBSPX', 'FRLIL', 'BEBRU', 'NLRTD', 'NLAMS'] },
  { company: 'ES', train: 'Eurostar', speed: 180, stations: ['FRPNO', 'BEBRU', 'NLRTD', 'NLAMS'] },
  { company: 'ES', train: 'Eurostar', speed: 150, stations: ['FRPNO', 'BEBRU', 'DECGN'] },
  { company: 'SN', train: 'TGV INOUI', speed: 230, stations: ['FRPNO', 'FRLIL'] },
  { company: 'SN', train: 'TGV INOUI', speed: 220, stations: ['FRPLY', 'FRLPD', 'FRMSC', 'FRNIC'] },
  { company: 'SN', train: 'TGV INOUI', speed: 190, stations: ['FRLIL', 'FRLPD', 'FRMSC'] },
  { company: 'SN', train: 'TGV INOUI', speed: 230, stations: ['FRPMO', 'FRBOJ', 'FRTLS'] },
  { company: 'SN', train: 'TGV INOUI', speed: 160, stations: ['FRPMO', 'FRNTE'] },
  { company: 'SN', train: 'TGV INOUI', speed: 220, stations: ['FRPST', 'FRRHE', 'FRSXB'] },
  { company: 'SN', train: 'TGV INOUI', speed: 130, stations: ['FRPLY', 'FRLPD', 'ESBCN'] },
  { company: 'SN', train: 'TGV INOUI', speed: 100, stations: ['FRPLY', 'FRLPD', 'ITMIL'] },
  { company: 'SN', train: 'TGV Lyria', speed: 130, stations: ['FRPLY', 'CHGVA'] },
  { company: 'SN', train: 'TGV Lyria', speed: 130, stations: ['FRPLY', 'CHBSL', 'CHZRH'] },
  { company: 'DB', train: 'ICE', speed: 120, stations: ['FRPST', 'FRSXB', 'DEFRA'] },
  { company: 'DB', train: 'ICE', speed: 110, stations: ['NLAMS', 'NLUTC', 'DECGN', 'DEFRA'] },
  { company: 'DB', train: 'ICE', speed: 110, stations: ['DECGN', 'DEFRA', 'DEMUC'] },
  { company: 'DB', train: 'ICE', speed: 130, stations: ['DEHAM', 'DEBER', 'DEMUC'] },
  { company: 'DB', train: 'ICE', speed: 110, stations: ['DEBER', 'DEFRA', 'CHBSL', 'CHZRH'] },
  { company: 'OB', train: 'Railjet', speed: 95, stations: ['CHZRH', 'DEMUC', 'ATVIE'] },
  { company: 'BE', train: 'InterCity', speed: 95, stations: ['BEBGS', 'BEBRU'] },
  { company: 'SB', train: 'InterCity', speed: 85, stations: ['CHGVA', 'CHZRH'] },
  { company: 'SB', train: 'EuroCity', speed: 75, stations: ['CHBSL', 'CHZRH', 'ITMIL'] },
  { company: 'SJ', train: 'X 2000', speed: 135, stations: ['SESTO', 'SEGOT'] },
  { company: 'TI', train: 'Frecciarossa', speed: 165, stations: ['ITMIL', 'ITROM'] },
  { company: 'RE', train: 'AVE', speed: 200, stations: ['ESBCN', 'ESMAD'] },
  { company: 'GR', train: 'Azuma', speed: 130, stations: ['GBKGX', 'GBYRK', 'GBEDB'] },
  { company: 'VT', train: 'Pendolino', speed: 130, stations: ['GBEUS', 'GBBHM', 'GBMAN'] },
  { company: 'ZA', train: 'Acela', speed: 105, stations: ['USBOS', 'USNYP', 'USPHL', 'USWAS'] },
  { company: 'VR', train: 'Corridor', speed: 100, stations: ['CAMTR', 'CATOR'] },
];
