/*
 * Provides sample contents for item cells, from quality 6 down to 1, with different marks such as
 * counts, locks and a plus.
 */
import type { CellContent } from '../src/ui/kit/item-cell';
import { shapeTexture } from '../src/ui/kit/textures';
import type { MaterialName, QualityId } from '../src/ui/kit/theme';

const item = (quality: QualityId, shape: string, material: MaterialName, marks: Partial<CellContent> = {}) => ({
  quality,
  // A function, as the texture depends on the size of the cell. `shapeTexture` runs only when this
  // is called, so importing the list draws nothing.
  picture: (size: number) => shapeTexture(shape, size, { material }),
  ...marks,
});

/** Sample items for item cells. */
export const items: readonly CellContent[] = [
  item(6, 'health-potion', 'ruby', { isNew: true }),
  item(5, 'templar-shield', 'gold', { locked: true }),
  item(5, 'wizard-staff', 'leather'),
  item(4, 'crested-helmet', 'steel', { plus: 7 }),
  item(4, 'secret-book', 'amethyst'),
  item(4, 'emerald', 'mint', { count: 3 }),
  item(3, 'boots', 'leather'),
  item(3, 'crystal-growth', 'sapphire', { count: 118 }),
  item(3, 'pocket-bow', 'leather', { locked: true }),
  item(2, 'present', 'ruby', { count: 5 }),
  item(2, 'magic-potion', 'leaf', { count: 99 }),
  item(2, 'scroll-unfurled', 'vellum', { count: 31, isNew: true }),
  item(1, 'rune-stone', 'steel', { count: 240 }),
  item(1, 'cape', 'cloth'),
  item(1, 'gauntlet', 'leather', { barred: true }),
];
