import { CANGPIN_SOURCE } from '../../core/constants/codes';
import { getPlayerZhenYing } from '../../core/tables/lookups';
import { type CardRow, cardSourceTable, MONSTER_CARD_TYPE } from './card-tables';

const { ALL, FIELD, FUBEN, TESHU } = CANGPIN_SOURCE;

/** Sources of the cards of a type. */
export const sourcesOf = (type: number): readonly number[] =>
  type === MONSTER_CARD_TYPE ? [ALL, FIELD] : [ALL, FUBEN, TESHU];

export const sourceNames: Readonly<Record<number, string>> = {
  [ALL]: 'All',
  [FIELD]: 'Outdoor',
  [FUBEN]: 'Dungeon',
  [TESHU]: 'Special',
};

type CardWithSource = Pick<CardRow, 'source'>;

const placeTexts = ({ source: [source = ALL, place = 0] }: CardWithSource): readonly string[] =>
  cardSourceTable.get(source)?.[`name${place}`]?.split('@') ?? [];

/** Name of the place where a card is found. Some places have a name for each faction. */
export function placeName(card: CardWithSource): string {
  const parts = placeTexts(card);
  return (parts.length > 2 && getPlayerZhenYing() !== 1 ? parts[1] : parts[0]) ?? '';
}

/** Colour of the place where a card is found. */
export function placeColour(card: CardWithSource): string | undefined {
  const parts = placeTexts(card);
  return parts.length > 1 ? parts.at(-1) : undefined;
}
