/**
 * Returns a function that caches the results of `compute` by key. When the cache contains 5,000 results, it is cleared
 * before the next one is added.
 */
export function memoize<K, R>(compute: (key: K) => R): (key: K) => R {
  const cache = new Map<K, R>();
  return (key) => {
    let result = cache.get(key);
    if (result === undefined) {
      result = compute(key);
      if (cache.size >= 5000) cache.clear();
      cache.set(key, result);
    }
    return result;
  };
}
