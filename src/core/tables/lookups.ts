import { GlobalData } from '../record/global-data';
import { NET_ATT } from '../record/net-att';
import type { ConfigRow, ConfigTable } from './config-table';
import { DataFileName } from './data-file-name';
import type { RowByTable } from './rows';
import { TableStore } from './table-store';

type RowOf<Name> = Readonly<Name extends keyof RowByTable ? RowByTable[Name] : ConfigRow>;

/** Tables that have another version for the second faction. */
const FACTION_TABLES: Partial<Record<DataFileName, DataFileName>> = {
  [DataFileName.TuijianGuajiMonster]: DataFileName.TuijianGuajiMonsterBuLuo,
  [DataFileName.maoXianData]: DataFileName.maoXianDataBuLuo,
  [DataFileName.MonsterPointData]: DataFileName.MonsterPointDataBuLuo,
  [DataFileName.ShengWangData]: DataFileName.ShengWangDataBuLuo,
};

/** The player's faction, 1 or 2. */
export const getPlayerZhenYing = (): number => GlobalData.playerData.getNetNumber(NET_ATT.net_camp_type) || 1;

/** Name of the table that the player's faction reads instead of this one. */
export const isFactionSpecificFile = (name: DataFileName): DataFileName =>
  (getPlayerZhenYing() === 2 && FACTION_TABLES[name]) || name;

/** Finds a table, or the one that replaces it for the player's faction. */
const findTable = (name: DataFileName): ConfigTable | undefined => TableStore.findTable(isFactionSpecificFile(name));

/** All rows of a table. The list is shared, so copy it before sorting. */
export const getAllData = <Name extends DataFileName>(name: Name) =>
  findTable(name)?._array as readonly RowOf<Name>[] | undefined;

export const getData = <Name extends DataFileName>(name: Name, key: string) =>
  findTable(name)?.get(key) as RowOf<Name> | undefined;

export const getDataMap = <Name extends DataFileName>(name: Name) =>
  findTable(name)?._cacheMap as ReadonlyMap<string, RowOf<Name>> | undefined;

export const getConstantVal = (key: string): string | undefined => getData(DataFileName.ConstantData, key)?.value;

/** Number under a key of `ConstantData`, or `NaN` if the key doesn't exist. */
export const getConstantIntVal = (key: string): number => Number(getConstantVal(key));
