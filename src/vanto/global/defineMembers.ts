/** Declares members of a class that is split into several files. Their `this` has the type of the whole class. */
export const defineMembers =
  <Whole>() =>
  <M>(table: M & ThisType<Whole>): M =>
    table;
