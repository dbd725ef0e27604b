import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { gearId, levels } from '../../tables/gear.ts';
import { kinds } from '../../tables/gear-kinds.ts';
import { LEGEND, suitOf } from '../../tables/gear-suits.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { outfit } from './outfits.ts';

const { bodyEquip1, bodyEquip2 } = ItemIndex;

/** Of so many monsters one leaves a piece. */
const LUCK = 8;
/** How often it is Normal, Uncommon, Rare and Epic. */
const QUALITIES = [0.55, 0.3, 0.12, 0.03];
const UNCOMMON = 1;
const EPIC = 3;
/** From this level on monsters leave gear for adventures. */
const ADVENTURE = 20;

const beginners = oneForEach((_role: Role) => ({ hasFound: false }));

/** The piece of gear that a monster leaves to whoever has beaten it; mostly none. */
export function gearFrom(monster: { lv: number; isLord: boolean }, role: Role): string | undefined {
  const { record } = role;
  const beginner = beginners(role);
  if (!beginner.hasFound && record.lv < levels[1]) {
    beginner.hasFound = true;
    return outfit(record.vocation, levels[0], UNCOMMON)[0];
  }
  if (!monster.isLord && Math.random() >= 1 / LUCK) return undefined;
  const set = monster.lv < ADVENTURE || monster.isLord ? bodyEquip1 : bodyEquip2;
  const lv = levels.findLast((level) => level <= monster.lv) ?? levels[0];
  const quality = monster.isLord ? EPIC + Math.floor(Math.random() * 2) : anyQuality();
  // Half of what is legendary belongs to a suit of his own.
  const suit = quality === LEGEND && Math.random() < 0.5 ? suitOf(record.vocation, lv) : undefined;
  if (suit) return suit.pieces[Math.floor(Math.random() * suit.pieces.length)]!.tempId;
  // Mostly something for his own vocation.
  const fitting = kinds.filter(({ vocation }) => !vocation.length || vocation.includes(record.vocation));
  const choice = Math.random() < 0.7 ? fitting : kinds;
  return gearId({ set, lv, quality, kind: choice[Math.floor(Math.random() * choice.length)]! });
}

function anyQuality(): number {
  let luck = Math.random();
  return Math.max(
    0,
    QUALITIES.findIndex((part) => {
      luck -= part;
      return luck < 0;
    }),
  );
}
