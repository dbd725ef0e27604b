import * as better from './better';
import * as containers from './containers';
import * as taking from './item-messages';
import * as rows from './item-rows';
import { ItemStore } from './item-store';
import { NewPieces } from './new-pieces';
import * as holdings from './owned-items';
import * as requests from './requests';
import * as specialUses from './special-uses';
import * as using from './using';

/** The player's items: lookups, names, and what can be done with an item. */
export const ItemManager = {
  ...rows,
  ...holdings,
  ...better,
  ...requests,
  ...using,
  ...specialUses,
  ...taking,
  getCountByIndexX: containers.slotCountOf,
  getPteBagMaxCount: containers.getPteBagMaxCount,
  getStorageMax: containers.getStorageMax,
  getInstance: () => ItemStore.getInstance(),
  newPieces: () => NewPieces.getInstance(),
};
