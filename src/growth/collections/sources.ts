import { CANGPIN_SOURCE } from '../../core/constants/codes';
import { getPlayerZhenYing } from '../../core/tables/lookups';
import { type CardRow, cardSourceTable, MONSTERS } from './card-tables';

const { ALL, FIELD, FUBEN, TESHU } = CANGPIN_SOURCE;

/** Where cards of a type come from. */
export const sourcesOf = (type: number): readonly number[] => (type === MONSTERS ? [ALL, FIELD] : [ALL, FUBEN, TESHU]);

export const sourceNames: Readonly<Record<number, string>> = {
  [ALL]: 'All',
  [FIELD]: 'Outdoor',
  [FUBEN]: 'Dungeon',
  [TESHU]: 'Special',
};

type Found = Pick<CardRow, 'source'>;

const partsOf = ({ source: [source = ALL, place = 0] }: Found): readonly string[] =>
  cardSourceTable.get(source)?.[`name${place}`]?.split('@') ?? [];

/** What a place is called: it may have a name for each faction. */
export function placeOf(card: Found): string {
  const parts = partsOf(card);
  return (parts.length > 2 && getPlayerZhenYing() !== 1 ? parts[1] : parts[0]) ?? '';
}

/** Each place has its own. */
export function placeColour(card: Found): string | undefined {
  const parts = partsOf(card);
  return parts.length > 1 ? parts.at(-1) : undefined;
}
