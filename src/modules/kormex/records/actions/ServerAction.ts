/** What an action of the booking site takes, and the model of its answer. */
export interface ServerAction<Input, Model = object> {
  input: Input;
  model: Model;
}
