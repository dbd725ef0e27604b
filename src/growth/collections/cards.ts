import { CANGPIN_SOURCE } from '../../core/constants/codes';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import type { CardReward, CollectionCard } from '../../core/record/login-records';
import { getAllItemCountById } from '../../items/model/owned-items';
import { boxStateOf } from '../../ui/rewards/gift-state';
import { cardStepKey } from './card-strength';
import { type CardRewardRow, type CardRow, cardLevelTable, cardStarTable } from './card-tables';

export const COLLECTIONS_FEATURE_ID = 'so_cangpin';

/** Values of `status` in the record of a card. */
export const CardStatus = { missing: 0, ready: 1, active: 2 } as const;

/** Record of a card. One that the player never had is at level 0. */
export const cardRecordOf = (id: string): CollectionCard =>
  GlobalData.playerData.Cards.get(id) ?? { uuid: id, lv: 0, star: 0, status: CardStatus.missing };
export const rewardProgressOf = (id: string): CardReward =>
  GlobalData.playerData.Cardsj.get(id) ?? { uuid: id, num: 0, status: 0 };

export const cardLevelRow = (id: string, lv: number) => cardLevelTable.get(cardStepKey(id, lv));
export const cardStarRow = (id: string, star: number) => cardStarTable.get(cardStepKey(id, star));

// Checks of what the player can do

/** Whether the player has enough of an item. Locked ones don't count. */
const hasEnough = ([id, count]: readonly string[]): boolean => !id || getAllItemCountById(id, false) >= Number(count);
const canPay = ([currency, amount]: readonly string[]): boolean =>
  !currency || GameUtils.checkMoneyEnough(Number(currency), Number(amount));

export function checkCardUpgrade(id: string, lv: number): boolean {
  const row = cardLevelRow(id, lv);
  if (!row || !cardLevelRow(id, lv + 1) || row.playerLv > GlobalData.playerData.level) return false;
  return hasEnough(row.costItem) && canPay(row.costCurrency);
}

export function checkCardUpStar(id: string, star: number): boolean {
  const row = cardStarRow(id, star);
  return !!row && !!cardStarRow(id, star + 1) && row.costEquip.every(hasEnough) && canPay(row.costCurrency);
}

const canRaiseCard = ({ uuid, lv, star }: CollectionCard): boolean =>
  checkCardUpgrade(uuid, lv) || checkCardUpStar(uuid, star);

/** Whether the player can raise the card, or activate it at some level. */
export const canActivateOrRaiseCard = (card: CollectionCard): boolean =>
  card.status === CardStatus.ready || (card.status === CardStatus.active && canRaiseCard(card));

/** Whether the player can raise any of the cards, or activate it at his level. */
export const checkCangRed = (cards: readonly Readonly<CardRow>[] = []): boolean =>
  cards.some(({ id, playerLv }) => {
    const card = cardRecordOf(id);
    return (
      canActivateOrRaiseCard(card) && (card.status !== CardStatus.ready || GlobalData.playerData.level >= playerLv)
    );
  });

/** Whether any of the rewards can be claimed. */
export const checkShoujiRed = (rewards: readonly Readonly<CardRewardRow>[]): boolean =>
  rewards.some(({ id }) => boxStateOf(rewardProgressOf(id).status) === 'claimable');

export const isCardFrom = ({ source }: Readonly<CardRow>, from: number): boolean =>
  from === CANGPIN_SOURCE.ALL || source[0] === from;

// Sorting

/** Sorts a list by several numbers: the first one that differs decides. */
function sortByNumbers<Item>(list: Item[], rank: (item: Item) => readonly number[]): Item[] {
  const ranks = new Map(list.map((item) => [item, rank(item)]));
  return list.sort((a, b) => {
    const [one, other] = [ranks.get(a)!, ranks.get(b)!];
    const place = one.findIndex((number, i) => number !== other[i]);
    return place < 0 ? 0 : one[place]! - other[place]!;
  });
}

/** Positions in sorted lists by `status`. Cards to activate and rewards to claim come first. */
const CARD_STATUS_ORDER = [2, 0, 1];
const REWARD_STATUS_ORDER = [1, 0, 2];

/**
 * Sorts cards: first those that can be activated, then active ones, then all others. Among equals those that can be
 * raised, and lower qualities, come first.
 */
export const sortCardItem = (cards: Readonly<CardRow>[]): Readonly<CardRow>[] =>
  sortByNumbers(cards, ({ id, quality, index }) => {
    const card = cardRecordOf(id);
    return [
      CARD_STATUS_ORDER[card.status]!,
      canRaiseCard(card) ? 0 : 1,
      quality,
      card.star,
      card.lv,
      index,
      Number(id),
    ];
  });

/** Sorts rewards: those that can be claimed come first, claimed ones last. */
export const sortCardjItem = (rewards: Readonly<CardRewardRow>[]): Readonly<CardRewardRow>[] =>
  sortByNumbers(rewards, ({ id }) => [REWARD_STATUS_ORDER[rewardProgressOf(id).status]!, Number(id)]);
