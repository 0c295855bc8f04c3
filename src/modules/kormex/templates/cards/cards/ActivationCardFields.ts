export type { LoginCardFields as ActivationCardFields } from './LoginCardFields';
