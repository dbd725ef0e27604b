import { ITEM_ID, ItemIndex } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { Singleton } from '../../core/start/singleton';
import { ConfigManager } from '../../core/tables/config-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { uiServices } from '../../ui/services';
import { TipsBtnType } from '../../ui/tips/tips-const';
import { askInPassing, QuestionRow } from '../../ui/turns/question-row';
import { bestChoice, comparedWith, gainOf, replace } from './beside-worn';
import { checkPlayerMainHandHave, testBetterWearEquip } from './better';
import { setNames } from './containers';
import { getItemInfoByRealId, getRealItems, pieceOf } from './holdings';
import { getItemColor, getItemConfigById, getItemName, isEquipment } from './item-rows';
import type { ItemInfo, Piece } from './piece';
import { CARD, ownedNote, useOne } from './special-uses';
import { checkCanUseItem, lackFor } from './using';

const { pteEquipBag, pBag } = ItemIndex;
const BAGS: readonly number[] = [pteEquipBag, pBag];

/** The pieces themselves may have moved, or be gone. */
const inBags = (uuid: string): ItemInfo | undefined =>
  getItemInfoByRealId(uuid, pteEquipBag) ?? getItemInfoByRealId(uuid, pBag);

/** Asks the player whether he wants to wear, or use, what has come into his bag. */
export class NewPieces extends Singleton {
  /** What he didn't want, by uuid. */
  readonly isNoUseItemInfo = new Set<string>();

  isShowKuaiJieEquip(): boolean {
    return GlobalData.playerData.level <= ConfigManager.getConstantIntVal('kuaijiezhuangbei');
  }

  /** He is asked about a piece of gear now. */
  hasKuaiJieEquip(): boolean {
    const item = inBags(QuestionRow.instance?.question?.key ?? '');
    return !!item && isEquipment(item.tempId);
  }

  addEquip2Use(item: ItemInfo): void {
    const { uuid, tempId, currIndexX } = item;
    if (!isEquipment(tempId) || !BAGS.includes(currIndexX) || !isBetter(uuid)) return;
    this.ask(item, 'Equip', () => wear(uuid), { isOver: () => !isBetter(uuid), gain: () => gainBy(uuid) });
  }

  addItem2Use(item: ItemInfo): void {
    const { uuid, tempId } = item;
    if (isEquipment(tempId)) return;
    const use = () => {
      const [found, row] = [inBags(uuid), getItemConfigById(tempId)];
      if (found && row) useOne(found, row);
    };
    this.ask(item, 'Use', use, { isOver: () => !inBags(uuid) });
  }

  /** With a new level other gear may be better. */
  checkEquipUseByType(): void {
    if (!this.isShowKuaiJieEquip()) return;
    for (const bag of BAGS) for (const item of getRealItems(bag)) this.addEquip2Use(item);
  }

  private ask(
    item: ItemInfo,
    button: string,
    onAgree: () => void,
    more: { isOver: () => boolean; gain?: () => number },
  ): void {
    const { uuid, tempId } = item;
    if (this.isNoUseItemInfo.has(uuid)) return;
    const picture = () => {
      const cell = Object.assign(uiServices.createItemCell(72), { name: 'offered' });
      cell.init(inBags(uuid) ?? item, { isShowLv: true, btnsType: TipsBtnType.Bag });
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
 * Whether he would use it as soon as he has it. Potions wait for a fight, cards for the collection, and the scroll that
 * brings him home for the end of his day.
 */
export function isForNow({ tempId, currIndexX }: ItemInfo): boolean {
  const row = BAGS.includes(currIndexX) ? getItemConfigById(tempId) : undefined;
  if (!row || row.useCDPars || row.mainType === CARD || tempId === ITEM_ID.WAY_HOME) return false;
  const isReady = !checkCanUseItem(tempId) && row.needLv <= GlobalData.playerData.level && !lackFor(row);
  return isReady && !ownedNote(tempId);
}

/** As it lies there now. What his level doesn't allow yet is offered when it does. */
function isBetter(uuid: string): boolean {
  const item = inBags(uuid);
  const [better, place = 0] = item ? testBetterWearEquip(item, true) : [false];
  // One hand alone is no match for a staff, though two would be.
  return better && checkPlayerMainHandHave(item!.tempId, place) && gainBy(uuid) > 0;
}

/** What has to make room for it. */
const rivalsOf = (piece: Piece) => bestChoice(piece, comparedWith(piece, TipsBtnType.Bag));

function wear(uuid: string): void {
  const item = inBags(uuid);
  const piece = item && pieceOf(item);
  if (piece) replace(piece, rivalsOf(piece), () => tellSet(piece));
}

/** Out in the world he doesn't see where it has gone, only that he is as strong as before. */
function tellSet({ row: { pType } }: Piece): void {
  if (pType === GlobalData.playerData.usingEquipIndex) return;
  MsgManager.showText(`Added to your ${setNames[pType]} set, which isn't in use`);
}

function gainBy(uuid: string): number {
  const item = inBags(uuid);
  const piece = item && pieceOf(item);
  return piece ? gainOf(piece, rivalsOf(piece)) : 0;
}
