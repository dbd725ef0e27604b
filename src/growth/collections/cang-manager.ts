import { CANGPIN_SOURCE, COST_MONEY_TYPE } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import type { Card } from '../../core/record/login-records';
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
  checkCangRed,
  checkCardUpgrade,
  checkCardUpStar,
  checkShoujiRed,
  isFrom,
  isWaiting,
  progressOf,
  recordOf,
  sortCardItem,
  sortCardjItem,
} from './cards';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** The server has told of it, and it is kept. */
    CANGPIN_CHANGE: [card: Card];
    /** This card has changed; without one the player owns something else, so that he may be able to pay for more. */
    CANGPIN_UPDATE: [card?: Card];
    CANGPIN_SHOUJI_CHANGE: [reward: Body<'CardSjResp'>];
    CANGPIN_SHOUJI_UPDATE: [reward: Body<'CardSjResp'>];
  }
}

type Cards = Readonly<CardRow>[];
type Rewards = Readonly<CardRewardRow>[];

export interface CardSet {
  config: Readonly<CardSetRow>;
  items: Cards;
  /** What it gives, with the stars that it takes. */
  atts: { lv: number; key: string; val: number }[];
}

const { ALL, FIELD, FUBEN, TESHU } = CANGPIN_SOURCE;

/** By the item's `mainType`, and perhaps its `subType`: what cards take. */
const CARD = 13;
const INK = { mainType: 7, subType: 11 };
const isForCards = (tempId: string): boolean => {
  const { mainType, subType } = getItemConfigById(tempId) ?? {};
  return mainType === CARD || (mainType === INK.mainType && subType === INK.subType);
};

/** Knows all cards, their sets and the rewards for collecting them. */
export class CangManager extends Singleton {
  static readonly sortCardItem = sortCardItem;
  static readonly sortCardjItem = sortCardjItem;
  static readonly checkCardUpgrade = checkCardUpgrade;
  static readonly checkCardUpStar = checkCardUpStar;
  static readonly checkCangRed = checkCangRed;
  static readonly checkShoujiRed = checkShoujiRed;

  /** All cards of a type. */
  private readonly lists = new Map<number, Cards>();
  /** By type and source, a list for each place. */
  private readonly groups = new Map<string, Cards[]>();
  private readonly sets = new Map<number, CardSet[]>();
  private readonly rewards = new Map<number, Rewards>();

  static checkCangSuitRed(type: number, source: number): boolean {
    const sets = CangManager.getInstance().getSuitDataByType(type);
    return sets.some(({ items }) => items.some((card) => isFrom(card, source) && isWaiting(recordOf(card.id))));
  }

  /** The card that an item belongs to. */
  static getCangItemByEquipid(itemId: string): Readonly<CardRow> | undefined {
    return cardTable.all().find(({ Equipid }) => Equipid === itemId);
  }

  override _init(): void {
    this.gatherCards();
    this.gatherSets();
    for (const reward of cardRewardTable.all()) listIn(this.rewards, reward.type).push(reward);
    this.rewards.forEach(sortCardjItem);
    const update = (card?: Card) => EventCenter.instance.emit(EventType.CANGPIN_UPDATE, card);
    this.on.addEvent(EventType.CANGPIN_CHANGE, update);
    // After a lost connection all of them are told anew.
    this.on.addEvent(MsgId.S2C_4, () => update());
    this.on.addEvent(EventType.CANGPIN_SHOUJI_CHANGE, (reward) => this.keepOrder(reward));
    this.on.addEvent(EventType.ITEM_CHANGE, (ids?: ReadonlyMap<string, unknown>) => {
      if (!ids || [...ids.keys()].some(isForCards)) update();
    });
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => {
      if (changes[COST_MONEY_TYPE.MONEY_B]) update();
    });
  }

  /** All cards of a type, or a list for each place where those of a source are found. */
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

  getSuitDataByType(type: number, sort = false): CardSet[] {
    const sets = [...(this.sets.get(type) ?? [])];
    return sort ? sets.sort((a, b) => Number(a.config.type) - Number(b.config.type)) : sets;
  }

  /** Views hold the very list: after a claim it is in order again. */
  getSjDataByIndex(type: number, sort = false): Rewards {
    const rewards = this.rewards.get(type) ?? [];
    return sort ? sortCardjItem(rewards) : rewards;
  }

  getCangActiveNumAndTotalNumByType(type: number): [active: number, all: number] {
    return countActive(this.getCangDataByType(type, ALL));
  }

  /** A card in two sets counts twice. */
  getSuitActiveNumAndTotalNumByType(type: number): [active: number, all: number] {
    return countActive(this.getSuitDataByType(type).flatMap(({ items }) => items));
  }

  getShoujiNumAndTotalByType(type: number): [claimed: number, all: number] {
    const rewards = this.getSjDataByIndex(type);
    return [rewards.filter(({ id }) => boxStateOf(progressOf(id).status) === 'claimed').length, rewards.length];
  }

  private gatherCards(): void {
    for (const card of cardTable.all()) if (card.ignore !== 1) listIn(this.lists, card.type).push(card);
    for (const [type, cards] of this.lists) {
      for (const source of [FIELD, FUBEN, TESHU]) {
        const places = new Map<number, Cards>();
        for (const card of cards) if (isFrom(card, source)) listIn(places, Number(card.source[1])).push(card);
        const groups = [...places].sort(([a], [b]) => a - b).map(([, group]) => sortCardItem(group));
        this.groups.set(`${type}_${source}`, groups);
      }
      sortCardItem(cards);
    }
  }

  private gatherSets(): void {
    for (const row of cardSetTable.all()) {
      if (row.ignore === 1) continue;
      const sets = listIn(this.sets, row.type2);
      let set = sets.find(({ config }) => config.type === row.type);
      if (!set) {
        set = { config: row, items: sortCardItem(row.cpIds.flatMap((id) => cardTable.get(id) ?? [])), atts: [] };
        sets.push(set);
      }
      set.atts.push(...row.suitAttr.map((key, i) => ({ lv: row.star, key, val: row.suitAttr_Pars[i] ?? 0 })));
    }
  }

  private keepOrder(reward: Body<'CardSjResp'>): void {
    const type = cardRewardTable.get(reward.id)?.type;
    if (type !== undefined) this.getSjDataByIndex(type, true);
    EventCenter.instance.emit(EventType.CANGPIN_SHOUJI_UPDATE, reward);
  }
}

function listIn<Key, Item>(lists: Map<Key, Item[]>, key: Key): Item[] {
  const list = lists.get(key) ?? [];
  lists.set(key, list);
  return list;
}

const countActive = (cards: Cards): [number, number] => [
  cards.filter(({ id }) => recordOf(id).status === CardStatus.active).length,
  cards.length,
];
