/** Where an airline flies, and with what. */
export interface AirNetwork {
  /** Each of its flights begins or ends at one of these. */
  hubs: string[];
  /** Its flights connect with those of the same alliance. */
  alliance?: 'Oneworld' | 'SkyTeam' | 'Star';
  /** Sells on its own web site, short flights only and without connections. */
  webFares?: true;
  /** Aircraft for short, usual and long flights. */
  fleet: [short: string, usual: string, long: string];
}

export const airNetworks: Record<string, AirNetwork> = {
  AA: { hubs: ['DFW', 'CLT', 'MIA', 'ORD', 'PHL', 'PHX'], alliance: 'Oneworld', fleet: ['E75', '73H', '789'] },
  AC: { hubs: ['YYZ', 'YUL', 'YVR'], alliance: 'Star', fleet: ['E75', '223', '789'] },
  AF: { hubs: ['CDG'], alliance: 'SkyTeam', fleet: ['E90', '320', '77W'] },
  AM: { hubs: ['MEX'], alliance: 'SkyTeam', fleet: ['E90', '7M8', '789'] },
  AS: { hubs: ['SEA'], alliance: 'Oneworld', fleet: ['E75', '7M8', '789'] },
  AY: { hubs: ['HEL'], alliance: 'Oneworld', fleet: ['E90', '320', '359'] },
  AZ: { hubs: ['FCO'], fleet: ['223', '32N', '359'] },
  BA: { hubs: ['LHR'], alliance: 'Oneworld', fleet: ['320', '32N', '77W'] },
  DL: { hubs: ['ATL', 'BOS', 'DTW', 'JFK', 'MSP', 'SLC'], alliance: 'SkyTeam', fleet: ['E75', '32Q', '339'] },
  DY: { hubs: ['OSL', 'CPH', 'ARN'], webFares: true, fleet: ['73H', '7M8', '7M8'] },
  EI: { hubs: ['DUB'], fleet: ['320', '32N', '333'] },
  FR: { hubs: ['STN', 'DUB', 'BGY'], webFares: true, fleet: ['73H', '73H', '7M8'] },
  IB: { hubs: ['MAD'], alliance: 'Oneworld', fleet: ['CR9', '32N', '359'] },
  KL: { hubs: ['AMS'], alliance: 'SkyTeam', fleet: ['E90', '73H', '789'] },
  LH: { hubs: ['FRA', 'MUC'], alliance: 'Star', fleet: ['CR9', '32N', '359'] },
  LO: { hubs: ['WAW'], alliance: 'Star', fleet: ['E90', '7M8', '789'] },
  LX: { hubs: ['ZRH'], alliance: 'Star', fleet: ['E90', '223', '77W'] },
  NZ: { hubs: ['AKL'], alliance: 'Star', fleet: ['320', '32Q', '789'] },
  OS: { hubs: ['VIE'], alliance: 'Star', fleet: ['E90', '320', '789'] },
  SK: { hubs: ['CPH', 'OSL', 'ARN'], alliance: 'SkyTeam', fleet: ['CR9', '32N', '359'] },
  SN: { hubs: ['BRU'], alliance: 'Star', fleet: ['320', '32N', '333'] },
  SQ: { hubs: ['SIN'], alliance: 'Star', fleet: ['7M8', '7M8', '359'] },
  TK: { hubs: ['IST'], alliance: 'Star', fleet: ['320', '32Q', '77W'] },
  TP: { hubs: ['LIS'], alliance: 'Star', fleet: ['E90', '32N', '339'] },
  U2: { hubs: ['LGW', 'LTN', 'GVA', 'BER', 'MXP', 'NCE', 'AMS'], webFares: true, fleet: ['320', '320', '32N'] },
  UA: { hubs: ['EWR', 'ORD', 'IAH', 'DEN', 'SFO', 'IAD'], alliance: 'Star', fleet: ['E75', '73H', '789'] },
  VY: { hubs: ['BCN', 'ORY'], webFares: true, fleet: ['320', '320', '32N'] },
  WN: { hubs: ['MDW', 'BWI', 'HOU', 'LAS', 'DEN'], webFares: true, fleet: ['73H', '73H', '7M8'] },
};

/** The stations at which the trains of a line stop, in order; they run both ways. */
export interface RailLine {
  company: string;
  train: string;
  /** In kilometres an hour, as the crow flies. */
  speed: number;
  stations: string[];
}

export const railLines: RailLine[] = [
  { company: 'ES', train: 'Eurostar e320', speed: 160, stations: ['GBSPX', 'FRLIL', 'FRPNO'] },
  { company: 'SN', train: 'TGV INOUI', speed: 230, stations: ['FRPNO', 'FRLIL'] },
  { company: 'SN', train: 'TGV INOUI', speed: 210, stations: ['FRPLY', 'FRLPD'] },
  { company: 'SN', train: 'TGV INOUI', speed: 190, stations: ['FRLIL', 'FRLPD'] },
];
