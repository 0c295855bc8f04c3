import type { TemplatePath, TemplateScope } from '#types/definitions';

/** The data of a sample template. The fields are shown in the order in which they are defined. */
type SampleData = Record<string, unknown>;

interface Showcase {
  classpath: TemplatePath;
  columns: Record<string, SampleData>;
}

interface Sample {
  head: string;
  classpath: TemplatePath;
  data: SampleData;
  text: string;
}

const sizes = ['small', 'normal', 'large'];

const createSizeColumns = (data: SampleData): Showcase['columns'] =>
  Object.fromEntries(sizes.map((sizeToDisplay) => [sizeToDisplay, { ...data, sizeToDisplay }]));

const common = 'modules.core.ui.common';
const start = new Date(2027, 5, 15, 9, 35);
const end = new Date(2027, 5, 18, 17, 5);
const date = { classpath: `${common}.CardDate` } as const;
const stay = { classpath: `${common}.CheckInCheckOutDate` } as const;
const span = { departureDate: start, arrivalDate: end };

const stops = { location1: 'LHR', location2: 'NCE', stops: 1, difference: '2h05' };
const terminals = { terminal1: 'T5', terminal2: 'T1' };
const line = {
  type: 'AIR',
  departureTime: '09:35',
  arrivalTime: '12:40',
  departureLocation: 'Heathrow,London',
  arrivalLocation: 'Cote d Azur,Nice',
  departureLocationCode: 'LHR',
  arrivalLocationCode: 'NCE',
  duration: '2h05',
  company: { name: 'British Airways', code: 'BA' },
};
const train = {
  ...line,
  type: 'RAIL',
  departureLocation: 'Gare De Lyon,Paris',
  arrivalLocation: 'Part Dieu,Lyon',
  departureLocationCode: '',
  arrivalLocationCode: '',
  duration: '1h58m',
  company: { name: 'SNCF', code: 'SN' },
};
const route = { title: 'London > Nice', cardDate: true, dateToDisplay: start };
const trip = {
  ...route,
  iconShow: false,
  pnrContent: 'KX4T7P',
  approvalStatus: 'Confirmed',
};

/** Formats a value as source code. The Swedish locale writes dates in a format that `new Date` can parse. */
const formatAsSourceCode = (value: unknown): string =>
  value instanceof Date ? `new Date("${value.toLocaleString('sv')}")` : JSON.stringify(value);

/** The templates to show, with sample data for each column. The keys are the titles of the cards on the demo page. */
const showcases: Record<string, Showcase | undefined> = {
  cardDateLeft: { ...date, columns: createSizeColumns({ align: 'left', dateToDisplay: start, time: true }) },
  cardDateRight: { ...date, columns: createSizeColumns({ align: 'right', dateToDisplay: start, time: true }) },
  cardCheckInCheckOutDay: { ...stay, columns: createSizeColumns({ label: 'day', ...span }) },
  cardCheckInCheckOutNight: { ...stay, columns: createSizeColumns({ label: 'night', ...span }) },
  tripListCard: {
    classpath: 'modules.core.ui.card.TripListCard',
    columns: {
      CAR: { ...trip, pnr: { containingCarSegment: true } },
      HOTEL: { ...trip, pnr: { containingHotelSegment: true } },
      AIR: { ...trip, pnr: { containingAirSegment: true } },
    },
  },
  stopOver: {
    classpath: `${common}.StopOver`,
    columns: {
      Full: { ...stops, ...terminals },
      'No Terminal': stops,
      'No Stops and Duration': { location1: 'LHR', location2: 'NCE', ...terminals },
    },
  },
  LocationTimeStopOver: {
    classpath: `${common}.LocationTimeStopOver`,
    columns: { Type1: line, Type2: line, Type3: line },
  },
  BaseSegmentCard: {
    classpath: 'modules.core.ui.card.BaseSegmentCard',
    columns: {
      AIR: { ...route, iconShow: true, isImageRequired: true, ...line, flightNumber: '347' },
      RAIL: { ...route, title: 'Paris > Lyon', iconShow: true, isImageRequired: true, ...train, flightNumber: '6609' },
      HOTEL: { title: 'Hotel', iconShow: true, type: 'HOTEL', checkInCheckOutDate: true, ...span },
    },
  },
};

/**
 * A card of the demo page. It shows a shared template with sample data, and the statements that include the template.
 */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.core.ui.card.AccordionCardScript',
  $fields: {} as {
    data: TemplateScope<'modules.kormex.templates.cards.ExpendableCardLayout'>['data'] & { title?: string };
  },
  $prototype: {
    /**
     * The fixed parts of the template statement that the card displays as text. In the template itself, they would be
     * run as code.
     */
    statementParts: { start: '{@html:Template{', data: 'data: {', dataEnd: '}', end: '}/}' },

    createSamples(): Sample[] {
      const { title = '' } = this.data;
      const showcase = showcases[title.replace('StopOverOutlook', 'StopOver')];
      if (!showcase) return [];
      const isEmbedded = title.startsWith('Location') && kormex.appCtrl.getIsOutlookContext();
      const classpath = isEmbedded ? (`${common}.LocationTimeStopOverOutlook` as const) : showcase.classpath;
      return Object.entries(showcase.columns).map(([head, data]) => ({
        head,
        classpath,
        // Each template gets a copy, because templates may change their data.
        data: structuredClone(data),
        text: Object.entries(data)
          .map(([name, value]) => `${name}: ${formatAsSourceCode(value)}`)
          .join(','),
      }));
    },
  },
});
