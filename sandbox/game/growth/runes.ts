import { isDeepStrictEqual } from 'node:util';
import { ItemIndex } from '../../../src/core/constants/codes.ts';
import type { SkillRune } from '../../../src/core/record/login-records.ts';
import { gainsOf, HIGHEST_RANK } from '../../../src/growth/runes/rune-strength.ts';
import type { RuneRankRow, RuneRow } from '../../../src/growth/runes/rune-table.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { goods } from '../../tables/items.ts';
import { fragmentsOf, runeLevels, runeRanks, runes, vocationOf } from '../../tables/runes.ts';
import { moments } from '../characters/moments.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import { Role } from '../characters/role.ts';
import { type Gain, refresh, strengthSources } from '../characters/strength.ts';
import { changeSources } from '../combat/changes.ts';
import { skillbookOf } from '../combat/skillbook.ts';
import { bagsOf } from '../items/bags.ts';
import type { Draft } from '../items/draft.ts';
import { uses } from '../items/uses.ts';
import { belongings } from '../login/entering.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { addGrowth } from './grow-orders.ts';

const UNKNOWN = addReason(10980, 'There is no such rune.');
const UNLEARNED = addReason(10981, 'You have not learned the skill that it is for.');
const NO_BETTER = addReason(10982, 'You have one that is at least as good.');
const INACTIVE = addReason(10983, 'Activate this rune first.');
const CAPPED = addReason(10984, 'Rank up first.');
const TOO_EARLY = addReason(10985, 'Raise it to the highest level of its rank first.');
const HIGHEST = addReason(10986, 'This rune can’t rise any further.');
const TOO_FEW = addReason(10987, 'You need more runes of this kind.');

const { runePackage } = ItemIndex;
/** The `status` of a rune. */
const [KNOWN, ACTIVE, PERFECT] = [0, 1, 2];

const rowOf = (id: string): RuneRow => runes.get(id) ?? refuse(UNKNOWN);
const rankOf = ({ quality }: RuneRow, rank: number): RuneRankRow | undefined => runeRanks.get(`${quality}_${rank}`);
const statusAt = (jie: number): number => (jie < HIGHEST_RANK ? ACTIVE : PERFECT);

// What he has. It is kept as the login tells of it

const runesOf = ({ extension }: Role, skill: number | string): readonly SkillRune[] =>
  extension.skillFuWenList?.find(({ skillId }) => skillId === `${skill}`)?.list ?? [];

const activeOf = (role: Role, skill: number | string) => runesOf(role, skill).filter(({ status }) => status !== KNOWN);

/** As the client hears of them. */
const describe = (role: Role, skill: number | string) => ({ skillId: `${skill}`, list: [...runesOf(role, skill)] });

/** These are all runes of the skill from now on. */
function keep(role: Role, skill: number | string, list: readonly SkillRune[]): void {
  const sorted = [...list].sort((a, b) => rowOf(a.id).type - rowOf(b.id).type);
  const others = role.extension.skillFuWenList?.filter(({ skillId }) => skillId !== `${skill}`) ?? [];
  role.extension = { ...role.extension, skillFuWenList: [...others, { skillId: `${skill}`, list: sorted }] };
}

/** It takes the place of the one of its kind. */
function put(role: Role, rune: SkillRune): void {
  const { skill, type } = rowOf(rune.id);
  keep(role, skill, [...runesOf(role, skill).filter(({ id }) => rowOf(id).type !== type), rune]);
}

/** The one of the same kind that is active. */
const rivalOf = (role: Role, { skill, type }: RuneRow): SkillRune | undefined =>
  activeOf(role, skill).find(({ id }) => rowOf(id).type === type);

function findActive(role: Role, id: string) {
  const row = rowOf(id);
  const rune = activeOf(role, row.skill).find((one) => one.id === id) ?? refuse(INACTIVE);
  return { row, rune };
}

/** Nobody needs one more of it: he has one that is as good, and it can't rise any further. */
export function isTooMuch(role: Role, row: RuneRow): boolean {
  const rival = rivalOf(role, row);
  return rival?.status === PERFECT && rowOf(rival.id).quality >= row.quality;
}

// What they do

type Runes = NonNullable<Role['extension']['skillFuWenList']>;
const NONE: Runes = [];

const enabledAmong = (runes: Runes) =>
  runes.flatMap(({ list }) => list.filter(({ qiYong }) => qiYong === 1).map((rune) => ({ rune, row: rowOf(rune.id) })));
const enabledOf = (role: Role) => enabledAmong(role.extension.skillFuWenList ?? NONE);

/** Fights ask for them all the time, and each change makes a new list. */
const asSources = oneForEach((runes: Runes): { row: RuneRow; rate: number }[] =>
  enabledAmong(runes).map(({ rune, row }) => ({ row, rate: rankOf(row, rune.jie)!.rate })),
);

/** What changes his skills, and how strong it is. */
export const enabledRunes = (role: Role) => asSources(role.extension.skillFuWenList ?? NONE);

const gainsFrom = (role: Role): Gain[] =>
  enabledOf(role).flatMap(({ rune, row }) => gainsOf(row, rune.lv, rankOf(row, rune.jie)!.rate));

changeSources.push(enabledRunes);

strengthSources.push((owner) => {
  if (!(owner instanceof Role)) return [];
  const power = enabledOf(owner).map(({ rune, row }): Gain => ['zhanli', 2 * row.quality * (10 + rune.lv)]);
  return [...gainsFrom(owner), ...power];
});

belongings.runes = (role) =>
  enabledOf(role).map(({ rune: { id, qiYong }, row: { skill } }) => ({ skillId: `${skill}`, id, qiYong }));

// What he knows of: what lies in his bag and isn't active yet, the best of each kind

moments.packs.add('runes', (role, container) => {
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
    keep(role, skill, list);
    if (!isDeepStrictEqual(before, runesOf(role, skill))) role.player?.push(MsgId.S2C_989, describe(role, skill));
  }
});

on(MsgId.C2S_983, ({ role }, { str }) => ({ list: [describe(role, str)] }));

/** Paying for it and getting it is one thing. */
function pay(role: Role, take: (draft: Draft) => void, rune: SkillRune) {
  bagsOf(role).change((draft) => {
    take(draft);
    put(role, rune);
  });
  refresh(role);
  return describe(role, rowOf(rune.id).skill);
}

/** A better one takes the place of the one before, and goes on from its level. */
on(MsgId.C2S_984, ({ role }, { str }) => {
  const row = rowOf(str);
  if (!skillbookOf(role).find(row.skill)) refuse(UNLEARNED);
  const before = rivalOf(role, row);
  if (before && rowOf(before.id).quality >= row.quality) refuse(NO_BETTER);
  const { jie, lv, qiYong } = before ?? { jie: 0, lv: 1, qiYong: 0 };
  return pay(role, (draft) => draft.take(str), { id: str, status: statusAt(jie), qiYong, lv, jie });
});

/** A skill has one enabled rune at most. */
on(MsgId.C2S_985, ({ role }, { intValue, strValue }) => {
  const { row } = findActive(role, strValue);
  const isOn = ({ id, qiYong }: SkillRune) => (id === strValue ? intValue === 1 : intValue !== 1 && qiYong === 1);
  keep(
    role,
    row.skill,
    runesOf(role, row.skill).map((one) => ({ ...one, qiYong: Number(isOn(one)) })),
  );
  refresh(role);
  return describe(role, row.skill);
});

on(MsgId.C2S_986, ({ role }, { str }) => {
  const { row, rune } = findActive(role, str);
  const lv = rune.lv + 1;
  const { cost } = runeLevels.get(`${row.quality}_${lv}`) ?? refuse(HIGHEST);
  if (lv > rankOf(row, rune.jie)!.upper) refuse(CAPPED);
  return pay(role, (draft) => draft.take(cost[0]!, Number(cost[1])), { ...rune, lv });
});

/** Each rank takes others of its kind, the plainest first, and never a better one. */
on(MsgId.C2S_988, ({ role }, { str }) => {
  const { row, rune } = findActive(role, str);
  const jie = rune.jie + 1;
  const { cost } = rankOf(row, jie) ?? refuse(HIGHEST);
  if (rune.lv < rankOf(row, rune.jie)!.upper) refuse(TOO_EARLY);
  return pay(role, (draft) => takeKin(draft, row, Number(cost[1])), { ...rune, jie, status: statusAt(jie) });
});

function takeKin(draft: Draft, { type, quality }: RuneRow, count: number): void {
  const kin = draft.in(runePackage).flatMap((item) => {
    const row = item?.isLock !== 1 ? runes.get(item?.tempId ?? '') : undefined;
    return item && row?.type === type && row.quality <= quality ? { item, row } : [];
  });
  let rest = count;
  for (const { item } of kin.sort((a, b) => a.row.quality - b.row.quality)) {
    const used = Math.min(rest, item.count);
    draft.use(item, used);
    rest -= used;
  }
  if (rest) refuse(TOO_FEW);
}

on(MsgId.C2S_990, ({ role }) => {
  const sums = new Map<string, number>();
  for (const [id, value] of gainsFrom(role)) sums.set(id, (sums.get(id) ?? 0) + value);
  return { attrs: Array.from(sums, ([attrName, attrNum]) => ({ attrName, attrNum })) };
});

/** Whoever uses a rune that he doesn't need gets its fragments. */
for (const row of runes.values())
  uses.set(row.id, (_role, draft, count) => draft.give(goods.runeFragment, fragmentsOf(row) * count));

// Orders

function give(role: Role, row: RuneRow, level: number): void {
  const lv = Math.min(Math.max(Math.floor(level), 1), rankOf(row, HIGHEST_RANK)!.upper);
  const jie = Array.from({ length: HIGHEST_RANK + 1 }, (_, rank) => rank).find(
    (rank) => rankOf(row, rank)!.upper >= lv,
  )!;
  const before = rivalOf(role, row);
  const rune = { id: row.id, status: statusAt(jie), qiYong: before?.qiYong ?? 0, lv, jie };
  put(role, rune);
  role.player?.push(MsgId.S2C_989, describe(role, row.skill));
  refresh(role);
}

addGrowth('rune', 'Rune', 'An id; a level', (role, id, level) => {
  const row = runes.get(id);
  if (row) give(role, row, level);
});
addGrowth('runes', 'Runes', 'The best of your class, and their level', (role, level) => {
  const best = [...runes.values()].filter((row) => vocationOf(row) === role.vocation && row.quality === 4);
  for (const row of best) give(role, row, Number(level) || 1);
});
