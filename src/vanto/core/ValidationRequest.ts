/**
 * Data to validate, with the name of the bean (schema) that describes it. If `json` is missing, the validator may set
 * it to the default of the bean.
 */
export interface ValidationRequest<T = unknown> {
  json: T;
  beanName: string;
}
