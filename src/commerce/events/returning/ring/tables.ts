import { DataFileName } from '../../../../core/tables/data-file-name';
import { table } from '../../../../core/tables/table';
import type { Chance } from '../../draws/chances-dlg';
import type { Pair } from '../../tables';
import { DOORS, ringOf } from './rings';

/** What lies behind a door, by how far the server is. */
export interface CardRow {
  id: string;
  /** 1: the grand prize, which lies behind none. */
  bigReward: number;
  /** The ring, from 1 on. */
  rewardType: number;
  reward01: readonly Pair[];
  reward02: readonly Pair[];
  reward03: readonly Pair[];
  /** In percent. */
  chance: number;
}

export interface ColumnRow {
  type: string;
  serRewardType: 'reward01' | 'reward02' | 'reward03';
}

type Card = Readonly<CardRow>;

const cardTable = table<CardRow>(DataFileName.HuiGuiActCJData);
const columnTable = table<ColumnRow>(DataFileName.HuiGuiActSeverJDData);

export const isGrand = ({ bigReward }: Pick<Card, 'bigReward'>): boolean => bigReward === 1;

export const thingOf = (card: Card, severType: number): Pair | undefined =>
  card[columnTable.get(severType)?.serRewardType ?? 'reward01'][0];

export const allCards = (): readonly Card[] => cardTable.all();

/** By the doors that they lie behind: each ring takes its own in their order. */
export function cardsBehind(cards: readonly Card[]): (Card | undefined)[] {
  const rings = [1, 2, 3].map((type) => cards.filter((card) => card.rewardType === type && !isGrand(card)));
  return Array.from({ length: DOORS }, (_, door) => rings[ringOf(door)]!.shift());
}

/** After so many draws the grand prize is sure. */
export const chancesOf = (severType: number, draws: number): Chance[] =>
  cardTable
    .all()
    .map((card) =>
      isGrand(card)
        ? { item: card.reward01[0], chance: `After ${draws} draws`, isGrand: true }
        : { item: thingOf(card, severType), chance: card.chance },
    );
