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

/** What a place is called: it may have a name for each faction. */
export function placeOf({ source: [source = ALL, place = 0] }: Pick<CardRow, 'source'>): string {
  const parts = cardSourceTable.get(source)?.[`name${place}`]?.split('@') ?? [];
  return (parts.length > 2 && getPlayerZhenYing() !== 1 ? parts[1] : parts[0]) ?? '';
}
