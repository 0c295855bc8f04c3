import type { PageId } from '#kormex/cfg/PageId';

/** Rows of the page table that have no template yet. This list only gets shorter. */
export const pagesNotBuiltYet: PageId[] = ['kormex/outlookLogin'];
