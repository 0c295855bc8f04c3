/** The same function with its answers kept; at 5,000 of them it starts anew. */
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
