import type { Child } from '../src/engine/component';

/** One page of the gallery: a file in `pages/` that exports it as `page`. */
export interface Page {
  title: string;
  /** Where it stands among the others. */
  place: number;
  make: () => Child;
}

const found = import.meta.glob<Page>('./pages/*.tsx', { eager: true, import: 'page' });

export const pages: readonly Page[] = Object.values(found).sort((a, b) => a.place - b.place);
