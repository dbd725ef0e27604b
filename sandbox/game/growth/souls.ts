/*
 * Runs the war souls, badge and milestones that an account's characters share. Battleground points
 * open souls, and the points of each character are added to the shared total on ticks and before a
 * state is described or a soul is raised. A request checks this total, pays through the bags,
 * changes the shared state, and then sends it to the client and refreshes the role's strength. The
 * strength source works out its bonuses from the shared state each time. Killed monsters drop the
 * items, and growth orders set levels without a price.
 */
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { averageLevel, LOCKED_SOUL_STATE, soulStepKey } from '../../../src/growth/souls/soul-rules.ts';
import { priceOfStep, type UpgradeStepRow } from '../../../src/growth/steps.ts';
import { MsgId, type PartialAnswerBody } from '../../../src/net/message-proto.ts';
import { LORD } from '../../tables/monsters.ts';
import {
  badgeLevels,
  EMBER,
  milestones,
  SPARK,
  soulLevels,
  soulStars,
  souls,
  UNLOCK_LEVEL,
} from '../../tables/souls.ts';
import { characterEvents } from '../characters/events.ts';
import { Role } from '../characters/role.ts';
import { type AttributeBonus, refreshStrength, strengthSources } from '../characters/strength.ts';
import { dropItem } from '../combat/rewards.ts';
import { bagsOf } from '../items/bags.ts';
import { randomBelow } from '../items/random.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { oneForFamily } from './account.ts';
import { addGrowthOrder } from './growth-command.ts';

const UNKNOWN = addReason(11020, 'There is no such war soul.');
const IS_LOCKED = addReason(11021, 'You need more battleground points for it.');
const TOO_LOW = addReason(11022, 'Your level is too low for it.');
const HAS_HIGHEST_LEVEL = addReason(11023, 'It can’t rise any further.');
const SOULS_TOO_LOW = addReason(11024, 'Raise your war souls first.');
const NOT_EARNED = addReason(11025, 'You have not reached this milestone yet.');
const ALREADY_CLAIMED = addReason(11026, 'You have this reward already.');

const UNLOCKED = 0;
const [RUNNING, CLAIMABLE, DONE] = [0, 1, 2];

/**
 * War souls, badge and rewards that the characters of an account share. `points`: all battleground points that were
 * ever earned, including those spent.
 */
const sharedSouls = oneForFamily(() => ({
  souls: souls.map(({ id }) => ({ id, lv: 0, star: 0 })),
  badge: 0,
  points: 0,
  claimed: new Set<string>(),
}));

/** Battleground points that each character had at the last count. */
const countedPoints = new WeakMap<Role, number>();

/**
 * Adds the points that a character has earned since the last call. Returns whether the number of points has changed.
 */
function countPoints(role: Role): boolean {
  // Only a rise adds to the total. If a character goes from 0 to 500 points, spends 300 and then
  // earns 150, the counts see 500, 200 and 350, and the total grows by 500, 0 and 150 to 650.
  const [before, now] = [countedPoints.get(role) ?? 0, role.netData.getNumber(NET_ATT.net_zhanchangCoin)];
  if (now === before) return false;
  countedPoints.set(role, now);
  sharedSouls(role).points += Math.max(0, now - before);
  return true;
}

const isOpen = (role: Role, id: string): boolean =>
  sharedSouls(role).points >= souls.find((soul) => soul.id === id)!.finishConditionPars;

// Messages about war souls

function progressOf(role: Role, { id: uuid, type, count }: (typeof milestones)[number]) {
  const hall = sharedSouls(role);
  // A milestone with a type counts the stars of all souls together, one without counts their
  // levels.
  const num = hall.souls.reduce((all, { lv, star }) => all + (type ? star : lv), 0);
  // The claim is checked first, so a claimed milestone stays done even if a reset lowers the
  // number below its count. One that isn't claimed yet falls back to running in that case.
  return { uuid, num, status: hall.claimed.has(uuid) ? DONE : num >= count ? CLAIMABLE : RUNNING };
}

function describe(role: Role) {
  // The count has to come first, because the states below depend on the total.
  countPoints(role);
  const hall = sharedSouls(role);
  const stateOf = (id: string) => (isOpen(role, id) ? UNLOCKED : LOCKED_SOUL_STATE);
  // The badge has no threshold of its own: it opens together with the first soul.
  return {
    souls: hall.souls.map(({ id, lv, star: zhanHunStar }) => ({ id, lv, zhanHunStar, state: stateOf(id) })),
    badge: { wuHunLv: hall.badge, state: stateOf(souls[0]!.id) },
    sjList: milestones.map((row) => progressOf(role, row)),
  } satisfies PartialAnswerBody<1270>;
}

const sendSouls = (role: Role) => role.player?.push(MsgId.S2C_1270, describe(role));

characterEvents.becomesReady.add('war souls', sendSouls);
// A fall in points also sends the state, although the total stays the same then.
characterEvents.ticks.add('war souls', (role) => {
  if (countPoints(role)) sendSouls(role);
});
characterEvents.enters.add('war souls', (role) => {
  role.extension = { ...role.extension, sjList: describe(role).sjList };
  // Another character of the account may have changed the shared souls in the meantime, so the
  // strength is worked out anew.
  refreshStrength(role);
});

// Bonuses from war souls

const bonusesOf = (row: UpgradeStepRow | undefined): AttributeBonus[] =>
  row?.magics.map((id, i) => [id, row.magicsPars[i]!] as const) ?? [];

function sumBonuses(gains: readonly AttributeBonus[]) {
  const sums = new Map<string, number>();
  // The same attribute can come from several souls and the badge; values of 10 and 15 become one
  // entry of 25.
  for (const [id, value] of gains) sums.set(id, (sums.get(id) ?? 0) + value);
  return Array.from(sums, ([attrName, attrNum]) => ({ attrName, attrNum }));
}

function bonusesFrom(role: Role) {
  const hall = sharedSouls(role);
  // Only the row of the present level or star is read, not those of the steps before it, so each
  // row has to hold the whole bonus up to there. Badge 0 looks at index -1 and adds nothing.
  return {
    base: [
      ...hall.souls.flatMap(({ id, lv }) => bonusesOf(soulLevels.get(soulStepKey(id, lv)))),
      ...bonusesOf(badgeLevels[hall.badge - 1]),
    ],
    advanced: hall.souls.flatMap(({ id, star }) => bonusesOf(soulStars.get(soulStepKey(id, star)))),
  };
}

strengthSources.push((owner) => {
  if (!(owner instanceof Role)) return [];
  const { base, advanced } = bonusesFrom(owner);
  const hall = sharedSouls(owner);
  // A badge level counts 20, a soul's level 8 and a star 40. Badge 2 with a single soul at level
  // 10 and one star makes 40 + 80 + 40 = 160.
  const power = hall.souls.reduce((all, { lv, star }) => all + 8 * lv + 40 * star, 20 * hall.badge);
  return [...base, ...advanced, ['zhanli', power]];
});

on(MsgId.C2S_1261, ({ role }) => {
  const { base, advanced } = bonusesFrom(role);
  // Type 1 holds the bonuses from levels and the badge, type 2 those from stars.
  const attrs = [base, advanced].map((gains, i) => ({ type: i + 1, attrs: sumBonuses(gains) }));
  return { ...describe(role), attrs };
});

// Requests about war souls

const openSoul = (role: Role, id: string) => {
  // Points earned since the last tick count for this request too.
  countPoints(role);
  const soul = sharedSouls(role).souls.find((one) => one.id === id) ?? refuse(UNKNOWN);
  if (!isOpen(role, id)) refuse(IS_LOCKED);
  // This is the shared object itself, not a copy, so the callers change the account's soul through
  // it.
  return soul;
};

/** Takes the price of a step and applies the step at once, so that neither happens alone. */
function takeStep(role: Role, row: UpgradeStepRow | undefined, take: () => void): void {
  if (!row) refuse(HAS_HIGHEST_LEVEL);
  if (role.record.lv < row.playerLv) refuse(TOO_LOW);
  bagsOf(role).change((draft) => {
    for (const [id, need] of priceOfStep(row)) draft.spend(role, id, need);
    // The prices are spent first, so a refusal among them leaves the step untaken.
    take();
  });
  sendSouls(role);
  refreshStrength(role);
}

on(MsgId.C2S_1262, ({ role }) => {
  const hall = sharedSouls(role);
  // Describing the state also counts new points, so the badge is judged by the current total.
  if (describe(role).badge.state === LOCKED_SOUL_STATE) refuse(IS_LOCKED);
  const next = badgeLevels[hall.badge];
  // Without a next row this check is passed over, and takeStep refuses because the badge is at its
  // highest.
  if (next && next.average > averageLevel(hall.souls)) refuse(SOULS_TOO_LOW);
  takeStep(role, next, () => hall.badge++);
  return { it: hall.badge };
});

on(MsgId.C2S_1263, ({ role }, { str }) => {
  const soul = openSoul(role, str);
  // The key is built from the level after this one; if the table has no such row, the soul is at
  // its highest.
  takeStep(role, soulLevels.get(soulStepKey(str, soul.lv + 1)), () => soul.lv++);
});

on(MsgId.C2S_1264, ({ role }, { str }) => {
  const soul = openSoul(role, str);
  takeStep(role, soulStars.get(soulStepKey(str, soul.star + 1)), () => soul.star++);
});

/** Resets a war soul. The items are given back, the money isn't. */
on(MsgId.C2S_1267, ({ role }, { str }) => {
  const soul = openSoul(role, str);
  const spent = (rows: ReadonlyMap<string, UpgradeStepRow>, most: number) =>
    Array.from({ length: most }, (_, i) => rows.get(soulStepKey(str, i + 1))!.costItem);
  // The items are worked out from the tables for every step up to the present one: level 3 with
  // one star returns those of levels 1, 2 and 3 and of star 1. This has to happen before the soul
  // is set to 0, or the lists would be empty.
  const items = [...spent(soulLevels, soul.lv), ...spent(soulStars, soul.star)];
  Object.assign(soul, { lv: 0, star: 0 });
  bagsOf(role).change((draft) => {
    for (const [id = '', count] of items) draft.give(id, Number(count));
  });
  sendSouls(role);
  refreshStrength(role);
});

on(MsgId.C2S_1265, ({ role }, { str }) => {
  const row = milestones.find(({ id }) => id === str) ?? refuse(NOT_EARNED);
  const { status } = progressOf(role, row);
  // The reason differs: a milestone that is done was claimed before, a running one isn't reached
  // yet.
  if (status !== CLAIMABLE) refuse(status === DONE ? ALREADY_CLAIMED : NOT_EARNED);
  // The set belongs to the account, so none of its other characters can claim the same reward
  // again.
  sharedSouls(role).claimed.add(str);
  bagsOf(role).change((draft) => {
    for (const [id = '', count] of row.rewards) draft.earn(role, id, Number(count));
  });
  sendSouls(role);
  return { list: [progressOf(role, row)] };
});

/** One in this many strong monsters drops an ember. Each boss drops several embers, and sparks. */
const KILLS_PER_EMBER = 6;

characterEvents.killsMonster.add('war souls', ({ monster, killers }) => {
  const isLord = monster.row.mainType === LORD;
  // A lord drops something at any level, other monsters only from the unlock level on.
  if (monster.strength.lv < UNLOCK_LEVEL && !isLord) return;
  for (const killer of killers) {
    // Killers are judged one by one: each needs a connected player and an account whose first soul
    // is open.
    if (!killer.role.player || !isOpen(killer.role, souls[0]!.id)) continue;
    if (isLord) dropItem(monster, killer, SPARK, 2);
    // A lord always drops 10 embers besides the 2 sparks. Any other monster has to pass the draw
    // and then drops 1 to 3.
    if (isLord || !randomBelow(KILLS_PER_EMBER)) dropItem(monster, killer, EMBER, isLord ? 10 : 1 + randomBelow(3));
  }
});

// GM commands for war souls

addGrowthOrder('soul', 'War souls', 'An id, or "all"; a level', (role, wanted, level) => {
  const hall = sharedSouls(role);
  // The total is raised to the threshold of the last soul, because a soul with levels would
  // otherwise still be shown as locked. A higher total is kept.
  hall.points = Math.max(hall.points, souls.at(-1)!.finishConditionPars);
  // Levels stay between 0 and 50, and every ten of them bring a star: level 7 has none, level 50
  // has five.
  const lv = Math.min(Math.max(Math.floor(level), 0), 50);
  for (const soul of hall.souls)
    if (wanted === 'all' || soul.id === wanted) Object.assign(soul, { lv, star: Math.floor(lv / 10) });
  sendSouls(role);
  refreshStrength(role);
});
addGrowthOrder('badge', 'Badge', 'Its level', (role, level) => {
  const hall = sharedSouls(role);
  // The first soul's threshold is enough, as the badge opens with that soul.
  hall.points = Math.max(hall.points, souls[0]!.finishConditionPars);
  // Text that is no number sets the badge to 0, and a level beyond the table becomes the last one.
  hall.badge = Math.min(Math.max(Math.floor(Number(level)) || 0, 0), badgeLevels.length);
  sendSouls(role);
  refreshStrength(role);
});
