import { isDeepStrictEqual } from 'node:util';
import { ItemIndex } from '../../../src/core/constants/codes.ts';
import type { SkillRune } from '../../../src/core/record/login-records.ts';
import { attributesOfRune, HIGHEST_RANK } from '../../../src/growth/runes/rune-strength.ts';
import type { RuneRankRow, RuneRow } from '../../../src/growth/runes/rune-table.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { goods } from '../../tables/items.ts';
import { fragmentsOf, runeLevels, runeRanks, runes, vocationOf } from '../../tables/runes.ts';
import { characterEvents } from '../characters/events.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import { Role } from '../characters/role.ts';
import { type AttributeBonus, refreshStrength, strengthSources } from '../characters/strength.ts';
import { changeSources } from '../combat/changes.ts';
import { skillbookOf } from '../combat/skillbook.ts';
import { bagsOf } from '../items/bags.ts';
import type { InventoryDraft } from '../items/draft.ts';
import { uses } from '../items/uses.ts';
import { characterData } from '../login/character-data.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { addGrowthOrder } from './growth-command.ts';

const UNKNOWN = addReason(10980, 'There is no such rune.');
const SKILL_NOT_LEARNED = addReason(10981, 'You have not learned the skill that it is for.');
const HAS_BETTER_RUNE = addReason(10982, 'You have one that is at least as good.');
const NOT_ACTIVE = addReason(10983, 'Activate this rune first.');
const RANK_TOO_LOW = addReason(10984, 'Rank up first.');
const LEVEL_TOO_LOW = addReason(10985, 'Raise it to the highest level of its rank first.');
const HAS_HIGHEST_LEVEL = addReason(10986, 'This rune can’t rise any further.');
const NOT_ENOUGH_RUNES = addReason(10987, 'You need more runes of this kind.');

const { runePackage } = ItemIndex;
/** Values of a rune's `status`. */
const [KNOWN, ACTIVE, PERFECT] = [0, 1, 2];

const rowOf = (id: string): RuneRow => runes.get(id) ?? refuse(UNKNOWN);
const rankOf = ({ quality }: RuneRow, rank: number): RuneRankRow | undefined => runeRanks.get(`${quality}_${rank}`);
const statusAt = (jie: number): number => (jie < HIGHEST_RANK ? ACTIVE : PERFECT);

// Runes of a character, stored in the format of the login message

const runesOf = ({ extension }: Role, skill: number | string): readonly SkillRune[] =>
  extension.skillFuWenList?.find(({ skillId }) => skillId === `${skill}`)?.list ?? [];

const activeOf = (role: Role, skill: number | string) => runesOf(role, skill).filter(({ status }) => status !== KNOWN);

/** Runes of a skill in the format of the messages. */
const describe = (role: Role, skill: number | string) => ({ skillId: `${skill}`, list: [...runesOf(role, skill)] });

/** Replaces all runes of a skill. */
function setRunes(role: Role, skill: number | string, list: readonly SkillRune[]): void {
  const sorted = [...list].sort((a, b) => rowOf(a.id).type - rowOf(b.id).type);
  const others = role.extension.skillFuWenList?.filter(({ skillId }) => skillId !== `${skill}`) ?? [];
  role.extension = { ...role.extension, skillFuWenList: [...others, { skillId: `${skill}`, list: sorted }] };
}

/** Adds a rune, or replaces the character's rune of the same type. */
function setRune(role: Role, rune: SkillRune): void {
  const { skill, type } = rowOf(rune.id);
  setRunes(role, skill, [...runesOf(role, skill).filter(({ id }) => rowOf(id).type !== type), rune]);
}

/** Returns the active rune of the same type. */
const activeRuneLike = (role: Role, { skill, type }: RuneRow): SkillRune | undefined =>
  activeOf(role, skill).find(({ id }) => rowOf(id).type === type);

function findActive(role: Role, id: string) {
  const row = rowOf(id);
  const rune = activeOf(role, row.skill).find((one) => one.id === id) ?? refuse(NOT_ACTIVE);
  return { row, rune };
}

/**
 * Whether the character has no use for another rune like this: the active rune of the same type is as good, and has the
 * highest rank.
 */
export function isUselessRune(role: Role, row: RuneRow): boolean {
  const rival = activeRuneLike(role, row);
  return rival?.status === PERFECT && rowOf(rival.id).quality >= row.quality;
}

// Bonuses from runes

type Runes = NonNullable<Role['extension']['skillFuWenList']>;
const NO_RUNES: Runes = [];

const enabledAmong = (runes: Runes) =>
  runes.flatMap(({ list }) => list.filter(({ qiYong }) => qiYong === 1).map((rune) => ({ rune, row: rowOf(rune.id) })));
const enabledOf = (role: Role) => enabledAmong(role.extension.skillFuWenList ?? NO_RUNES);

/**
 * Converts runes to sources of skill changes. Cached by list, as fights need the sources all the time and each change
 * makes a new list.
 */
const asChangeSources = oneForEach((runes: Runes): { row: RuneRow; rate: number }[] =>
  enabledAmong(runes).map(({ rune, row }) => ({ row, rate: rankOf(row, rune.jie)!.rate })),
);

/** Runes that change the character's skills, each with the factor of its rank. */
export const enabledRunes = (role: Role) => asChangeSources(role.extension.skillFuWenList ?? NO_RUNES);

const bonusesFrom = (role: Role): AttributeBonus[] =>
  enabledOf(role).flatMap(({ rune, row }) => attributesOfRune(row, rune.lv, rankOf(row, rune.jie)!.rate));

changeSources.push(enabledRunes);

strengthSources.push((owner) => {
  if (!(owner instanceof Role)) return [];
  const power = enabledOf(owner).map(({ rune, row }): AttributeBonus => ['zhanli', 2 * row.quality * (10 + rune.lv)]);
  return [...bonusesFrom(owner), ...power];
});

characterData.runes = (role) =>
  enabledOf(role).map(({ rune: { id, qiYong }, row: { skill } }) => ({ skillId: `${skill}`, id, qiYong }));

// Known runes: the best rune of each type that lies in the bag and isn't active yet

characterEvents.changesItems.add('runes', (role, container) => {
  if (container !== runePackage) return;
  const held = bagsOf(role)
    .slotsOf(runePackage)
    .flatMap((item) => (item && runes.get(item.tempId)) ?? [])
    .filter((row) => vocationOf(row) === role.vocation)
    .sort((a, b) => b.quality - a.quality);
  const known = role.extension.skillFuWenList?.map(({ skillId }) => Number(skillId)) ?? [];
  for (const skill of new Set([...known, ...held.map((row) => row.skill)])) {
    const active = activeOf(role, skill);
    const types = active.map(({ id }) => rowOf(id).type);
    const news = held.filter((row) => row.skill === skill && !types.includes(row.type));
    const best = news.filter((row, i) => news.findIndex(({ type }) => type === row.type) === i);
    const list = [...active, ...best.map(({ id }) => ({ id, status: KNOWN, qiYong: 0, lv: 0, jie: 0 }))];
    const before = runesOf(role, skill);
    setRunes(role, skill, list);
    if (!isDeepStrictEqual(before, runesOf(role, skill))) role.player?.push(MsgId.S2C_989, describe(role, skill));
  }
});

on(MsgId.C2S_983, ({ role }, { str }) => ({ list: [describe(role, str)] }));

/** Takes the price and changes the rune in one step, so that neither happens alone. */
function payForRune(role: Role, take: (draft: InventoryDraft) => void, rune: SkillRune) {
  bagsOf(role).change((draft) => {
    take(draft);
    setRune(role, rune);
  });
  refreshStrength(role);
  return describe(role, rowOf(rune.id).skill);
}

/** Activates a rune. A worse rune of the same type is replaced, and the new one keeps its level. */
on(MsgId.C2S_984, ({ role }, { str }) => {
  const row = rowOf(str);
  if (!skillbookOf(role).find(row.skill)) refuse(SKILL_NOT_LEARNED);
  const before = activeRuneLike(role, row);
  if (before && rowOf(before.id).quality >= row.quality) refuse(HAS_BETTER_RUNE);
  const { jie, lv, qiYong } = before ?? { jie: 0, lv: 1, qiYong: 0 };
  return payForRune(role, (draft) => draft.take(str), { id: str, status: statusAt(jie), qiYong, lv, jie });
});

/** Enables or disables a rune. Each skill can have one enabled rune. */
on(MsgId.C2S_985, ({ role }, { intValue, strValue }) => {
  const { row } = findActive(role, strValue);
  const isOn = ({ id, qiYong }: SkillRune) => (id === strValue ? intValue === 1 : intValue !== 1 && qiYong === 1);
  setRunes(
    role,
    row.skill,
    runesOf(role, row.skill).map((one) => ({ ...one, qiYong: Number(isOn(one)) })),
  );
  refreshStrength(role);
  return describe(role, row.skill);
});

on(MsgId.C2S_986, ({ role }, { str }) => {
  const { row, rune } = findActive(role, str);
  const lv = rune.lv + 1;
  const { cost } = runeLevels.get(`${row.quality}_${lv}`) ?? refuse(HAS_HIGHEST_LEVEL);
  if (lv > rankOf(row, rune.jie)!.upper) refuse(RANK_TOO_LOW);
  return payForRune(role, (draft) => draft.take(cost[0]!, Number(cost[1])), { ...rune, lv });
});

/**
 * Raises a rune's rank. The price is other runes of the same type, the lowest quality first and never a better quality.
 */
on(MsgId.C2S_988, ({ role }, { str }) => {
  const { row, rune } = findActive(role, str);
  const jie = rune.jie + 1;
  const { cost } = rankOf(row, jie) ?? refuse(HAS_HIGHEST_LEVEL);
  if (rune.lv < rankOf(row, rune.jie)!.upper) refuse(LEVEL_TOO_LOW);
  return payForRune(role, (draft) => takeSameType(draft, row, Number(cost[1])), {
    ...rune,
    jie,
    status: statusAt(jie),
  });
});

function takeSameType(draft: InventoryDraft, { type, quality }: RuneRow, count: number): void {
  const kin = draft.slotsIn(runePackage).flatMap((item) => {
    const row = item?.isLock !== 1 ? runes.get(item?.tempId ?? '') : undefined;
    return item && row?.type === type && row.quality <= quality ? { item, row } : [];
  });
  let rest = count;
  for (const { item } of kin.sort((a, b) => a.row.quality - b.row.quality)) {
    const used = Math.min(rest, item.count);
    draft.use(item, used);
    rest -= used;
  }
  if (rest) refuse(NOT_ENOUGH_RUNES);
}

on(MsgId.C2S_990, ({ role }) => {
  const sums = new Map<string, number>();
  for (const [id, value] of bonusesFrom(role)) sums.set(id, (sums.get(id) ?? 0) + value);
  return { attrs: Array.from(sums, ([attrName, attrNum]) => ({ attrName, attrNum })) };
});

/** Using a rune turns the rune into fragments. */
for (const row of runes.values())
  uses.set(row.id, (_role, draft, count) => draft.give(goods.runeFragment, fragmentsOf(row) * count));

// GM commands for runes

function giveRune(role: Role, row: RuneRow, level: number): void {
  const lv = Math.min(Math.max(Math.floor(level), 1), rankOf(row, HIGHEST_RANK)!.upper);
  const jie = Array.from({ length: HIGHEST_RANK + 1 }, (_, rank) => rank).find(
    (rank) => rankOf(row, rank)!.upper >= lv,
  )!;
  const before = activeRuneLike(role, row);
  const rune = { id: row.id, status: statusAt(jie), qiYong: before?.qiYong ?? 0, lv, jie };
  setRune(role, rune);
  role.player?.push(MsgId.S2C_989, describe(role, row.skill));
  refreshStrength(role);
}

addGrowthOrder('rune', 'Rune', 'An id; a level', (role, id, level) => {
  const row = runes.get(id);
  if (row) giveRune(role, row, level);
});
addGrowthOrder('runes', 'Runes', 'The best of your class, and their level', (role, level) => {
  const best = [...runes.values()].filter((row) => vocationOf(row) === role.vocation && row.quality === 4);
  for (const row of best) giveRune(role, row, Number(level) || 1);
});
