import { yongbingTable } from '../mercenaries/tables';

/** Whether mercenary companies can be hired for a raid. */
export const hasMercenaries = (mapId: string): boolean => !!yongbingTable.get(mapId);
