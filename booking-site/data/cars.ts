/*
 * Holds the static data for rental cars: a list of models with their daily rates, and the
 * conditions of a rental. Both are plain arrays without a unique key, and one company has two
 * models in the list. Texts for travellers are pairs, with English first and French second.
 */
import type { Wording } from '../language';

/**
 * `as const` keeps the literal values, from which the type of `body` is derived. A new body style
 * has to be added here before a car can use it.
 */
export const bodies = ['hatchback', 'estate', 'suv'] as const;

export interface CarModel {
  /**
   * A two-character code, not a name. Each code in the list below has its name in `carCompanies`.
   */
  company: string;
  model: string;
  /**
   * Translated, unlike `model`, which is one text for both languages.
   */
  category: Wording;
  body: (typeof bodies)[number];
  /**
   * Required, so a car with a manual gearbox must say false explicitly.
   */
  isAutomatic: boolean;
  /** The price per day in euros, in a country with average prices. */
  rate: number;
}

/** The cars that are rented out as part of packages. */
export const fleet: CarModel[] = [
  {
    ...{ company: 'ZE', model: 'TOYOTA COROLLA OR SIMILAR', category: ['Compact', 'Compacte'] },
    ...{ body: 'hatchback', isAutomatic: true, rate: 46 },
  },
  {
    ...{ company: 'EP', model: 'VOLKSWAGEN POLO OR SIMILAR', category: ['Economy', 'Économique'] },
    ...{ body: 'hatchback', isAutomatic: false, rate: 39 },
  },
  {
    ...{ company: 'ZI', model: 'SKODA OCTAVIA ESTATE OR SIMILAR', category: ['Intermediate', 'Intermédiaire'] },
    ...{ body: 'estate', isAutomatic: true, rate: 58 },
  },
  {
    ...{ company: 'ET', model: 'NISSAN QASHQAI OR SIMILAR', category: ['Compact SUV', 'SUV compact'] },
    ...{ body: 'suv', isAutomatic: true, rate: 71 },
  },
  {
    ...{ company: 'EP', model: 'PEUGEOT 308 OR SIMILAR', category: ['Compact', 'Compacte'] },
    ...{ body: 'hatchback', isAutomatic: false, rate: 49 },
  },
];

/** The rental conditions. `type` is the letter that the reservation system uses for a condition. */
export const carTerms: { type: string; name: Wording; description: Wording }[] = [
  { type: 'M', name: ['Mileage', 'Kilométrage'], description: ['Unlimited', 'Illimité'] },
  {
    type: 'F',
    name: ['Fuel', 'Carburant'],
    description: ['Picked up full and returned full', 'Le plein au départ et au retour'],
  },
  {
    type: 'I',
    name: ['Insurance', 'Assurance'],
    description: [
      'Damage and theft, with an excess; third-party liability',
      'Dommages et vol, avec franchise ; responsabilité civile',
    ],
  },
  {
    type: 'D',
    name: ['Driver', 'Conducteur'],
    description: [
      'At least 25 years old, with a licence held for two years and a credit card in the same name',
      'Au moins 25 ans, permis depuis deux ans et carte de crédit à son nom',
    ],
  },
  {
    type: 'C',
    name: ['Cancellation', 'Annulation'],
    description: ['Free of charge until the pick-up', 'Sans frais jusqu’à la prise en charge'],
  },
];
