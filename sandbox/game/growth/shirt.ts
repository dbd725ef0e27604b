/*
 * Keeps a shirt for each role, with a level and stars that are raised for a price. A request pays
 * for its step first, which may refuse it, and only then stores the new state. Storing it also
 * refreshes the role's strength, which reads the state back through a strength source. The costs
 * are recorded on the way for a reset, while the growth order sets the state without price or
 * record.
 */
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { discountedPrice, type ShirtRow } from '../../../src/growth/shirt/shirt-steps.ts';
import { stepAttributes } from '../../../src/growth/steps.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { shirtLevels, shirtStars } from '../../tables/shirts.ts';
import { characterEvents } from '../characters/events.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import { Role } from '../characters/role.ts';
import { refreshStrength, strengthSources } from '../characters/strength.ts';
import { bagsOf } from '../items/bags.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { addGrowthOrder } from './growth-command.ts';
import { withPower } from './power.ts';

const HAS_HIGHEST_LEVEL = addReason(11070, 'No shirt can be better than this one.');
const TOO_LOW = addReason(11071, 'Your level is too low for it.');
const HAS_NO_SHIRT = addReason(11072, 'You have no shirt yet.');

const shirtOf = oneForEach((_role: Role) => ({
  level: 0,
  star: 0,
  /** Everything that the shirt's levels and stars have cost. A reset gives all of this back. */
  spent: new Map<string, number>(),
}));

const describe = (role: Role) => {
  const { level, star } = shirtOf(role);
  return { it1: level, it2: star };
};

/** Takes the price of the next step, which the account's bonfire reduces. */
function payStep(role: Role, next: ShirtRow | undefined, discount: number): void {
  const row = next ?? refuse(HAS_HIGHEST_LEVEL);
  if (role.record.lv < row.playerLv) refuse(TOO_LOW);
  const price = discountedPrice(row, role.netData.getNumber(discount));
  bagsOf(role).change((draft) => {
    for (const [id, count] of price) draft.spend(role, id, count);
  });
  // The level is still the old one, as the callers store the new one after paying. At level 0 this
  // was the purchase of the shirt itself, which isn't recorded because a reset leaves the shirt at
  // level 1. The recorded amounts are those after the discount, so a reset returns what was really
  // paid.
  const { level, spent } = shirtOf(role);
  if (level) for (const [id, count] of price) spent.set(id, (spent.get(id) ?? 0) + count);
}

/** Sets the shirt's level and stars. The client gets the new state first, then the answer to the request. */
function setShirt(role: Role, level: number, star: number) {
  // The state has to be stored before the refresh, since the strength source below reads it.
  Object.assign(shirtOf(role), { level, star });
  refreshStrength(role);
  role.player?.push(MsgId.S2C_563, describe(role));
  return describe(role);
}

on(MsgId.C2S_561, ({ role }) => {
  const { level, star } = shirtOf(role);
  // The current level is also the index of the next level's row: level 0 pays for row 0 and
  // becomes 1. Behind the last row there is none, and payStep refuses.
  payStep(role, shirtLevels[level], NET_ATT.net_chenyizhekou);
  // The purchase brings the first star with it; later levels leave the stars as they are.
  return { it: setShirt(role, level + 1, Math.max(star, 1)).it1 };
});

on(MsgId.C2S_562, ({ role }) => {
  const { level, star } = shirtOf(role);
  if (!level) refuse(HAS_NO_SHIRT);
  payStep(role, shirtStars[star], NET_ATT.net_chenyistarzhekou);
  return { it: setShirt(role, level, star + 1).it2 };
});

on(MsgId.C2S_564, ({ role }) => {
  const { level, spent } = shirtOf(role);
  if (!level) refuse(HAS_NO_SHIRT);
  bagsOf(role).change((draft) => {
    for (const [id, count] of spent) draft.earn(role, id, count);
  });
  // Without this, a second reset would pay out the same costs again.
  spent.clear();
  return setShirt(role, 1, 1);
});

characterEvents.becomesReady.add('shirt', (role) => role.player?.push(MsgId.S2C_563, describe(role)));

strengthSources.push((owner) => {
  if (!(owner instanceof Role)) return [];
  const { level, star } = shirtOf(owner);
  // Level 0 or star 0 looks at index -1, finds no row and adds nothing.
  const gains = [shirtLevels[level - 1], shirtStars[star - 1]].flatMap((row) => (row ? stepAttributes(row) : []));
  return withPower(gains);
});

/**
 * Text that is no number counts as 1, and so does 0. A fraction is rounded down, and a number
 * beyond the table becomes its last level.
 */
const clampLevel = (rows: readonly object[], wanted: number): number =>
  Math.min(Math.max(Math.floor(wanted) || 1, 1), rows.length);

addGrowthOrder('shirt', 'Shirt', 'Its level, and its stars', (role, level, star) => {
  setShirt(role, clampLevel(shirtLevels, Number(level)), clampLevel(shirtStars, star));
});
