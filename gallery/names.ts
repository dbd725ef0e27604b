import type { DialogName } from '../src/ui/dialogs/dialog-name';

const own = (name: string) => `Gallery${name}` as DialogName;

/** The gallery's own dialogs and views. They never take the name of one of the game's. */
export const OwnDialog = {
  bag: own('Bag'),
  things: own('Things'),
  friends: own('Friends'),
  notes: own('Notes'),
  arena: own('Arena'),
  role: own('Role'),
  event: own('Event'),
  prices: own('Prices'),
} as const;
