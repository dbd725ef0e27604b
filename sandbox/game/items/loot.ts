import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { fitsVocation } from '../../../src/items/model/wearing.ts';
import { type GearMake, GearQuality, gearId, gearLevelAt, levels, MIN_ADVENTURE_LEVEL } from '../../tables/gear.ts';
import { gearKinds } from '../../tables/gear-kinds.ts';
import { suitOf } from '../../tables/gear-suits.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { gearSetIds } from './gear-sets.ts';
import { pickRandom, randomBelow } from './random.ts';

const { bodyEquip1, bodyEquip2 } = ItemIndex;
const { UNCOMMON, EPIC, LEGEND } = GearQuality;

/** One in this many monsters drops a piece of gear. */
const MONSTERS_PER_DROP = 8;
/** Chances that a dropped piece is Normal, Uncommon, Rare or Epic. */
const QUALITY_CHANCES = [0.55, 0.3, 0.12, 0.03];

const beginners = oneForEach((_role: Role) => ({ hasFound: false }));

/**
 * Returns the id of the gear that a monster drops for a character; mostly none. A beginner's first monster drops a
 * weapon.
 */
export function rollGearDrop(monster: { lv: number; isLord: boolean }, role: Role): string | undefined {
  const { record } = role;
  const beginner = beginners(role);
  if (!beginner.hasFound && record.lv < levels[1]) {
    beginner.hasFound = true;
    return gearSetIds(record.vocation, levels[0], UNCOMMON)[0];
  }
  if (!monster.isLord && Math.random() >= 1 / MONSTERS_PER_DROP) return undefined;
  const set = monster.lv < MIN_ADVENTURE_LEVEL || monster.isLord ? bodyEquip1 : bodyEquip2;
  return randomPieceFor(role, {
    set,
    lv: gearLevelAt(monster.lv),
    quality: monster.isLord ? EPIC + randomBelow(2) : randomQuality(),
  });
}

/** Returns the kinds of gear that the character's class can wear. */
export const wearableKinds = ({ record }: Role): GearMake['kind'][] =>
  gearKinds.filter((kind) => fitsVocation({ row: kind }, record.vocation));

/** Returns a random piece of gear for a character, mostly gear that the character's class can wear. */
export function randomPieceFor(role: Role, { set, lv, quality }: Omit<GearMake, 'kind'>): string {
  // Half of the legendary pieces belong to a suit of the character's class.
  const suit = quality === LEGEND && Math.random() < 0.5 ? suitOf(role.record.vocation, lv) : undefined;
  if (suit) return pickRandom(suit.pieces).tempId;
  return gearId({ set, lv, quality, kind: pickRandom(Math.random() < 0.7 ? wearableKinds(role) : gearKinds) });
}

function randomQuality(): number {
  let luck = Math.random();
  return Math.max(
    0,
    QUALITY_CHANCES.findIndex((part) => {
      luck -= part;
      return luck < 0;
    }),
  );
}
