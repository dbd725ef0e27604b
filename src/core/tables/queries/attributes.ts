import { MyLog } from '../../my-log';
import { GlobalData } from '../../record/global-data';
import { DataFileName } from '../data-file-name';
import { table } from '../table';

/** An attribute of gear and characters. */
export interface AttributeRow {
  id: string;
  /** Names for each vocation stand between "#". */
  name: string;
  /** Of name and value; empty: white. */
  sysColor: string;
  /** 1: a share, shown in percent. */
  isPercent: number;
  /** 1: from a lowest to a highest value. */
  twoDisplay: number;
}

const attributes = table<AttributeRow>(DataFileName.ItemAttData);

export const getMagicCfgById = (id: string): Readonly<AttributeRow> | undefined => attributes.get(id);

/** What the player calls an attribute. */
export function getMagicNameById(id: string, vocation = GlobalData.playerData.vocation): string | undefined {
  const names = attributes.get(id)?.name.split('#');
  if (!names) MyLog.error('no such attribute:', id);
  return names && (names[vocation - 1] ?? names[0]);
}
