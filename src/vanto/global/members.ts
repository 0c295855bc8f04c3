/** Members of a class that is written in several files; in them `this` is the whole class. */
export const members =
  <Whole>() =>
  <M>(table: M & ThisType<Whole>): M =>
    table;
