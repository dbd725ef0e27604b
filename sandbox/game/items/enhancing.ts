/*
 * Raises the enhancement levels of the equipment places and the tier of the chain that rests on
 * them, and turns both into stats. Both values live in the role's extension. The request handlers
 * and the world command read them there and write them back through two save functions, which also
 * refresh the character's strength. Slain monsters supply the stones that the levels cost.
 */
import { ITEM_ID, ItemIndex } from '../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { enhancementPower, sumAttributeGains } from '../../../src/items/enhancing/gains.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { chain, costAt, echoes, gainsAt, MAX_LEVEL } from '../../tables/enhancing.ts';
import { characterEvents } from '../characters/events.ts';
import { Role } from '../characters/role.ts';
import { refreshStrength, strengthSources } from '../characters/strength.ts';
import { dropItem } from '../combat/rewards.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { addWorldCommand } from '../world/gm-commands.ts';
import { bagsOf } from './bags.ts';

const NOWHERE = addReason(10910, 'There is nothing to enhance.');
const LAST = addReason(10911, 'Max Lv Reached!');
const TOO_LOW = addReason(10912, 'Your level is too low to enhance this any further.');
const NO_GOLD = addReason(10913, 'You need more Bound Gold.');
const NO_STONES = addReason(10914, 'You need more Enhancement Stones.');
const NOT_YET = addReason(10915, 'Some places are still too low for that.');

const { bodyEquip1 } = ItemIndex;
const { PubStrengthen, SelfStrengthen } = ITEM_ID;

/** One in this many monsters drops enhancement stones. */
const MONSTERS_PER_DROP = 2;
const MIN_LEVEL = 5;

/**
 * Gives a new array indexed by place, so callers may change it freely; nothing reaches the role
 * before saveLevels. The index matches it1 because saveLevels writes the places in that order.
 */
const enhanceLevelsOf = ({ extension }: Role): number[] =>
  extension.zbStrengLvs!.find(({ weidu }) => weidu === bodyEquip1)!.lvs.map(({ it2 }) => it2);

/**
 * Counts the tiers already gained: 0 means none, chain[tier] is the next one and chain[tier - 1]
 * the current one.
 */
const chainTierOf = ({ extension }: Role): number =>
  extension.zbStrengSuits!.find(({ it1 }) => it1 === bodyEquip1)!.it2;

function saveLevels(role: Role, levels: readonly number[]): void {
  const lvs = levels.map((it2, it1) => ({ it1, it2 }));
  const others = role.extension.zbStrengLvs!.filter(({ weidu }) => weidu !== bodyEquip1);
  // Entries of other sets are carried over. The extension has to be replaced before the refresh,
  // which would otherwise work from the old levels.
  role.extension = { ...role.extension, zbStrengLvs: [{ weidu: bodyEquip1, lvs }, ...others] };
  refreshStrength(role);
}

/**
 * Returns the stored entry, because it also serves as the answer to the request and as the body of
 * the pushed message.
 */
function saveChainTier(role: Role, it2: number) {
  const own = { it1: bodyEquip1, it2 };
  const others = role.extension.zbStrengSuits!.filter(({ it1 }) => it1 !== bodyEquip1);
  role.extension = { ...role.extension, zbStrengSuits: [own, ...others] };
  refreshStrength(role);
  return own;
}

on(MsgId.C2S_53, ({ role }, { weidu, buwei }) => {
  const levels = enhanceLevelsOf(role);
  const level = levels[buwei];
  // A place outside the list, such as 16, reads as undefined and is refused before any price is
  // looked up.
  if (weidu !== bodyEquip1 || level === undefined) refuse(NOWHERE);
  if (level === MAX_LEVEL) refuse(LAST);
  // Payment comes before the level is saved, so a refusal thrown in pay leaves the levels as they
  // were.
  pay(role, costAt(level));
  levels[buwei] = level + 1;
  saveLevels(role, levels);
  characterEvents.performsAction.tell(role, 'enhanced');
  return { lv: level + 1, buwei };
});

/** Takes the price of an enhancement, using stones that are bound to the character first. */
function pay(role: Role, { needLv, gold, stones }: ReturnType<typeof costAt>): void {
  const bags = bagsOf(role);
  const left = role.netData.getNumber(NET_ATT.net_bind_money) - gold;
  // With 3 stones needed and 1 bound stone owned, this is 1, and the other 2 must come from the
  // ordinary ones.
  const own = Math.min(stones, bags.count(SelfStrengthen));
  if (role.record.lv < needLv) refuse(TOO_LOW);
  if (left < 0) refuse(NO_GOLD);
  if (bags.count(PubStrengthen) < stones - own) refuse(NO_STONES);
  // All refusals lie above this point, so nothing has been taken when one is thrown.
  bags.change((draft) => {
    draft.values.net_bind_money = left;
    draft.take(SelfStrengthen, own);
    draft.take(PubStrengthen, stones - own);
  });
}

on(MsgId.C2S_54, ({ role }, { it }) => {
  const tier = chainTierOf(role);
  const next = chain[tier];
  if (it !== bodyEquip1) refuse(NOWHERE);
  if (!next) refuse(LAST);
  // One place below the required level is enough to hold back the whole tier.
  if (enhanceLevelsOf(role).some((level) => level < next.strengLv)) refuse(NOT_YET);
  return saveChainTier(role, tier + 1);
});

/**
 * Stats from the enhancement levels of all slots, from their chain, and from worn gear of the abyss. The levels count
 * even for empty slots.
 */
strengthSources.push((owner) => {
  if (!(owner instanceof Role)) return [];
  const levels = enhanceLevelsOf(owner);
  // Without a tier the index is -1, which gives undefined: no percentage and no magics are added.
  const tier = chain[chainTierOf(owner) - 1];
  const more = tier?.strengVal[0] ?? 0;
  // Counts the worn pieces with source 1. All echoes whose num is within this count apply
  // together, not just the highest.
  const ofAbyss = bagsOf(owner)
    .slotsOf(bodyEquip1)
    .filter((item) => item?.source === 1).length;
  return [
    ...sumAttributeGains(
      levels.flatMap((level, place) => gainsAt(level, place)),
      more,
    ),
    ['zhanli', enhancementPower(levels, more)],
    ...(tier?.magics.map((id, i) => [id, tier.magicsPars[i]!] as const) ?? []),
    ...echoes.filter(({ num }) => num <= ofAbyss).flatMap(({ gain, zhanli }) => [gain, ['zhanli', zhanli] as const]),
  ];
});

characterEvents.killsMonster.add('enhancing', ({ monster, killers: [best] }) => {
  const { lv } = monster.strength;
  // Only the first of the killers counts, and only if it is a player's character of level 5 or
  // more; then the chance is one half.
  if (!best?.role.player || best.strength.lv < MIN_LEVEL || Math.random() >= 1 / MONSTERS_PER_DROP) return;
  // A monster of level 9 drops 1 stone, one of level 35 drops 1 + 3 = 4.
  dropItem(monster, best, PubStrengthen, 1 + Math.floor(lv / 10));
});

addWorldCommand('enhance', 'Enhance', 'A level for all sixteen places', (self, [wanted]) => {
  const { role } = self;
  // Text that is no number becomes 0, as does -3; 7.9 becomes 7, and anything above MAX_LEVEL is
  // cut to it.
  const lv = Math.min(Math.max(Math.floor(Number(wanted)) || 0, 0), MAX_LEVEL);
  const levels = enhanceLevelsOf(role).fill(lv);
  saveLevels(role, levels);
  for (const buwei of levels.keys()) role.player?.pushAny(MsgId.S2C_53, { lv, buwei });
  const reached = chain.filter(({ strengLv }) => strengLv <= lv).length;
  // The tier is only ever lowered here, to what the new level still supports. Raising it is left
  // to C2S_54.
  if (reached < chainTierOf(role)) role.player?.pushAny(MsgId.S2C_54, saveChainTier(role, reached));
});
