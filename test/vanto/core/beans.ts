import type { Bean } from '#types/definitions';

let packages = 0;

/** Declares a bean package and answers its name. */
export function declareBeans($beans: Record<string, Bean>, $namespaces?: Record<string, string>): string {
  const $package = `sample.Beans${packages++}`;
  Vanto.beanDefinitions({ $package, $namespaces: { json: 'vanto.core.JsonTypes', ...$namespaces }, $beans });
  return $package;
}

/** The value as the validator leaves it. */
export function normalize(json: unknown, beanName: string): unknown {
  const request = { json, beanName };
  vanto.core.JsonValidator.normalize(request);
  return request.json;
}
