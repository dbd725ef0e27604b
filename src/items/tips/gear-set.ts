import { getEquipSuitDataBySuitId } from '../../core/tables/queries/gear';
import { getEquipConfigById, getItemName } from '../model/item-rows';
import { getItemsInfo } from '../model/owned-items';
import type { KnownItem, Piece } from '../model/piece';
import type { SuitRow } from '../model/rows';

export interface GearSet {
  name: string;
  /** Names of the pieces, and whether each is worn. */
  members: readonly { name: string; isWorn: boolean }[];
  bonuses: readonly { text: string; isReached: boolean }[];
  worn: number;
  need: number;
}

/** Set of a piece, with the bonuses that the worn pieces give. */
export function gearSetOf(
  { row, item }: Piece,
  worn: readonly (KnownItem | undefined)[] = item?.equipOtherlist ?? getItemsInfo(row.pType),
): GearSet | undefined {
  const rows = row.suitID ? getEquipSuitDataBySuitId<SuitRow>(row.suitID) : [];
  const full = rows.at(-1);
  if (!full?.num) return undefined;
  const isWorn = (id: string) => getEquipConfigById(id)?.place.some((place) => worn[place]?.tempId === id) ?? false;
  const members = full.equipIds.map((id) => ({ name: getItemName(id), isWorn: isWorn(id) }));
  const count = members.filter((member) => member.isWorn).length;
  const bonuses = rows.map(({ desc, num }) => ({ text: desc, isReached: count >= num }));
  return { name: full.name, members, bonuses, worn: count, need: full.num };
}
