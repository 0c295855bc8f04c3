/** Data to complete and check against a bean; a missing record may be replaced by the bean's default. */
export interface ValidationRequest<T = unknown> {
  json: T;
  beanName: string;
}
