import { CANGPIN_SOURCE, ItemIndex } from '../../../src/core/constants/codes.ts';
import type { Card, CardReward } from '../../../src/core/record/login-records.ts';
import { advancedGainsOf, mainGainsOf, powerOf, stepKey } from '../../../src/growth/collections/card-strength.ts';
import type { CardRow } from '../../../src/growth/collections/card-tables.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import {
  CASE,
  cardLevels,
  cardOfMonster,
  cardRewards,
  cardSets,
  cardStars,
  cards,
  INK,
  inkOf,
  OPEN_FROM,
} from '../../tables/collections.ts';
import { LORD } from '../../tables/monsters.ts';
import { moments } from '../characters/moments.ts';
import { Role } from '../characters/role.ts';
import { type Gain, refresh, strengthSources } from '../characters/strength.ts';
import { drop } from '../combat/rewards.ts';
import { bagsOf } from '../items/bags.ts';
import type { Draft } from '../items/draft.ts';
import { below, pick } from '../items/luck.ts';
import { uses } from '../items/uses.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { oneForFamily } from './account.ts';
import { gathered } from './gathered.ts';
import { addGrowth } from './grow-orders.ts';

const UNKNOWN = addReason(11000, 'There is no such card.');
const MISSING = addReason(11001, 'Activate this card first.');
const TOO_LOW = addReason(11002, 'Your level is too low for it.');
const HIGHEST = addReason(11003, 'This card can’t rise any further.');
const NOT_YET = addReason(11004, 'You have not earned this reward yet.');
const CLAIMED = addReason(11005, 'You have this reward already.');
const NEEDED = addReason(11006, 'Your collection still needs it: look there.');

/** The `status` of a card, and of a reward. */
const [MISSES, READY, ACTIVE] = [0, 1, 2];
const [OPEN, CLAIMABLE, DONE] = [0, 1, 2];

const byId = new Map(cards.map((card) => [card.id, card]));
const rowOf = (id: string): CardRow => byId.get(id) ?? refuse(UNKNOWN);

interface Stage {
  lv: number;
  star: number;
}

/** The active cards of an account, and the rewards that it has claimed. */
const albumOf = oneForFamily(() => ({ active: new Map<string, Stage>(), claimed: new Set<string>() }));

// As the client hears of them

function cardOf(role: Role, { id: uuid, Equipid }: CardRow): Card {
  const stage = albumOf(role).active.get(uuid);
  if (stage) return { uuid, ...stage, status: ACTIVE };
  return { uuid, lv: 0, star: 0, status: bagsOf(role).count(Equipid) ? READY : MISSES };
}

function progressOf(role: Role, { id: uuid, type, count }: (typeof cardRewards)[number]): CardReward {
  const { active, claimed } = albumOf(role);
  const sum = (amountOf: (stage: Stage) => number) => [...active.values()].reduce((all, one) => all + amountOf(one), 0);
  const num = [active.size, sum(({ lv }) => lv), sum(({ star }) => star)][type]!;
  return { uuid, num, status: claimed.has(uuid) ? DONE : num >= count ? CLAIMABLE : OPEN };
}

/** Tells what is another than he knows. */
function tellNews(role: Role): void {
  const { extension, player } = role;
  const now = {
    cards: cards.map((card) => cardOf(role, card)),
    cardsj: cardRewards.map((row) => progressOf(role, row)),
  };
  role.extension = { ...extension, ...now };
  for (const [i, card] of now.cards.entries()) {
    const before = extension.cards?.[i];
    if (card.lv !== before?.lv || card.star !== before.star || card.status !== before.status)
      player?.push(MsgId.S2C_84, card);
  }
  for (const [i, { uuid: id, num, status }] of now.cardsj.entries()) {
    const before = extension.cardsj?.[i];
    if (status !== DONE && (num !== before?.num || status !== before.status))
      player?.push(MsgId.S2C_85, { id, num, status });
  }
}

/** Others of the account may have collected since he was here last. */
moments.enters.add('collections', (role) => {
  tellNews(role);
  refresh(role);
});

moments.packs.add('collections', (role, container) => {
  if (container === ItemIndex.pBag) tellNews(role);
});

gathered.push(['collection', 'Cards', (role) => albumOf(role).active.size]);

// What they do

function gainsFrom(role: Role): Gain[] {
  const { active } = albumOf(role);
  const own = [...active].flatMap(([id, { lv, star }]) => {
    const [card, stars] = [rowOf(id), cardStars.get(stepKey(id, star))];
    return [...mainGainsOf(card, cardLevels.get(stepKey(id, lv)), stars), ...advancedGainsOf(card, stars)];
  });
  const reached = cardSets.filter(({ cpIds, star }) => cpIds.every((id) => (active.get(id)?.star ?? 0) >= star));
  return [
    ...own,
    ...reached.flatMap(({ suitAttr, suitAttr_Pars }) => suitAttr.map((id, i) => [id, suitAttr_Pars[i]!] as const)),
  ];
}

function sumsOf(role: Role): Gain[] {
  const sums = new Map<string, number>();
  for (const [id, value] of gainsFrom(role)) sums.set(id, (sums.get(id) ?? 0) + value);
  return Array.from(sums, ([id, value]) => [id, Math.round(value)]);
}

strengthSources.push((owner) => {
  if (!(owner instanceof Role)) return [];
  const { active } = albumOf(owner);
  const power = [...active].map(([id, { lv, star }]): Gain => ['zhanli', powerOf(rowOf(id), lv, star)]);
  return [...sumsOf(owner), ...power];
});

on(MsgId.C2S_86, ({ role }) => ({ attrs: sumsOf(role).map(([attrName, attrNum]) => ({ attrName, attrNum })) }));

// What he can do

/** Paying for it and getting it is one thing. */
function put(role: Role, id: string, stage: Stage, pay: (draft: Draft) => void): void {
  bagsOf(role).change((draft) => {
    pay(draft);
    albumOf(role).active.set(id, stage);
  });
  tellNews(role);
  refresh(role);
}

const stageOf = (role: Role, id: string): Stage => albumOf(role).active.get(rowOf(id).id) ?? refuse(MISSING);

on(MsgId.C2S_81, ({ role }, { str }) => {
  const { playerLv, Equipid } = rowOf(str);
  if (albumOf(role).active.has(str)) refuse(HIGHEST);
  if (role.record.lv < playerLv) refuse(TOO_LOW);
  put(role, str, { lv: 0, star: 0 }, (draft) => draft.take(Equipid));
});

on(MsgId.C2S_82, ({ role }, { str }) => {
  const { lv, star } = stageOf(role, str);
  const { playerLv, costItem, costCurrency } = cardLevels.get(stepKey(str, lv))!;
  if (!cardLevels.has(stepKey(str, lv + 1))) refuse(HIGHEST);
  if (role.record.lv < playerLv) refuse(TOO_LOW);
  put(role, str, { lv: lv + 1, star }, (draft) => pay(role, draft, [costItem, costCurrency]));
});

on(MsgId.C2S_83, ({ role }, { str }) => {
  const { lv, star } = stageOf(role, str);
  const { costEquip, costCurrency } = cardStars.get(stepKey(str, star))!;
  if (!cardStars.has(stepKey(str, star + 1))) refuse(HIGHEST);
  put(role, str, { lv, star: star + 1 }, (draft) => pay(role, draft, [...costEquip, costCurrency]));
});

function pay(role: Role, draft: Draft, prices: readonly (readonly string[])[]): void {
  for (const [id = '', count] of prices) draft.spend(role, id, Number(count));
}

on(MsgId.C2S_85, ({ role }, { str }) => {
  const row = cardRewards.find(({ id }) => id === str) ?? refuse(NOT_YET);
  const { num, status } = progressOf(role, row);
  if (status !== CLAIMABLE) refuse(status === DONE ? CLAIMED : NOT_YET);
  albumOf(role).claimed.add(str);
  bagsOf(role).change((draft) => {
    for (const [id = '', count] of row.items) draft.earn(role, id, Number(count));
  });
  tellNews(role);
  return { id: str, num, status: DONE };
});

// Where they come from

/** One that he could activate. */
function anyGear(role: Role, source: number): string {
  const fitting = cards.filter(
    (card) => card.source[0] === source && card.playerLv <= Math.max(OPEN_FROM, role.record.lv),
  );
  return pick(fitting).Equipid;
}

/** Of so many monsters of a kind one leaves its card, and of so many others one leaves ink. */
const LUCK = { card: 12, ink: 4 };

moments.strikesDown.add('collections', ({ monster, killers }) => {
  const card = byId.get(cardOfMonster.get(monster.row.id) ?? '');
  for (const killer of killers) {
    const { role } = killer;
    const { lv } = role.record;
    if (!role.player || lv < OPEN_FROM) continue;
    if (monster.row.mainType === LORD) {
      drop(monster, killer, anyGear(role, CANGPIN_SOURCE.FUBEN));
      drop(monster, killer, CASE);
    }
    if (card && lv >= card.playerLv && !below(LUCK.card)) drop(monster, killer, card.Equipid);
    if (!below(LUCK.ink)) drop(monster, killer, INK, 1 + below(3));
  }
});

uses.set(CASE, (role, draft, count) => {
  for (let i = 0; i < count; i++) draft.give(anyGear(role, CANGPIN_SOURCE.TESHU));
});

/** Only those that their card doesn't need any more become ink. */
for (const { id, Equipid, quality } of cards)
  uses.set(Equipid, (role, draft, count) => {
    const stage = albumOf(role).active.get(id);
    if (!stage || cardStars.has(stepKey(id, stage.star + 1))) refuse(NEEDED);
    draft.give(INK, inkOf({ quality }) * count);
  });

// Orders

/** They are in his collection from now on. */
export function collect(role: Role, chosen: readonly CardRow[], level: number): void {
  const lv = Math.min(Math.max(Math.floor(level), 0), 10);
  for (const { id } of chosen) albumOf(role).active.set(id, { lv, star: Math.floor(lv / 2) });
  tellNews(role);
  refresh(role);
}

addGrowth('card', 'Cards', 'An id, or "all"; a level', (role, wanted, level) => {
  const chosen = cards.filter(({ id }) => id === wanted || wanted === 'all');
  collect(role, chosen, level);
});
