import { ItemIndex } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { getItemInfo } from '../../items/model/owned-items';
import { type CharacterPreview, HuanhuaManager, makePreview } from './huanhua-manager';
import { HuanIdx2Parts, suitsClass } from './look-rules';
import { type LookRow, lookTable, transmogCostTable } from './tables';

/** Looks that the player tries on. Nobody else sees them, and they cost nothing until he applies them. */
export class Fitting {
  /** Worn set for which looks are tried on. */
  set: number = ItemIndex.bodyEquip1;
  /** Ids of the tried looks, by set and slot; "" is the original look of the piece. */
  private readonly tried = new Map<number, Map<number, string>>();

  /** Id of the look that a slot has now; "" for the original look. */
  appliedLookAt(place: number): string {
    const { huanHEquipId } = getItemInfo(place, this.set) ?? {};
    return (huanHEquipId && HuanhuaManager.getInstance().itemId2HuanId.get(huanHEquipId)) || '';
  }

  isLookTried(place: number): boolean {
    return !!this.triedLooks().has(place);
  }

  currentLookAt(place: number): string {
    return this.triedLooks().get(place) ?? this.appliedLookAt(place);
  }

  /** Id of the gear that a slot looks like; "" if nothing is worn there. */
  shownGearAt(place: number): string {
    const item = getItemInfo(place, this.set);
    if (!item) return '';
    const tried = this.triedLooks().get(place);
    if (tried === undefined) return item.huanHEquipId || item.tempId;
    return lookTable.get(tried)?.showEquipId || item.tempId;
  }

  /** Tries a look on. Returns why that is impossible, or `undefined`. */
  tryOn(place: number, look: Pick<LookRow, 'huanHuaId' | 'showEquipId' | 'vocation'>): string | undefined {
    if (!getItemInfo(place, this.set)) return 'Wear Gear in this slot first';
    if (!suitsClass(look, GlobalData.playerData.vocation)) return 'Not for your class';
    const id = look.showEquipId && look.huanHuaId;
    if (id === this.appliedLookAt(place)) this.triedLooks().delete(place);
    else this.triedLooks().set(place, id);
    return undefined;
  }

  /** Tried looks of the current set, as the request needs them. */
  get triedLookChanges(): { intValue: number; strValue: string }[] {
    return Array.from(this.triedLooks(), ([intValue, strValue]) => ({ intValue, strValue }));
  }

  /** Price of the tried looks of the current set. */
  get triedLooksPrice(): number {
    return priceOfLooks(this.triedLooks());
  }

  /** Price of the tried looks of both sets. */
  get allCost(): number {
    return [...this.tried.values()].reduce((sum, looks) => sum + priceOfLooks(looks), 0);
  }

  removeTriedLooks(): void {
    this.tried.clear();
  }

  /** Removes looks that were paid for. Those that the player has tried on since the request stay. */
  removePaidLooks(set: number, paid: Fitting['triedLookChanges']): void {
    const drafts = this.tried.get(set);
    for (const { intValue, strValue } of paid) if (drafts?.get(intValue) === strValue) drafts.delete(intValue);
  }

  /** Removes tried looks of slots that are empty now, or have the look already. */
  removeObsoleteLooks(): void {
    for (const [place, look] of this.triedLooks())
      if (!getItemInfo(place, this.set) || look === this.appliedLookAt(place)) this.triedLooks().delete(place);
  }

  /** Character with the tried looks. */
  get figure(): CharacterPreview {
    return makePreview(
      HuanIdx2Parts.map((place) => [
        place,
        { huanHEquipId: this.shownGearAt(place), huanhuaId: this.currentLookAt(place) },
      ]),
    );
  }

  private triedLooks(): Map<number, string> {
    const drafts = this.tried.get(this.set) ?? new Map<number, string>();
    this.tried.set(this.set, drafts);
    return drafts;
  }
}

const priceOfLooks = (drafts: ReadonlyMap<number, string>): number =>
  [...drafts].reduce((sum, [place, look]) => sum + (look ? (transmogCostTable.get(place)?.money ?? 0) : 0), 0);
