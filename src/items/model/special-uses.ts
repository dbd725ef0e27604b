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
import { getItemConfigById, getItemRichName, getMoFaShuXIng } from './item-rows';
import { getAllItemCountById } from './owned-items';
import type { ItemInfo } from './piece';
import type { GoodsRow } from './rows';
import { missingForUse, sendUseItem, useItem } from './using';

/** `mainType` of collection cards. */
export const CARD_MAIN_TYPE = 13;
const isMount = ({ mainType, subType }: Readonly<GoodsRow>): boolean => mainType === 16 && subType === 12;
const isRune = ({ mainType, subType }: Readonly<GoodsRow>): boolean => mainType === 20 && subType === 15;

/** Rune that an item contains. */
interface RuneRow {
  id: string;
  skill: number;
  type: number;
  quality: number;
}

const runeTable = table<RuneRow>(DataFileName.FuWenData);
const CONFIRM_OPTIONS = { okStr: 'Confirm', cancelStr: 'Cancel', buttonNum: 2, showClose: true };

/** Whether the collection card that the item improves has its last star. */
export function isSpecialItemMax(_item: ItemInfo, { xitongId, mainType }: Readonly<GoodsRow>): boolean {
  const card = mainType === CARD_MAIN_TYPE && xitongId ? GlobalData.playerData.Cards.get(xitongId) : undefined;
  if (!card?.star) return false;
  return !ConfigManager.getData(DataFileName.CangPinXingData, `${100 * Number(card.uuid)}${card.star + 1}`);
}

/**
 * Asks for confirmation if the item would grant something else instead: for a card with its last star, or an appearance
 * that the player has. Returns whether it has asked.
 */
export function getSpecialItemUse(item: ItemInfo, row: Readonly<GoodsRow>): boolean {
  const hasLook = itemServices.hasLook(item.tempId);
  const gain = (hasLook || isSpecialItemMax(item, row)) && getMoFaShuXIng(row.basicMP1Par, item.count);
  if (!gain) return false;
  const words = hasLook ? LanguageConst.useLookItemHint : LanguageConst.showUseItemTips;
  const question = StringUtils.formatStr(words, getItemRichName(item.tempId), gain);
  PopManager.showTopPopupView(question, () => sendUseItem(item, item.count), null, CONFIRM_OPTIONS);
  return true;
}

/** Reason why the player needs no second one of an item; "" if there is none. */
export function ownedNote(tempId: string): string {
  if (itemServices.hasLook(tempId)) return 'You already have this look';
  return itemServices.ownedMount(tempId) ? 'You already have this mount' : '';
}

/** Reason why the player shouldn't buy an item. An unused one in the bag is enough, too. */
export function notNeededNote(tempId: string): string {
  const row = getItemConfigById(tempId);
  const isOneEnough = itemServices.isLook(tempId) || (row && isMount(row));
  return ownedNote(tempId) || (isOneEnough && getAllItemCountById(tempId) ? 'You already have one in your bag' : '');
}

/**
 * Handles a mount item whose mount the player has: he is asked whether he wants money for it, if it is worth any.
 * Returns whether the item was handled.
 */
export function checkMountCanUse(item: ItemInfo, row: Readonly<GoodsRow>): boolean {
  const worth = isMount(row) && itemServices.ownedMount(item.tempId);
  if (!worth) return false;
  const [currency, amount] = worth;
  if (!currency || !amount) return true;
  const picture = GameUtils.getMoneyImg(currency);
  const question = StringUtils.formatStr(LanguageConst.useMountItemHint, row.name, picture, amount * item.count);
  PopManager.showPop(question, () => sendUseItem(item, item.count), null, { ...CONFIRM_OPTIONS, currency: 1 });
  return true;
}

/** Uses up a rune at once if the player has one of its type that is at least as good. Returns whether it did. */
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

/** Handles a tap on "Use": asks for confirmation, lets the player choose, says what is missing, or uses one item. */
export function handleUseTap(item: ItemInfo, row: Readonly<GoodsRow>): void {
  const missing = missingForUse(row);
  if (missing) PopManager.showItemNotEnoughTip(missing);
  else if (getSpecialItemUse(item, row) || checkMountCanUse(item, row) || checkFuWenCanUse(item, row)) return;
  else if (row.choice.length) LayerManager.instance?.showDlg(DialogName.ZixuanTipsDlg, item);
  else useItem(item);
}
