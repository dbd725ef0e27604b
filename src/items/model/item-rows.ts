import { COLOR_CONST, QUALITY_COLOR } from '../../core/constants/colours';
import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { HtmlUtils } from '../../core/html-utils';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import { levelOf, type Piece, stageOf } from './piece';
import { type GearRow, type GoodsRow, gearTable, goodsTable, type StageRow, stageTable } from './rows';

const OWNED_COLOR = '#64ea1a';
const MISSING_COLOR = '#f10101';
/** Subtype of the collection cards that show a monster's portrait. */
const MONSTER_CARD_SUBTYPE = 10;

export const isEquipment = (id: string): boolean => id.startsWith('E') || id.startsWith('F');

export const getItemConfigById = (id: string): Readonly<GoodsRow> | undefined => goodsTable.get(id);
export const getEquipConfigById = (id: string): Readonly<GearRow> | undefined => gearTable.get(id);
export const getCfgById = (id: string): Readonly<GearRow> | Readonly<GoodsRow> | undefined =>
  isEquipment(id) ? gearTable.get(id) : goodsTable.get(id);

export const stageFor = (piece: Piece): Readonly<StageRow> | undefined => stageOf(levelOf(piece), stageTable.all());

/** The player's own score in a list of refine scores by class. */
export const scoreForOwnClass = (scores: readonly number[] = []): number =>
  scores[GlobalData.playerData.vocation - 1] ?? 0;

export const getItemName = (id: string): string => getCfgById(id)?.name ?? 'tempId';

export function getItemColor(id: string): string {
  const row = getCfgById(id);
  return (row && QUALITY_COLOR[row.quality]) ?? COLOR_CONST.WHITE;
}

/**
 * Name of an item in the colour of its quality. With `showsOwned` the colour says whether the player has the item. With
 * `isClickable` a tap opens the tooltip.
 */
export function getItemRichName(id: string, isClickable = false, showsOwned = false): string {
  const row = getCfgById(id);
  if (!row) {
    MyLog.error('no such item:', id);
    return id;
  }
  const ownedColor = () => (services.getAllItemCountById(id) > 0 ? OWNED_COLOR : MISSING_COLOR);
  const color = showsOwned ? ownedColor() : getItemColor(id);
  return isClickable ? HtmlUtils.addItemTipsHtml(id, row.name, color) : HtmlUtils.addColor(row.name, color);
}

export function getItemIcon(id: string): string {
  const row = getCfgById(id);
  const isHead =
    row && 'mainTypeName' in row && row.mainTypeName === 'Collections' && row.subType === MONSTER_CARD_SUBTYPE;
  const folder = isHead ? IMG_URL_TYPE.MONSTER_HEAD : IMG_URL_TYPE.WUPING_ICON;
  return DownLoadUtils.getImgUrl(row?.iconId ?? 'defaultitem', 'png', folder);
}

/** URL of an item's picture. */
export const itemPicture = (id: string): string => DownLoadManager.getRemoteUrl(getItemIcon(id));

/** Returns the part of a text that is meant for a class. Each class has one part between separators. */
export function getValyeByJob(text: string, separator = '#', vocation = GlobalData.playerData.vocation): string {
  const parts = text.split(separator);
  return parts.length > 1 ? (parts[vocation - 1] ?? '') : text;
}

/** List of the items that a use grants, from texts such as "I0020005,3". */
export const getMoFaShuXIng = (list: readonly string[] | undefined, times = 1): string =>
  (list ?? [])
    .map((text) => {
      const [id = '', count] = text.split(',');
      return `<color=#2eef15>${getItemRichName(id)}*${Number(count) * times}</color>`;
    })
    .join('');

export const isVirtualItem = (_id: string): boolean => false;
export const isAutoUseDan = (_id: string): boolean => false;
