import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { averageOf, LOCKED, stepKey } from '../../../src/growth/souls/soul-rules.ts';
import { priceOfStep, type StepRow } from '../../../src/growth/steps.ts';
import { type AnswerGiven, MsgId } from '../../../src/net/message-proto.ts';
import { LORD } from '../../tables/monsters.ts';
import { BEGIN, badgeLevels, EMBER, milestones, SPARK, soulLevels, soulStars, souls } from '../../tables/souls.ts';
import { moments } from '../characters/moments.ts';
import { Role } from '../characters/role.ts';
import { type Gain, refresh, strengthSources } from '../characters/strength.ts';
import { drop } from '../combat/rewards.ts';
import { bagsOf } from '../items/bags.ts';
import { below } from '../items/luck.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { oneForFamily } from './account.ts';
import { addGrowth } from './grow-orders.ts';

const UNKNOWN = addReason(11020, 'There is no such war soul.');
const CLOSED = addReason(11021, 'You need more battleground points for it.');
const TOO_LOW = addReason(11022, 'Your level is too low for it.');
const HIGHEST = addReason(11023, 'It can’t rise any further.');
const TOO_EARLY = addReason(11024, 'Raise your war souls first.');
const NOT_YET = addReason(11025, 'You have not reached this milestone yet.');
const CLAIMED = addReason(11026, 'You have this reward already.');

const OPEN = 0;
const [RUNNING, CLAIMABLE, DONE] = [0, 1, 2];

/** What an account has. Points count when they are earned: whoever spends them loses nothing. */
const hallOf = oneForFamily(() => ({
  souls: souls.map(({ id }) => ({ id, lv: 0, star: 0 })),
  badge: 0,
  points: 0,
  claimed: new Set<string>(),
}));

/** What each character had when his points were counted last. */
const purses = new WeakMap<Role, number>();

/** Whether there are more or fewer than before. */
function countPoints(role: Role): boolean {
  const [before, now] = [purses.get(role) ?? 0, role.netData.getNumber(NET_ATT.net_zhanchangCoin)];
  if (now === before) return false;
  purses.set(role, now);
  hallOf(role).points += Math.max(0, now - before);
  return true;
}

const isOpen = (role: Role, id: string): boolean =>
  hallOf(role).points >= souls.find((soul) => soul.id === id)!.finishConditionPars;

// As the client hears of them

function progressOf(role: Role, { id: uuid, type, count }: (typeof milestones)[number]) {
  const hall = hallOf(role);
  const num = hall.souls.reduce((sum, { lv, star }) => sum + (type ? star : lv), 0);
  return { uuid, num, status: hall.claimed.has(uuid) ? DONE : num >= count ? CLAIMABLE : RUNNING };
}

function describe(role: Role) {
  countPoints(role);
  const hall = hallOf(role);
  const stateOf = (id: string) => (isOpen(role, id) ? OPEN : LOCKED);
  return {
    souls: hall.souls.map(({ id, lv, star: zhanHunStar }) => ({ id, lv, zhanHunStar, state: stateOf(id) })),
    badge: { wuHunLv: hall.badge, state: stateOf(souls[0]!.id) },
    sjList: milestones.map((row) => progressOf(role, row)),
  } satisfies AnswerGiven<1270>;
}

const tell = (role: Role) => role.player?.push(MsgId.S2C_1270, describe(role));

moments.isReady.add('war souls', tell);
moments.lives.add('war souls', (role) => {
  if (countPoints(role)) tell(role);
});
moments.enters.add('war souls', (role) => {
  role.extension = { ...role.extension, sjList: describe(role).sjList };
  refresh(role);
});

// What they do

const gainsOf = (row: StepRow | undefined): Gain[] =>
  row?.magics.map((id, i) => [id, row.magicsPars[i]!] as const) ?? [];

function sum(gains: readonly Gain[]) {
  const sums = new Map<string, number>();
  for (const [id, value] of gains) sums.set(id, (sums.get(id) ?? 0) + value);
  return Array.from(sums, ([attrName, attrNum]) => ({ attrName, attrNum }));
}

function gainsFrom(role: Role) {
  const hall = hallOf(role);
  return {
    base: [
      ...hall.souls.flatMap(({ id, lv }) => gainsOf(soulLevels.get(stepKey(id, lv)))),
      ...gainsOf(badgeLevels[hall.badge - 1]),
    ],
    advanced: hall.souls.flatMap(({ id, star }) => gainsOf(soulStars.get(stepKey(id, star)))),
  };
}

strengthSources.push((owner) => {
  if (!(owner instanceof Role)) return [];
  const { base, advanced } = gainsFrom(owner);
  const hall = hallOf(owner);
  const power = hall.souls.reduce((all, { lv, star }) => all + 8 * lv + 40 * star, 20 * hall.badge);
  return [...base, ...advanced, ['zhanli', power]];
});

on(MsgId.C2S_1261, ({ role }) => {
  const { base, advanced } = gainsFrom(role);
  const attrs = [base, advanced].map((gains, i) => ({ type: i + 1, attrs: sum(gains) }));
  return { ...describe(role), attrs };
});

// What he can do

const soulOf = (role: Role, id: string) => {
  countPoints(role);
  const soul = hallOf(role).souls.find((one) => one.id === id) ?? refuse(UNKNOWN);
  if (!isOpen(role, id)) refuse(CLOSED);
  return soul;
};

/** Paying for a step and taking it is one thing. */
function step(role: Role, row: StepRow | undefined, take: () => void): void {
  if (!row) refuse(HIGHEST);
  if (role.record.lv < row.playerLv) refuse(TOO_LOW);
  bagsOf(role).change((draft) => {
    for (const [id, need] of priceOfStep(row)) draft.spend(role, id, need);
    take();
  });
  tell(role);
  refresh(role);
}

on(MsgId.C2S_1262, ({ role }) => {
  const hall = hallOf(role);
  if (describe(role).badge.state === LOCKED) refuse(CLOSED);
  const next = badgeLevels[hall.badge];
  if (next && next.average > averageOf(hall.souls)) refuse(TOO_EARLY);
  step(role, next, () => hall.badge++);
  return { it: hall.badge };
});

on(MsgId.C2S_1263, ({ role }, { str }) => {
  const soul = soulOf(role, str);
  step(role, soulLevels.get(stepKey(str, soul.lv + 1)), () => soul.lv++);
});

on(MsgId.C2S_1264, ({ role }, { str }) => {
  const soul = soulOf(role, str);
  step(role, soulStars.get(stepKey(str, soul.star + 1)), () => soul.star++);
});

/** The items come back, the money doesn't. */
on(MsgId.C2S_1267, ({ role }, { str }) => {
  const soul = soulOf(role, str);
  const spent = (rows: ReadonlyMap<string, StepRow>, most: number) =>
    Array.from({ length: most }, (_, i) => rows.get(stepKey(str, i + 1))!.costItem);
  const items = [...spent(soulLevels, soul.lv), ...spent(soulStars, soul.star)];
  Object.assign(soul, { lv: 0, star: 0 });
  bagsOf(role).change((draft) => {
    for (const [id = '', count] of items) draft.give(id, Number(count));
  });
  tell(role);
  refresh(role);
});

on(MsgId.C2S_1265, ({ role }, { str }) => {
  const row = milestones.find(({ id }) => id === str) ?? refuse(NOT_YET);
  const { status } = progressOf(role, row);
  if (status !== CLAIMABLE) refuse(status === DONE ? CLAIMED : NOT_YET);
  hallOf(role).claimed.add(str);
  bagsOf(role).change((draft) => {
    for (const [id = '', count] of row.rewards) draft.earn(role, id, Number(count));
  });
  tell(role);
  return { list: [progressOf(role, row)] };
});

/** Of so many strong monsters one leaves an ember; a lord leaves more, and sparks. */
const LUCK = 6;

moments.strikesDown.add('war souls', ({ monster, killers }) => {
  const isLord = monster.row.mainType === LORD;
  if (monster.strength.lv < BEGIN && !isLord) return;
  for (const killer of killers) {
    if (!killer.role.player || !isOpen(killer.role, souls[0]!.id)) continue;
    if (isLord) drop(monster, killer, SPARK, 2);
    if (isLord || !below(LUCK)) drop(monster, killer, EMBER, isLord ? 10 : 1 + below(3));
  }
});

// Orders

addGrowth('soul', 'War souls', 'An id, or "all"; a level', (role, wanted, level) => {
  const hall = hallOf(role);
  hall.points = Math.max(hall.points, souls.at(-1)!.finishConditionPars);
  const lv = Math.min(Math.max(Math.floor(level), 0), 50);
  for (const soul of hall.souls)
    if (wanted === 'all' || soul.id === wanted) Object.assign(soul, { lv, star: Math.floor(lv / 10) });
  tell(role);
  refresh(role);
});
addGrowth('badge', 'Badge', 'Its level', (role, level) => {
  const hall = hallOf(role);
  hall.points = Math.max(hall.points, souls[0]!.finishConditionPars);
  hall.badge = Math.min(Math.max(Math.floor(Number(level)) || 0, 0), badgeLevels.length);
  tell(role);
  refresh(role);
});
