/**
 * Returns a function that caches the results of `compute` by key. When the cache contains 5,000 results, it is cleared
 * before the next one is added.
 */
export function remember<K, R>(compute: (key: K) => R): (key: K) => R {
  const answers = new Map<K, R>();
  return (key) => {
    let answer = answers.get(key);
    if (answer === undefined) {
      answer = compute(key);
      if (answers.size >= 5000) answers.clear();
      answers.set(key, answer);
    }
    return answer;
  };
}
