import { ItemIndex } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { Singleton } from '../../core/start/singleton';
import { ConfigManager } from '../../core/tables/config-manager';
import { LinkList } from '../../core/time/link-list';
import { MainUI } from '../../hud/main-ui';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { checkPlayerMainHandHave, testBetterWearEquip } from './better';
import { getItemInfoByRealId, getRealItems } from './holdings';
import { isEquipment } from './item-rows';
import type { ItemInfo } from './piece';

const { pteEquipBag, pBag } = ItemIndex;
const BAGS: readonly number[] = [pteEquipBag, pBag];

const inBags = (uuid: string): ItemInfo | undefined =>
  getItemInfoByRealId(uuid, pteEquipBag) ?? getItemInfoByRealId(uuid, pBag);

/** Gear that is better than what the player wears, offered to him piece by piece. */
export class Offers extends Singleton {
  /** By uuid, in the order in which they came: the pieces themselves may have moved, or be gone. */
  private readonly waiting = new LinkList<string>();
  /** What he didn't want. */
  readonly isNoUseItemInfo = new Set<string>();

  isShowKuaiJieEquip(): boolean {
    return GlobalData.playerData.level <= ConfigManager.getConstantIntVal('kuaijiezhuangbei');
  }

  hasKuaiJieEquip(): boolean {
    return MainUI.instance?.subViewIsOpen(DialogName.NewItemView) ?? false;
  }

  addEquip2Use({ uuid, tempId, currIndexX }: ItemInfo): void {
    if (!isEquipment(tempId) || !BAGS.includes(currIndexX) || this.isWaiting(uuid) || !isBetter(uuid)) return;
    this.waiting.push(uuid);
    this.showNext2UseItemOrEquip();
  }

  addItem2Use({ uuid, tempId }: ItemInfo): void {
    if (isEquipment(tempId) || this.isWaiting(uuid)) return;
    this.waiting.push(uuid);
    this.showNext2UseItemOrEquip();
  }

  /** `true` while one is shown already, `false` when there is none. */
  showNext2UseItemOrEquip(): ItemInfo | boolean | undefined {
    this.waiting.forEachAndDel(isWorthIt);
    if (!this.waiting.size()) return false;
    if (this.hasKuaiJieEquip()) return true;
    const uuid = this.waiting.findByFun((one) => !this.isNoUseItemInfo.has(one));
    const item = uuid ? inBags(uuid) : undefined;
    if (item) MainUI.instance?.showNewItemView(item);
    return item;
  }

  onDelWaitUserItem(uuid: string): void {
    this.waiting.remove(uuid);
  }

  /** With a new level other gear may be better. */
  checkEquipUseByType(): void {
    if (!this.isShowKuaiJieEquip()) return;
    for (const bag of BAGS) for (const item of getRealItems(bag)) this.addEquip2Use(item);
  }

  private isWaiting(uuid: string): boolean {
    return this.waiting.findByFun((one) => one === uuid) !== undefined;
  }
}

/** It may be gone by now, or he wears something better. */
export function isWorthIt(uuid: string): boolean {
  const item = inBags(uuid);
  return !!item && (!isEquipment(item.tempId) || isBetter(uuid));
}

/** As it lies there now. What his level doesn't allow yet is offered when it does. */
function isBetter(uuid: string): boolean {
  const item = inBags(uuid);
  const [better, place = 0] = item ? testBetterWearEquip(item, true) : [false];
  return better && checkPlayerMainHandHave(item!.tempId, place);
}
