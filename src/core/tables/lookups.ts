import { GlobalData } from '../record/global-data';
import { NET_ATT } from '../record/net-att';
import type { ConfigRow, ConfigTable } from './config-table';
import { DataFileName } from './data-file-name';
import type { Rows } from './rows';
import { TableStore } from './table-store';

type RowOf<Name> = Readonly<Name extends keyof Rows ? Rows[Name] : ConfigRow>;

/** Tables of which the second camp has its own. */
const CAMP_TABLES: Partial<Record<DataFileName, DataFileName>> = {
  [DataFileName.TuijianGuajiMonster]: DataFileName.TuijianGuajiMonsterBuLuo,
  [DataFileName.maoXianData]: DataFileName.maoXianDataBuLuo,
  [DataFileName.MonsterPointData]: DataFileName.MonsterPointDataBuLuo,
  [DataFileName.ShengWangData]: DataFileName.ShengWangDataBuLuo,
};

/** The player's camp. */
export const getPlayerZhenYing = (): number => GlobalData.playerData.getNetNumber(NET_ATT.net_camp_type) || 1;

/** The table that the player's camp reads in place of this one. */
export const isFactionSpecificFile = (name: DataFileName): DataFileName =>
  (getPlayerZhenYing() === 2 && CAMP_TABLES[name]) || name;

/** As the player's camp sees it. */
const find = (name: DataFileName): ConfigTable | undefined => TableStore.find(isFactionSpecificFile(name));

/** The table's own list: whoever wants it in another order copies it. */
export const getAllData = <Name extends DataFileName>(name: Name) =>
  find(name)?._array as readonly RowOf<Name>[] | undefined;

export const getData = <Name extends DataFileName>(name: Name, key: string) =>
  find(name)?.get(key) as RowOf<Name> | undefined;

export const getDataMap = <Name extends DataFileName>(name: Name) =>
  find(name)?._cacheMap as ReadonlyMap<string, RowOf<Name>> | undefined;

export const getConstantVal = (key: string): string | undefined => getData(DataFileName.ConstantData, key)?.value;

/** Not a number when there is no such constant. */
export const getConstantIntVal = (key: string): number => Number(getConstantVal(key));
