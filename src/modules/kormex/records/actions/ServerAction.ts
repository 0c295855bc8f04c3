/**
 * A server action is one kind of request to the booking site. `input` is the data that it sends, and `model` is the
 * data in the response.
 */
export interface ServerAction<Input, Model = object> {
  input: Input;
  model: Model;
}
