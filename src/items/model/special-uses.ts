import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { StringUtils } from '../../core/string-utils';
import { ConfigManager } from '../../core/tables/config-manager';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { LanguageConst } from '../../core/texts/language-const';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { PopManager } from '../../ui/popups/pop-manager';
import { itemServices } from '../services';
import { getAllItemCountById } from './holdings';
import { getItemConfigById, getItemRichName, getMoFaShuXIng } from './item-rows';
import type { ItemInfo } from './piece';
import type { GoodsRow } from './rows';
import { lackFor, sendUseItem, useItem } from './using';

/** A `mainType`, with a `subType`. */
export const CARD = 13;
const isMount = ({ mainType, subType }: Readonly<GoodsRow>): boolean => mainType === 16 && subType === 12;
const isRune = ({ mainType, subType }: Readonly<GoodsRow>): boolean => mainType === 20 && subType === 15;

/** What a rune item holds. */
interface RuneRow {
  id: string;
  skill: number;
  type: number;
  quality: number;
}

const runeTable = table<RuneRow>(DataFileName.FuWenData);
const CONFIRM = { okStr: 'Confirm', cancelStr: 'Cancel', buttonNum: 2, showClose: true };

/** The card that it feeds can't rise any further. */
export function isSpecialItemMax(_item: ItemInfo, { xitongId, mainType }: Readonly<GoodsRow>): boolean {
  const card = mainType === CARD && xitongId ? GlobalData.playerData.Cards.get(xitongId) : undefined;
  if (!card?.star) return false;
  return !ConfigManager.getData(DataFileName.CangPinXingData, `${100 * Number(card.uuid)}${card.star + 1}`);
}

/** Such a card, and a look that he has already, grants something else: the player is asked first. */
export function getSpecialItemUse(item: ItemInfo, row: Readonly<GoodsRow>): boolean {
  const hasLook = itemServices.hasLook(item.tempId);
  const gain = (hasLook || isSpecialItemMax(item, row)) && getMoFaShuXIng(row.basicMP1Par, item.count);
  if (!gain) return false;
  const words = hasLook ? LanguageConst.useLookItemHint : LanguageConst.showUseItemTips;
  const question = StringUtils.formatStr(words, getItemRichName(item.tempId), gain);
  PopManager.showTopPopupView(question, () => sendUseItem(item, item.count), null, CONFIRM);
  return true;
}

/** Why he needs no second one, or nothing. */
export function ownedNote(tempId: string): string {
  if (itemServices.hasLook(tempId)) return 'You already have this look';
  return itemServices.ownedMount(tempId) ? 'You already have this mount' : '';
}

/** The same for whoever is about to buy it: one that he hasn't used yet is enough, too. */
export function spareNote(tempId: string): string {
  const row = getItemConfigById(tempId);
  const isOneEnough = itemServices.isLook(tempId) || (row && isMount(row));
  return ownedNote(tempId) || (isOneEnough && getAllItemCountById(tempId) ? 'You already have one in your bag' : '');
}

/** Whoever has the mount already gets money for the item, where it is worth any: he is asked first. */
export function checkMountCanUse(item: ItemInfo, row: Readonly<GoodsRow>): boolean {
  const worth = isMount(row) && itemServices.ownedMount(item.tempId);
  if (!worth) return false;
  const [currency, amount] = worth;
  if (!currency || !amount) return true;
  const picture = GameUtils.getMoneyImg(currency);
  const question = StringUtils.formatStr(LanguageConst.useMountItemHint, row.name, picture, amount * item.count);
  PopManager.showPop(question, () => sendUseItem(item, item.count), null, { ...CONFIRM, currency: 1 });
  return true;
}

/** A rune that is no better than one in hand is used up at once. */
export function checkFuWenCanUse(item: ItemInfo, row: Readonly<GoodsRow>): boolean {
  const rune = isRune(row) ? runeTable.get(item.tempId) : undefined;
  const { skillFuWenInfo } = GlobalData.playerData;
  const own = rune && skillFuWenInfo.get(`${rune.skill}`);
  if (!own || own.some(({ id, status }) => runeTable.get(id)?.type === rune.type && status <= 1)) return false;
  const isHeld = [...skillFuWenInfo.values()].flat().some(({ id }) => {
    const other = runeTable.get(id);
    return other?.type === rune.type && other.quality >= rune.quality;
  });
  if (isHeld) sendUseItem(item, item.count);
  return isHeld;
}

/** What "Use" does with it: he is asked, chooses, is told what he lacks, or simply uses one. */
export function useOne(item: ItemInfo, row: Readonly<GoodsRow>): void {
  const missing = lackFor(row);
  if (missing) PopManager.showItemNotEnoughTip(missing);
  else if (getSpecialItemUse(item, row) || checkMountCanUse(item, row) || checkFuWenCanUse(item, row)) return;
  else if (row.choice.length) LayerManager.instance?.showDlg(DialogName.ZixuanTipsDlg, item);
  else useItem(item);
}
