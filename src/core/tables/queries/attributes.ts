import { MyLog } from '../../my-log';
import { GlobalData } from '../../record/global-data';
import { DataFileName } from '../data-file-name';
import { table } from '../table';

/** An attribute of gear and characters, with how it is shown. */
export interface AttributeRow {
  id: string;
  /** Name of the attribute. If the classes have different names for it, these are separated by "#". */
  name: string;
  /** Colour of name and value. Empty: white. */
  sysColor: string;
  /** 1: the value is a fraction, shown as a percentage. */
  isPercent: number;
  /** 1: the attribute is a range with a lowest and a highest value. */
  twoDisplay: number;
}

const attributeTable = table<AttributeRow>(DataFileName.ItemAttData);

export const getMagicCfgById = (id: string): Readonly<AttributeRow> | undefined => attributeTable.get(id);

/** Name of an attribute, as the class of the player knows it. */
export function getMagicNameById(id: string, vocation = GlobalData.playerData.vocation): string | undefined {
  const names = attributeTable.get(id)?.name.split('#');
  if (!names) MyLog.error('no such attribute:', id);
  return names && (names[vocation - 1] ?? names[0]);
}
