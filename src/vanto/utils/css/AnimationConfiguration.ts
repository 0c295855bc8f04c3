/** One element that leaves, one that comes, or both. */
export interface AnimationConfiguration {
  from?: HTMLElement | null;
  to?: HTMLElement | null;
  reverse?: boolean;
  /** 1, the default, is plain, 2 mixed, 3 three-dimensional. */
  type?: number;
  /** Class of hidden elements. */
  hiddenClass?: string;
}
