import { DataFileName } from '../../../../core/tables/data-file-name';
import { table } from '../../../../core/tables/table';
import type { Chance } from '../../draws/chances-dlg';
import type { Pair } from '../../tables';
import { DOOR_COUNT, ringOf } from './rings';

/** Row of a reward behind a door. Which reward it is depends on the server's progress. */
export interface CardRow {
  id: string;
  /** 1: the grand prize, which isn't behind any door. */
  bigReward: number;
  /** Ring of the door. 1: at the edge. */
  rewardType: number;
  reward01: readonly Pair[];
  reward02: readonly Pair[];
  reward03: readonly Pair[];
  /** Chance in percent. */
  chance: number;
}

/** Row with the field of `CardRow` that holds the rewards, for each progress of the server. */
export interface RewardColumnRow {
  type: string;
  serRewardType: 'reward01' | 'reward02' | 'reward03';
}

type DoorCard = Readonly<CardRow>;

const cardTable = table<CardRow>(DataFileName.HuiGuiActCJData);
const columnTable = table<RewardColumnRow>(DataFileName.HuiGuiActSeverJDData);

export const isGrand = ({ bigReward }: Pick<DoorCard, 'bigReward'>): boolean => bigReward === 1;

export const rewardOf = (card: DoorCard, severType: number): Pair | undefined =>
  card[columnTable.get(severType)?.serRewardType ?? 'reward01'][0];

export const allCards = (): readonly DoorCard[] => cardTable.all();

/** Returns the card behind each door. The cards of a ring keep their order. */
export function cardsBehind(cards: readonly DoorCard[]): (DoorCard | undefined)[] {
  const rings = [1, 2, 3].map((type) => cards.filter((card) => card.rewardType === type && !isGrand(card)));
  return Array.from({ length: DOOR_COUNT }, (_, door) => rings[ringOf(door)]!.shift());
}

/** Returns the chances of all rewards. The grand prize is certain after `draws` draws. */
export const chancesOf = (severType: number, draws: number): Chance[] =>
  cardTable
    .all()
    .map((card) =>
      isGrand(card)
        ? { item: card.reward01[0], chance: `After ${draws} draws`, isGrand: true }
        : { item: rewardOf(card, severType), chance: card.chance },
    );
