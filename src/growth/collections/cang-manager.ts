import { CANGPIN_SOURCE, COST_MONEY_TYPE } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import type { CollectionCard } from '../../core/record/login-records';
import { Singleton } from '../../core/start/singleton';
import { getItemConfigById } from '../../items/model/item-rows';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { boxStateOf } from '../../ui/rewards/gift-state';
import {
  type CardRewardRow,
  type CardRow,
  type CardSetRow,
  cardRewardTable,
  cardSetTable,
  cardTable,
} from './card-tables';
import {
  CardStatus,
  canActivateOrRaiseCard,
  cardRecordOf,
  checkCangRed,
  checkCardUpgrade,
  checkCardUpStar,
  checkShoujiRed,
  isCardFrom,
  rewardProgressOf,
  sortCardItem,
  sortCardjItem,
} from './cards';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** The server has sent a card, and the player data is updated. */
    CANGPIN_CHANGE: [card: CollectionCard];
    /**
     * A card has changed. Without a card the player's items or money have changed, so that he may be able to pay for
     * more.
     */
    CANGPIN_UPDATE: [card?: CollectionCard];
    CANGPIN_SHOUJI_CHANGE: [reward: Body<'CardSjResp'>];
    CANGPIN_SHOUJI_UPDATE: [reward: Body<'CardSjResp'>];
  }
}

type Cards = Readonly<CardRow>[];
type Rewards = Readonly<CardRewardRow>[];

export interface CardSet {
  config: Readonly<CardSetRow>;
  items: Cards;
  /** Attributes that the set gives, with the number of stars needed. */
  atts: { lv: number; key: string; val: number }[];
}

const { ALL, FIELD, FUBEN, TESHU } = CANGPIN_SOURCE;

/** `mainType` (and `subType`) of the items that cards need. */
const CARD_ITEM_MAIN_TYPE = 13;
const INK_ITEM_TYPES = { mainType: 7, subType: 11 };
const isCardMaterial = (tempId: string): boolean => {
  const { mainType, subType } = getItemConfigById(tempId) ?? {};
  return (
    mainType === CARD_ITEM_MAIN_TYPE || (mainType === INK_ITEM_TYPES.mainType && subType === INK_ITEM_TYPES.subType)
  );
};

/** All cards of the collection, their sets, and the rewards for collecting them. */
export class CangManager extends Singleton {
  static readonly sortCardItem = sortCardItem;
  static readonly sortCardjItem = sortCardjItem;
  static readonly checkCardUpgrade = checkCardUpgrade;
  static readonly checkCardUpStar = checkCardUpStar;
  static readonly checkCangRed = checkCangRed;
  static readonly checkShoujiRed = checkShoujiRed;

  /** Cards by type. */
  private readonly lists = new Map<number, Cards>();
  /** Cards by type and source: one list for each place where they are found. */
  private readonly groups = new Map<string, Cards[]>();
  private readonly sets = new Map<number, CardSet[]>();
  private readonly rewards = new Map<number, Rewards>();

  /** Whether a card in a set of that type can be activated or raised. */
  static checkCangSuitRed(type: number, source: number): boolean {
    const sets = CangManager.getInstance().getSuitDataByType(type);
    return sets.some(({ items }) =>
      items.some((card) => isCardFrom(card, source) && canActivateOrRaiseCard(cardRecordOf(card.id))),
    );
  }

  /** Card that belongs to an item. */
  static getCangItemByEquipid(itemId: string): Readonly<CardRow> | undefined {
    return cardTable.all().find(({ Equipid }) => Equipid === itemId);
  }

  override _init(): void {
    this.groupCards();
    this.groupSets();
    for (const reward of cardRewardTable.all()) listOfKey(this.rewards, reward.type).push(reward);
    this.rewards.forEach(sortCardjItem);
    const update = (card?: CollectionCard) => EventCenter.instance.emit(EventType.CANGPIN_UPDATE, card);
    this.on.addEvent(EventType.CANGPIN_CHANGE, update);
    // After a reconnect all cards are new.
    this.on.addEvent(MsgId.S2C_4, () => update());
    this.on.addEvent(EventType.CANGPIN_SHOUJI_CHANGE, (reward) => this.sortRewards(reward));
    this.on.addEvent(EventType.ITEM_CHANGE, (ids?: ReadonlyMap<string, unknown>) => {
      if (!ids || [...ids.keys()].some(isCardMaterial)) update();
    });
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => {
      if (changes[COST_MONEY_TYPE.MONEY_B]) update();
    });
  }

  /** All cards of a type, or those from one source in a list for each place. */
  getCangDataByType(type: number, source: typeof ALL, sort?: boolean): Cards;
  getCangDataByType(type: number, source: number, sort?: boolean): Cards[];
  getCangDataByType(type: number, source: number, sort = false): Cards | Cards[] {
    if (source === ALL) {
      const cards = this.lists.get(type) ?? [];
      return sort ? sortCardItem(cards) : cards;
    }
    const groups = this.groups.get(`${type}_${source}`) ?? [];
    if (sort) groups.forEach(sortCardItem);
    return groups;
  }

  /** Card sets of a type. */
  getSuitDataByType(type: number, sort = false): CardSet[] {
    const sets = [...(this.sets.get(type) ?? [])];
    return sort ? sets.sort((a, b) => Number(a.config.type) - Number(b.config.type)) : sets;
  }

  /** Views keep the returned list, so that it is sorted in place after a claim. */
  getSjDataByIndex(type: number, sort = false): Rewards {
    const rewards = this.rewards.get(type) ?? [];
    return sort ? sortCardjItem(rewards) : rewards;
  }

  /** Returns how many cards of a type are active, and how many there are. */
  getCangActiveNumAndTotalNumByType(type: number): [active: number, all: number] {
    return countActiveCards(this.getCangDataByType(type, ALL));
  }

  /** Same as for cards, but counts a card twice if it is in two sets. */
  getSuitActiveNumAndTotalNumByType(type: number): [active: number, all: number] {
    return countActiveCards(this.getSuitDataByType(type).flatMap(({ items }) => items));
  }

  /** Returns how many rewards of a type are claimed, and how many there are. */
  getShoujiNumAndTotalByType(type: number): [claimed: number, all: number] {
    const rewards = this.getSjDataByIndex(type);
    return [rewards.filter(({ id }) => boxStateOf(rewardProgressOf(id).status) === 'claimed').length, rewards.length];
  }

  private groupCards(): void {
    for (const card of cardTable.all()) if (card.ignore !== 1) listOfKey(this.lists, card.type).push(card);
    for (const [type, cards] of this.lists) {
      for (const source of [FIELD, FUBEN, TESHU]) {
        const places = new Map<number, Cards>();
        for (const card of cards) if (isCardFrom(card, source)) listOfKey(places, Number(card.source[1])).push(card);
        const groups = [...places].sort(([a], [b]) => a - b).map(([, group]) => sortCardItem(group));
        this.groups.set(`${type}_${source}`, groups);
      }
      sortCardItem(cards);
    }
  }

  private groupSets(): void {
    for (const row of cardSetTable.all()) {
      if (row.ignore === 1) continue;
      const sets = listOfKey(this.sets, row.type2);
      let set = sets.find(({ config }) => config.type === row.type);
      if (!set) {
        set = { config: row, items: sortCardItem(row.cpIds.flatMap((id) => cardTable.get(id) ?? [])), atts: [] };
        sets.push(set);
      }
      set.atts.push(...row.suitAttr.map((key, i) => ({ lv: row.star, key, val: row.suitAttr_Pars[i] ?? 0 })));
    }
  }

  private sortRewards(reward: Body<'CardSjResp'>): void {
    const type = cardRewardTable.get(reward.id)?.type;
    if (type !== undefined) this.getSjDataByIndex(type, true);
    EventCenter.instance.emit(EventType.CANGPIN_SHOUJI_UPDATE, reward);
  }
}

function listOfKey<Key, Item>(lists: Map<Key, Item[]>, key: Key): Item[] {
  const list = lists.get(key) ?? [];
  lists.set(key, list);
  return list;
}

const countActiveCards = (cards: Cards): [number, number] => [
  cards.filter(({ id }) => cardRecordOf(id).status === CardStatus.active).length,
  cards.length,
];
