import { ITEM_ID, ItemIndex } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { Singleton } from '../../core/start/singleton';
import { ConfigManager } from '../../core/tables/config-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { uiServices } from '../../ui/services';
import { TipsBtnType } from '../../ui/tips/tips-const';
import { askInPassing, QuestionRow } from '../../ui/turns/question-row';
import { checkPlayerMainHandHave, testBetterWearEquip } from './better';
import { bestReplacement, comparisonsFor, powerGain, replaceWorn } from './compare-with-worn';
import { gearSetNames } from './containers';
import { getItemColor, getItemConfigById, getItemName, isEquipment } from './item-rows';
import { getItemInfoByRealId, getRealItems, pieceOf } from './owned-items';
import type { ItemInfo, Piece } from './piece';
import { CARD_MAIN_TYPE, handleUseTap, ownedNote } from './special-uses';
import { checkCanUseItem, missingForUse } from './using';

const { pteEquipBag, pBag } = ItemIndex;
const BAG_CONTAINERS: readonly number[] = [pteEquipBag, pBag];

/** Finds an item in the bags. It may have moved there, or be gone. */
const findInBags = (uuid: string): ItemInfo | undefined =>
  getItemInfoByRealId(uuid, pteEquipBag) ?? getItemInfoByRealId(uuid, pBag);

/** Asks the player whether to equip or use items that have come into the bags. */
export class NewPieces extends Singleton {
  /** Uuids of the items that the player has declined. */
  readonly isNoUseItemInfo = new Set<string>();

  /** Whether the player's level is low enough for offers to equip or use new items. */
  isShowKuaiJieEquip(): boolean {
    return GlobalData.playerData.level <= ConfigManager.getConstantIntVal('kuaijiezhuangbei');
  }

  /** Whether the player is asked about a piece of gear now. */
  hasKuaiJieEquip(): boolean {
    const item = findInBags(QuestionRow.instance?.question?.key ?? '');
    return !!item && isEquipment(item.tempId);
  }

  /** Asks whether the player wants to equip a new piece, if it is better than the worn one. */
  addEquip2Use(item: ItemInfo): void {
    const { uuid, tempId, currIndexX } = item;
    if (!isEquipment(tempId) || !BAG_CONTAINERS.includes(currIndexX) || !isBetter(uuid)) return;
    this.askAboutItem(item, 'Equip', () => wearPiece(uuid), {
      isOver: () => !isBetter(uuid),
      gain: () => powerGainBy(uuid),
    });
  }

  /** Asks whether the player wants to use a new item. */
  addItem2Use(item: ItemInfo): void {
    const { uuid, tempId } = item;
    if (isEquipment(tempId)) return;
    const use = () => {
      const [found, row] = [findInBags(uuid), getItemConfigById(tempId)];
      if (found && row) handleUseTap(found, row);
    };
    this.askAboutItem(item, 'Use', use, { isOver: () => !findInBags(uuid) });
  }

  /** Called on a new level: the player may wear better gear then. */
  checkEquipUseByType(): void {
    if (!this.isShowKuaiJieEquip()) return;
    for (const bag of BAG_CONTAINERS) for (const item of getRealItems(bag)) this.addEquip2Use(item);
  }

  private askAboutItem(
    item: ItemInfo,
    button: string,
    onAgree: () => void,
    more: { isOver: () => boolean; gain?: () => number },
  ): void {
    const { uuid, tempId } = item;
    if (this.isNoUseItemInfo.has(uuid)) return;
    const picture = () => {
      const cell = Object.assign(uiServices.createItemCell(72), { name: 'offered' });
      cell.init(findInBags(uuid) ?? item, { isShowLv: true, btnsType: TipsBtnType.Bag });
      return cell;
    };
    askInPassing({
      key: uuid,
      picture,
      name: getItemName(tempId),
      color: getItemColor(tempId),
      button,
      onAgree,
      onDecline: () => this.isNoUseItemInfo.add(uuid),
      ...more,
    });
  }
}

/**
 * Whether the player would use the item as soon as he has it. Potions wait for a fight, cards for the collection, and
 * the scroll home for the end of a trip.
 */
export function isUsedAtOnce({ tempId, currIndexX }: ItemInfo): boolean {
  const row = BAG_CONTAINERS.includes(currIndexX) ? getItemConfigById(tempId) : undefined;
  if (!row || row.useCDPars || row.mainType === CARD_MAIN_TYPE || tempId === ITEM_ID.WAY_HOME) return false;
  const isReady = !checkCanUseItem(tempId) && row.needLv <= GlobalData.playerData.level && !missingForUse(row);
  return isReady && !ownedNote(tempId);
}

/**
 * Whether the item is still in a bag, and better than the worn one. Gear above the player's level is offered when he
 * reaches that level.
 */
function isBetter(uuid: string): boolean {
  const item = findInBags(uuid);
  const [better, place = 0] = item ? testBetterWearEquip(item, true) : [false];
  // A single one-handed weapon is no match for a staff, even if two would be.
  return better && checkPlayerMainHandHave(item!.tempId, place) && powerGainBy(uuid) > 0;
}

/** Worn pieces that the piece would replace. */
const piecesReplacedBy = (piece: Piece) => bestReplacement(piece, comparisonsFor(piece, TipsBtnType.Bag));

function wearPiece(uuid: string): void {
  const item = findInBags(uuid);
  const piece = item && pieceOf(item);
  if (piece) replaceWorn(piece, piecesReplacedBy(piece), () => showUnusedSetHint(piece));
}

/**
 * Tells the player if the piece went to the set that isn't in use. Otherwise he would only notice that his power is
 * unchanged.
 */
function showUnusedSetHint({ row: { pType } }: Piece): void {
  if (pType === GlobalData.playerData.usingEquipIndex) return;
  MsgManager.showText(`Added to your ${gearSetNames[pType]} set, which isn't in use`);
}

function powerGainBy(uuid: string): number {
  const item = findInBags(uuid);
  const piece = item && pieceOf(item);
  return piece ? powerGain(piece, piecesReplacedBy(piece)) : 0;
}
