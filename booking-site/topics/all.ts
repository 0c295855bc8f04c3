export { activation } from './activation';
export { approval } from './approval';
export { flightStatus } from './flightStatus';
export { login } from './login';
export { places } from './places';
export { search } from './search';
export { trips } from './trips';
