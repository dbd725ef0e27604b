import type { DialogName } from '../src/ui/dialogs/dialog-name';

const galleryName = (name: string) => `Gallery${name}` as DialogName;

/** Names of the gallery's own dialogs and views. The prefix keeps them apart from those of the game. */
export const OwnDialog = {
  bag: galleryName('Bag'),
  things: galleryName('Things'),
  friends: galleryName('Friends'),
  notes: galleryName('Notes'),
  arena: galleryName('Arena'),
  role: galleryName('Role'),
  event: galleryName('Event'),
  prices: galleryName('Prices'),
} as const;
