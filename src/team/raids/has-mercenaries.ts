import { yongbingTable } from '../mercenaries/tables';

/** Whether companies can be hired for that raid. */
export const hasMercenaries = (mapId: string): boolean => !!yongbingTable.get(mapId);
