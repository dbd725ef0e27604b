import type { Child } from '../src/engine/component';

/** A page of the gallery. Each file in `pages/` exports one as `page`. */
export interface Page {
  title: string;
  /** Sort key of the page in the list. */
  place: number;
  make: () => Child;
}

const pageModules = import.meta.glob<Page>('./pages/*.tsx', { eager: true, import: 'page' });

export const pages: readonly Page[] = Object.values(pageModules).sort((a, b) => a.place - b.place);
