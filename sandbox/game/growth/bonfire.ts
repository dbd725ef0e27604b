import type { Bonfire } from '../../../src/core/record/login-records.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { BASIC_SKILL_TYPE, EXPERIENCE_SKILL, SHIRT_SKILL } from '../../../src/growth/bonfire/bonfire-tables.ts';
import { bonfireExperienceShare, parseRange } from '../../../src/growth/bonfire/experience-share.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { kinds, MAX_LEVEL, MAX_SPECIAL_LEVEL, needAt } from '../../tables/bonfire.ts';
import { constants } from '../../tables/constants.ts';
import { functions } from '../../tables/unlocking.ts';
import { attributes } from '../characters/attributes.ts';
import { characterEvents } from '../characters/events.ts';
import { Role } from '../characters/role.ts';
import { type AttributeBonus, refreshStrength, strengthSources } from '../characters/strength.ts';
import { experienceBonuses } from '../combat/kills.ts';
import { rolesOf } from '../login/accounts.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { oneForFamily } from './account.ts';
import { addGrowthOrder } from './growth-command.ts';
import { withPower } from './power.ts';

const IS_LOCKED = addReason(11060, 'The bonfire is not lit for you yet.');
const HAS_HIGHEST_LEVEL = addReason(11061, 'Your bonfire has reached its highest level');
const NOT_ENOUGH_EXPERIENCE = addReason(11062, 'Your bonfire needs more experience.');

const [OPENS_AT_LEVEL] = functions.find(({ id }) => id === 'so_bonfire')!.openPars as [number];
/** Experience that the bonfire gets for each level of a character, and for each daily quest. */
const EXPERIENCE_PER_LEVEL = 100;
const EXPERIENCE_PER_DAILY = 50;

const range = parseRange(constants.gouhuoExp_JiaCheng);

/** The bonfire that all characters of an account on a server share. */
const bonfireOf = oneForFamily(() => ({
  exp: 0,
  lv: 1,
  /** Number of actions that have counted for each bonfire skill which rises by actions, by the skill's id. */
  deeds: new Map<string, number>(),
}));

type BonfireSkill = (typeof kinds)[number];
const findSkill = (wanted: string): BonfireSkill => kinds.find(({ id }) => id === wanted)!;
const [tales, shirt] = [findSkill(EXPERIENCE_SKILL), findSkill(SHIRT_SKILL)];

function levelOf(role: Role, { id, type, rises: [count] = [1], begins = 1 }: BonfireSkill): number {
  const { lv, deeds } = bonfireOf(role);
  return type === BASIC_SKILL_TYPE
    ? lv
    : Math.min(begins + Math.floor((deeds.get(id) ?? 0) / count), MAX_SPECIAL_LEVEL);
}

const bonusOf = (role: Role, kind: BonfireSkill): number => kind.value * levelOf(role, kind);

const describeSkill = (role: Role, kind: BonfireSkill) => ({
  skillId: kind.id,
  skillLv: levelOf(role, kind),
  loot: Math.floor(bonusOf(role, kind)),
});

function describe(role: Role): Bonfire {
  const { exp, lv } = bonfireOf(role);
  return { gouHuoExp: exp, gouhuoLv: lv, gouhuoSkill: kinds.map((kind) => describeSkill(role, kind)) };
}

/** Updates the bonfire in the character's login data, and the character's bonuses from the bonfire. */
function updateBonuses(role: Role): void {
  role.extension = { ...role.extension, gouHuoInfo: describe(role) };
  refreshStrength(role);
  const net_chenyizhekou = role.record.lv < OPENS_AT_LEVEL ? 0 : bonusOf(role, shirt) / 100;
  if (role.netData.getNumber(NET_ATT.net_chenyizhekou) !== net_chenyizhekou)
    role.setAttributes(attributes({ net_chenyizhekou, net_chenyistarzhekou: net_chenyizhekou }));
}
characterEvents.enters.add('bonfire', (role) => {
  countLevels(role);
  updateBonuses(role);
});

/** Characters of the account who are in the game now. The others are updated when they enter. */
const onlineCharacters = (role: Role): Role[] => {
  const { account } = role.player ?? {};
  return account ? rolesOf(account).filter(({ player }) => player) : [];
};

// Experience of the bonfire

/** Level of each character up to which the bonfire has already got experience. */
const countedLevels = new WeakMap<Role, number>();

function countLevels(role: Role): void {
  const { lv } = role.record;
  const news = lv - (countedLevels.get(role) ?? 1);
  if (news <= 0) return;
  countedLevels.set(role, lv);
  addExperience(role, news * EXPERIENCE_PER_LEVEL);
}

function addExperience(role: Role, exp: number): void {
  const fire = bonfireOf(role);
  fire.exp += exp;
  for (const one of onlineCharacters(role)) {
    updateBonuses(one);
    one.player!.push(MsgId.S2C_573, { it: fire.exp });
  }
}

export const addDiamondExperience = (role: Role, count: number): void =>
  addExperience(role, Math.floor(count / 10) * constants.fireExp);

function setActionCount(role: Role, kind: BonfireSkill, deeds: number): void {
  const before = levelOf(role, kind);
  bonfireOf(role).deeds.set(kind.id, deeds);
  if (levelOf(role, kind) === before) return;
  for (const one of onlineCharacters(role)) {
    updateBonuses(one);
    one.player!.push(MsgId.S2C_574, describeSkill(role, kind));
  }
}

characterEvents.ticks.add('bonfire', countLevels);
characterEvents.performsAction.add('bonfire', (role, deed) => {
  if (deed === 'scored daily') addExperience(role, EXPERIENCE_PER_DAILY);
  for (const kind of kinds) {
    const [, ...wanted] = kind.rises ?? [0];
    const isIt = wanted.some((one) => deed === one || deed.startsWith(`${one} `));
    if (isIt) setActionCount(role, kind, (bonfireOf(role).deeds.get(kind.id) ?? 0) + 1);
  }
});

// Levels and bonuses of the bonfire

on(MsgId.C2S_571, ({ role }) => {
  const fire = bonfireOf(role);
  if (role.record.lv < OPENS_AT_LEVEL) refuse(IS_LOCKED);
  if (fire.lv >= MAX_LEVEL) refuse(HAS_HIGHEST_LEVEL);
  if (fire.exp < needAt(fire.lv)) refuse(NOT_ENOUGH_EXPERIENCE);
  fire.exp -= needAt(fire.lv);
  return setBonfireLevel(role, fire.lv + 1, role);
});

/**
 * Sets the bonfire's level. `asker` gets the new state as the answer to a request, the other characters as a message.
 */
function setBonfireLevel(role: Role, lv: number, asker?: Role): Bonfire {
  bonfireOf(role).lv = lv;
  const news = describe(role);
  for (const one of onlineCharacters(role)) {
    updateBonuses(one);
    for (const { skillId, loot } of news.gouhuoSkill)
      one.player!.push(MsgId.S2C_572, { strValue: skillId, intValue: loot });
    if (one !== asker) one.player!.push(MsgId.S2C_571, news);
  }
  return news;
}

strengthSources.push((owner) => {
  if (!(owner instanceof Role) || owner.record.lv < OPENS_AT_LEVEL) return [];
  const gains = kinds
    .filter(({ gives }) => gives.endsWith('Val'))
    .map((kind): AttributeBonus => [kind.gives, bonusOf(owner, kind)]);
  return withPower(gains);
});

/** Characters below the highest level of their account get more experience. */
experienceBonuses.push((role) => {
  const { player, record } = role;
  if (!player || record.lv < OPENS_AT_LEVEL) return 0;
  const best = Math.max(...rolesOf(player.account!).map(({ record: { lv } }) => lv));
  return 100 * bonfireExperienceShare(bonusOf(role, tales), best - record.lv, range);
});

addGrowthOrder(
  'bonfire',
  'Bonfire',
  'A level; or a special skill and its level; or "exp" and how much',
  (role, id, level) => {
    const kind = kinds.find((one) => one.id === id);
    if (kind?.rises) setActionCount(role, kind, (level - 1) * kind.rises[0]);
    else if (id === 'exp') addExperience(role, level);
    else if (Number(id)) setBonfireLevel(role, Math.min(Math.max(Math.floor(Number(id)), 1), MAX_LEVEL));
  },
);
