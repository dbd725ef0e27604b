import type { Bonfire } from '../../../src/core/record/login-records.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { BASIC, EXPERIENCE, SHIRT } from '../../../src/growth/bonfire/bonfire-tables.ts';
import { lessonsOf, parseRange } from '../../../src/growth/bonfire/lessons.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { HIGHEST, HIGHEST_SPECIAL, kinds, needAt } from '../../tables/bonfire.ts';
import { constants } from '../../tables/constants.ts';
import { functions } from '../../tables/unlocking.ts';
import { attributes } from '../characters/attributes.ts';
import { moments } from '../characters/moments.ts';
import { Role } from '../characters/role.ts';
import { type Gain, refresh, strengthSources } from '../characters/strength.ts';
import { experienceBonuses } from '../combat/kills.ts';
import { rolesOf } from '../login/accounts.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { oneForFamily } from './account.ts';
import { addGrowth } from './grow-orders.ts';
import { withPower } from './power.ts';

const CLOSED = addReason(11060, 'The bonfire is not lit for you yet.');
const LARGEST = addReason(11061, 'Your bonfire has reached its highest level');
const COLD = addReason(11062, 'Your bonfire needs more experience.');

const [OPENS] = functions.find(({ id }) => id === 'so_bonfire')!.openPars as [number];
/** Experience for a level of a character, and for a daily quest. */
const LEVEL = 100;
const DAILY = 50;

const range = parseRange(constants.gouhuoExp_JiaCheng);

/** All characters of an account on a server sit round the same one. */
const fireOf = oneForFamily(() => ({
  exp: 0,
  lv: 1,
  /** How often something was done for each of the special skills. */
  deeds: new Map<string, number>(),
}));

type Kind = (typeof kinds)[number];
const find = (wanted: string): Kind => kinds.find(({ id }) => id === wanted)!;
const [tales, shirt] = [find(EXPERIENCE), find(SHIRT)];

function levelOf(role: Role, { id, type, rises: [count] = [1], begins = 1 }: Kind): number {
  const { lv, deeds } = fireOf(role);
  return type === BASIC ? lv : Math.min(begins + Math.floor((deeds.get(id) ?? 0) / count), HIGHEST_SPECIAL);
}

const yieldOf = (role: Role, kind: Kind): number => kind.value * levelOf(role, kind);

const skillOf = (role: Role, kind: Kind) => ({
  skillId: kind.id,
  skillLv: levelOf(role, kind),
  loot: Math.floor(yieldOf(role, kind)),
});

function describe(role: Role): Bonfire {
  const { exp, lv } = fireOf(role);
  return { gouHuoExp: exp, gouhuoLv: lv, gouhuoSkill: kinds.map((kind) => skillOf(role, kind)) };
}

/** What he knows and feels of it. */
function settle(role: Role): void {
  role.extension = { ...role.extension, gouHuoInfo: describe(role) };
  refresh(role);
  const net_chenyizhekou = role.record.lv < OPENS ? 0 : yieldOf(role, shirt) / 100;
  if (role.netData.getNumber(NET_ATT.net_chenyizhekou) !== net_chenyizhekou)
    role.become(attributes({ net_chenyizhekou, net_chenyistarzhekou: net_chenyizhekou }));
}
moments.enters.add('bonfire', (role) => {
  countLevels(role);
  settle(role);
});

/** Those of the account who are there. Others hear of it when they come. */
const present = (role: Role): Role[] => {
  const { account } = role.player ?? {};
  return account ? rolesOf(account).filter(({ player }) => player) : [];
};

// What feeds it

/** The levels that have counted. */
const counted = new WeakMap<Role, number>();

function countLevels(role: Role): void {
  const { lv } = role.record;
  const news = lv - (counted.get(role) ?? 1);
  if (news <= 0) return;
  counted.set(role, lv);
  feed(role, news * LEVEL);
}

function feed(role: Role, exp: number): void {
  const fire = fireOf(role);
  fire.exp += exp;
  for (const one of present(role)) {
    settle(one);
    one.player!.push(MsgId.S2C_573, { it: fire.exp });
  }
}

/** Somebody has bought so many diamonds. */
export const feedWithDiamonds = (role: Role, count: number): void =>
  feed(role, Math.floor(count / 10) * constants.fireExp);

function raise(role: Role, kind: Kind, deeds: number): void {
  const before = levelOf(role, kind);
  fireOf(role).deeds.set(kind.id, deeds);
  if (levelOf(role, kind) === before) return;
  for (const one of present(role)) {
    settle(one);
    one.player!.push(MsgId.S2C_574, skillOf(role, kind));
  }
}

moments.lives.add('bonfire', countLevels);
moments.does.add('bonfire', (role, deed) => {
  if (deed === 'scored daily') feed(role, DAILY);
  for (const kind of kinds) {
    const [, ...wanted] = kind.rises ?? [0];
    const isIt = wanted.some((one) => deed === one || deed.startsWith(`${one} `));
    if (isIt) raise(role, kind, (fireOf(role).deeds.get(kind.id) ?? 0) + 1);
  }
});

// What it gives

on(MsgId.C2S_571, ({ role }) => {
  const fire = fireOf(role);
  if (role.record.lv < OPENS) refuse(CLOSED);
  if (fire.lv >= HIGHEST) refuse(LARGEST);
  if (fire.exp < needAt(fire.lv)) refuse(COLD);
  fire.exp -= needAt(fire.lv);
  return grow(role, fire.lv + 1, role);
});

/** Whoever has asked gets it as the answer. */
function grow(role: Role, lv: number, asker?: Role): Bonfire {
  fireOf(role).lv = lv;
  const news = describe(role);
  for (const one of present(role)) {
    settle(one);
    for (const { skillId, loot } of news.gouhuoSkill)
      one.player!.push(MsgId.S2C_572, { strValue: skillId, intValue: loot });
    if (one !== asker) one.player!.push(MsgId.S2C_571, news);
  }
  return news;
}

strengthSources.push((owner) => {
  if (!(owner instanceof Role) || owner.record.lv < OPENS) return [];
  const gains = kinds
    .filter(({ gives }) => gives.endsWith('Val'))
    .map((kind): Gain => [kind.gives, yieldOf(owner, kind)]);
  return withPower(gains);
});

/** Whoever is behind learns more from what he brings down. */
experienceBonuses.push((role) => {
  const { player, record } = role;
  if (!player || record.lv < OPENS) return 0;
  const best = Math.max(...rolesOf(player.account!).map(({ record: { lv } }) => lv));
  return 100 * lessonsOf(yieldOf(role, tales), best - record.lv, range);
});

addGrowth(
  'bonfire',
  'Bonfire',
  'A level; or a special skill and its level; or "exp" and how much',
  (role, id, level) => {
    const kind = kinds.find((one) => one.id === id);
    if (kind?.rises) raise(role, kind, (level - 1) * kind.rises[0]);
    else if (id === 'exp') feed(role, level);
    else if (Number(id)) grow(role, Math.min(Math.max(Math.floor(Number(id)), 1), HIGHEST));
  },
);
