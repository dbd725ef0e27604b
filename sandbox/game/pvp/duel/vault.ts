import { vaultRewards } from '../../../tables/guild-duel.ts';
import { type Item, makeItem } from '../../items/item.ts';
import { pickRandom, randomBelow } from '../../items/random.ts';

const MIN_BOXES = 20;
/** Number of boxes for each member who has signed up, which is also the most that a member can open. */
const BOXES_PER_MEMBER = 3;
const COMMON_BOX = 1;

class VaultBox {
  /** Id of the character who has opened the box; undefined while the box is closed. */
  finder?: string;
  private found?: Item;

  constructor(
    readonly tempId: string,
    readonly count: number,
  ) {}

  get item(): Item {
    this.found ??= makeItem(this.tempId, this.count);
    return this.found;
  }
}

function makeBox(type: number): VaultBox {
  const row = pickRandom(vaultRewards.filter((one) => one.type === type));
  const [tempId, count] = pickRandom(row.rewards);
  return new VaultBox(tempId, Number(count));
}

/** Boxes that a guild gets after a battle. */
export class Vault {
  readonly boxes: readonly VaultBox[];

  constructor(members: number) {
    const boxes = Array.from({ length: Math.max(MIN_BOXES, BOXES_PER_MEMBER * members) }, () => makeBox(COMMON_BOX));
    this.boxes = boxes.with(randomBelow(boxes.length), makeBox(COMMON_BOX + 1));
  }

  get closed(): VaultBox[] {
    return this.boxes.filter(({ finder }) => !finder);
  }
}
