/** A bridge answers with a record or its JSON text; a failure comes as plain text and gives nothing. */
export function readPhoneAnswer<T>(answer: unknown): T | null {
  try {
    return (typeof answer === 'string' ? JSON.parse(answer) : answer) as T;
  } catch {
    return null;
  }
}
