import { vaultRewards } from '../../../tables/guild-duel.ts';
import { type Item, makeItem } from '../../items/goods.ts';
import { below, pick } from '../../items/luck.ts';

const LEAST = 20;
/** For each who has signed up: nobody opens more. */
const EACH = 3;
const COMMON = 1;

class Box {
  /** The id of his character. */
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

function fill(type: number): Box {
  const row = pick(vaultRewards.filter((one) => one.type === type));
  const [tempId, count] = pick(row.rewards);
  return new Box(tempId, Number(count));
}

/** What a guild finds when a duel is over. */
export class Vault {
  readonly boxes: readonly Box[];

  constructor(members: number) {
    const boxes = Array.from({ length: Math.max(LEAST, EACH * members) }, () => fill(COMMON));
    this.boxes = boxes.with(below(boxes.length), fill(COMMON + 1));
  }

  get closed(): Box[] {
    return this.boxes.filter(({ finder }) => !finder);
  }
}
