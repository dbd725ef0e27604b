import { CANGPIN_SOURCE, ItemIndex } from '../../../src/core/constants/codes.ts';
import type { CardReward, CollectionCard } from '../../../src/core/record/login-records.ts';
import {
  advancedAttributesOf,
  cardPower,
  cardStepKey,
  mainAttributesOf,
} from '../../../src/growth/collections/card-strength.ts';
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
  inkForCard,
  UNLOCK_LEVEL,
} from '../../tables/collections.ts';
import { LORD } from '../../tables/monsters.ts';
import { characterEvents } from '../characters/events.ts';
import { Role } from '../characters/role.ts';
import { type AttributeBonus, refreshStrength, strengthSources } from '../characters/strength.ts';
import { dropItem } from '../combat/rewards.ts';
import { bagsOf } from '../items/bags.ts';
import type { InventoryDraft } from '../items/draft.ts';
import { pickRandom, randomBelow } from '../items/random.ts';
import { uses } from '../items/uses.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { oneForFamily } from './account.ts';
import { collectionCounts } from './collection-counts.ts';
import { addGrowthOrder } from './growth-command.ts';

const UNKNOWN = addReason(11000, 'There is no such card.');
const NOT_ACTIVE = addReason(11001, 'Activate this card first.');
const TOO_LOW = addReason(11002, 'Your level is too low for it.');
const HAS_HIGHEST_LEVEL = addReason(11003, 'This card can’t rise any further.');
const NOT_EARNED = addReason(11004, 'You have not earned this reward yet.');
const ALREADY_CLAIMED = addReason(11005, 'You have this reward already.');
const STILL_NEEDED = addReason(11006, 'Your collection still needs it: look there.');

/** Values of `status`: of a card in the first line, of a reward in the second. */
const [MISSES, READY, ACTIVE] = [0, 1, 2];
const [OPEN, CLAIMABLE, DONE] = [0, 1, 2];

const byId = new Map(cards.map((card) => [card.id, card]));
const rowOf = (id: string): CardRow => byId.get(id) ?? refuse(UNKNOWN);

interface CardState {
  lv: number;
  star: number;
}

/** Active cards and claimed rewards that the characters of an account share. */
const cardAlbumOf = oneForFamily(() => ({ active: new Map<string, CardState>(), claimed: new Set<string>() }));

// Messages about cards

function cardOf(role: Role, { id: uuid, Equipid }: CardRow): CollectionCard {
  const stage = cardAlbumOf(role).active.get(uuid);
  if (stage) return { uuid, ...stage, status: ACTIVE };
  return { uuid, lv: 0, star: 0, status: bagsOf(role).count(Equipid) ? READY : MISSES };
}

function progressOf(role: Role, { id: uuid, type, count }: (typeof cardRewards)[number]): CardReward {
  const { active, claimed } = cardAlbumOf(role);
  const sum = (amountOf: (stage: CardState) => number) =>
    [...active.values()].reduce((all, one) => all + amountOf(one), 0);
  const num = [active.size, sum(({ lv }) => lv), sum(({ star }) => star)][type]!;
  return { uuid, num, status: claimed.has(uuid) ? DONE : num >= count ? CLAIMABLE : OPEN };
}

/** Sends the player all cards and rewards that have changed, and updates the login data. */
function sendChanges(role: Role): void {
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

/** Updates a character who enters, as other characters of the account may have activated cards in the meantime. */
characterEvents.enters.add('collections', (role) => {
  sendChanges(role);
  refreshStrength(role);
});

characterEvents.changesItems.add('collections', (role, container) => {
  if (container === ItemIndex.pBag) sendChanges(role);
});

collectionCounts.push(['collection', 'Cards', (role) => cardAlbumOf(role).active.size]);

// Bonuses from cards

function bonusesFrom(role: Role): AttributeBonus[] {
  const { active } = cardAlbumOf(role);
  const own = [...active].flatMap(([id, { lv, star }]) => {
    const [card, stars] = [rowOf(id), cardStars.get(cardStepKey(id, star))];
    return [
      ...mainAttributesOf(card, cardLevels.get(cardStepKey(id, lv)), stars),
      ...advancedAttributesOf(card, stars),
    ];
  });
  const reached = cardSets.filter(({ cpIds, star }) => cpIds.every((id) => (active.get(id)?.star ?? 0) >= star));
  return [
    ...own,
    ...reached.flatMap(({ suitAttr, suitAttr_Pars }) => suitAttr.map((id, i) => [id, suitAttr_Pars[i]!] as const)),
  ];
}

function bonusSums(role: Role): AttributeBonus[] {
  const sums = new Map<string, number>();
  for (const [id, value] of bonusesFrom(role)) sums.set(id, (sums.get(id) ?? 0) + value);
  return Array.from(sums, ([id, value]) => [id, Math.round(value)]);
}

strengthSources.push((owner) => {
  if (!(owner instanceof Role)) return [];
  const { active } = cardAlbumOf(owner);
  const power = [...active].map(([id, { lv, star }]): AttributeBonus => ['zhanli', cardPower(rowOf(id), lv, star)]);
  return [...bonusSums(owner), ...power];
});

on(MsgId.C2S_86, ({ role }) => ({ attrs: bonusSums(role).map(([attrName, attrNum]) => ({ attrName, attrNum })) }));

// Requests about cards

/** Takes the price and changes the card in one step, so that neither happens alone. */
function setCard(role: Role, id: string, stage: CardState, takePrice: (draft: InventoryDraft) => void): void {
  bagsOf(role).change((draft) => {
    takePrice(draft);
    cardAlbumOf(role).active.set(id, stage);
  });
  sendChanges(role);
  refreshStrength(role);
}

const activeCard = (role: Role, id: string): CardState =>
  cardAlbumOf(role).active.get(rowOf(id).id) ?? refuse(NOT_ACTIVE);

on(MsgId.C2S_81, ({ role }, { str }) => {
  const { playerLv, Equipid } = rowOf(str);
  if (cardAlbumOf(role).active.has(str)) refuse(HAS_HIGHEST_LEVEL);
  if (role.record.lv < playerLv) refuse(TOO_LOW);
  setCard(role, str, { lv: 0, star: 0 }, (draft) => draft.take(Equipid));
});

on(MsgId.C2S_82, ({ role }, { str }) => {
  const { lv, star } = activeCard(role, str);
  const { playerLv, costItem, costCurrency } = cardLevels.get(cardStepKey(str, lv))!;
  if (!cardLevels.has(cardStepKey(str, lv + 1))) refuse(HAS_HIGHEST_LEVEL);
  if (role.record.lv < playerLv) refuse(TOO_LOW);
  setCard(role, str, { lv: lv + 1, star }, (draft) => payPrices(role, draft, [costItem, costCurrency]));
});

on(MsgId.C2S_83, ({ role }, { str }) => {
  const { lv, star } = activeCard(role, str);
  const { costEquip, costCurrency } = cardStars.get(cardStepKey(str, star))!;
  if (!cardStars.has(cardStepKey(str, star + 1))) refuse(HAS_HIGHEST_LEVEL);
  setCard(role, str, { lv, star: star + 1 }, (draft) => payPrices(role, draft, [...costEquip, costCurrency]));
});

function payPrices(role: Role, draft: InventoryDraft, prices: readonly (readonly string[])[]): void {
  for (const [id = '', count] of prices) draft.spend(role, id, Number(count));
}

on(MsgId.C2S_85, ({ role }, { str }) => {
  const row = cardRewards.find(({ id }) => id === str) ?? refuse(NOT_EARNED);
  const { num, status } = progressOf(role, row);
  if (status !== CLAIMABLE) refuse(status === DONE ? ALREADY_CLAIMED : NOT_EARNED);
  cardAlbumOf(role).claimed.add(str);
  bagsOf(role).change((draft) => {
    for (const [id = '', count] of row.items) draft.earn(role, id, Number(count));
  });
  sendChanges(role);
  return { id: str, num, status: DONE };
});

// Sources of cards and ink

/** Returns a random piece of gear from this source whose card the character could activate. */
function randomCardGear(role: Role, source: number): string {
  const fitting = cards.filter(
    (card) => card.source[0] === source && card.playerLv <= Math.max(UNLOCK_LEVEL, role.record.lv),
  );
  return pickRandom(fitting).Equipid;
}

/** One in this many monsters drops its own card, and one in this many drops ink. */
const KILLS_PER_DROP = { card: 12, ink: 4 };

characterEvents.killsMonster.add('collections', ({ monster, killers }) => {
  const card = byId.get(cardOfMonster.get(monster.row.id) ?? '');
  for (const killer of killers) {
    const { role } = killer;
    const { lv } = role.record;
    if (!role.player || lv < UNLOCK_LEVEL) continue;
    if (monster.row.mainType === LORD) {
      dropItem(monster, killer, randomCardGear(role, CANGPIN_SOURCE.FUBEN));
      dropItem(monster, killer, CASE);
    }
    if (card && lv >= card.playerLv && !randomBelow(KILLS_PER_DROP.card)) dropItem(monster, killer, card.Equipid);
    if (!randomBelow(KILLS_PER_DROP.ink)) dropItem(monster, killer, INK, 1 + randomBelow(3));
  }
});

uses.set(CASE, (role, draft, count) => {
  for (let i = 0; i < count; i++) draft.give(randomCardGear(role, CANGPIN_SOURCE.TESHU));
});

/** Gear only becomes ink when the card of the same gear can't rise any further. */
for (const { id, Equipid, quality } of cards)
  uses.set(Equipid, (role, draft, count) => {
    const stage = cardAlbumOf(role).active.get(id);
    if (!stage || cardStars.has(cardStepKey(id, stage.star + 1))) refuse(STILL_NEEDED);
    draft.give(INK, inkForCard({ quality }) * count);
  });

// GM commands for cards

/** Activates these cards at a level, without a price. */
export function activateCards(role: Role, chosen: readonly CardRow[], level: number): void {
  const lv = Math.min(Math.max(Math.floor(level), 0), 10);
  for (const { id } of chosen) cardAlbumOf(role).active.set(id, { lv, star: Math.floor(lv / 2) });
  sendChanges(role);
  refreshStrength(role);
}

addGrowthOrder('card', 'Cards', 'An id, or "all"; a level', (role, wanted, level) => {
  const chosen = cards.filter(({ id }) => id === wanted || wanted === 'all');
  activateCards(role, chosen, level);
});
