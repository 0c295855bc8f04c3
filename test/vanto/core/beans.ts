import type { Bean } from '#types/definitions';

let packages = 0;

/** Defines a package of beans and returns its name. */
export function declareBeans($beans: Record<string, Bean>, $namespaces?: Record<string, string>): string {
  const $package = `sample.Beans${packages++}`;
  Vanto.beanDefinitions({ $package, $namespaces: { json: 'vanto.core.JsonTypes', ...$namespaces }, $beans });
  return $package;
}

/** Returns the value as the validator has changed it, with its defaults filled in. */
export function normalize(json: unknown, beanName: string): unknown {
  const request = { json, beanName };
  vanto.core.JsonValidator.normalize(request);
  return request.json;
}
