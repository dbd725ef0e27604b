import { ItemIndex } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { getItemInfo } from '../../items/model/holdings';
import { HuanhuaManager, type Preview, preview } from './huanhua-manager';
import { HuanIdx2Parts, suits } from './look-rules';
import { costTable, type LookRow, lookTable } from './tables';

/** Looks that the player tries on. They are nobody else's business, and cost nothing before he puts them on. */
export class Fitting {
  /** The worn set that he stands there in. */
  set: number = ItemIndex.bodyEquip1;
  /** By set and place; empty: that of the piece itself. */
  private readonly tried = new Map<number, Map<number, string>>();

  /** The look of what he wears there; empty: it looks like itself. */
  wornAt(place: number): string {
    const { huanHEquipId } = getItemInfo(place, this.set) ?? {};
    return (huanHEquipId && HuanhuaManager.getInstance().itemId2HuanId.get(huanHEquipId)) || '';
  }

  isTried(place: number): boolean {
    return !!this.drafts().has(place);
  }

  lookAt(place: number): string {
    return this.drafts().get(place) ?? this.wornAt(place);
  }

  /** The gear that he seems to wear there; empty: none. */
  gearAt(place: number): string {
    const item = getItemInfo(place, this.set);
    if (!item) return '';
    const tried = this.drafts().get(place);
    if (tried === undefined) return item.huanHEquipId || item.tempId;
    return lookTable.get(tried)?.showEquipId || item.tempId;
  }

  /** Why he can't; nothing when he has it on now. */
  try(place: number, look: Pick<LookRow, 'huanHuaId' | 'showEquipId' | 'vocation'>): string | undefined {
    if (!getItemInfo(place, this.set)) return 'Wear Gear in this slot first';
    if (!suits(look, GlobalData.playerData.vocation)) return 'Not for your class';
    const id = look.showEquipId && look.huanHuaId;
    if (id === this.wornAt(place)) this.drafts().delete(place);
    else this.drafts().set(place, id);
    return undefined;
  }

  /** What he tries on in this set, as it is asked for. */
  get changes(): { intValue: number; strValue: string }[] {
    return Array.from(this.drafts(), ([intValue, strValue]) => ({ intValue, strValue }));
  }

  /** What this set costs. */
  get price(): number {
    return priceOf(this.drafts());
  }

  /** And both together. */
  get allCost(): number {
    return [...this.tried.values()].reduce((sum, drafts) => sum + priceOf(drafts), 0);
  }

  reset(): void {
    this.tried.clear();
  }

  /** These are paid for. What he has tried on since he asked stays. */
  settle(set: number, paid: Fitting['changes']): void {
    const drafts = this.tried.get(set);
    for (const { intValue, strValue } of paid) if (drafts?.get(intValue) === strValue) drafts.delete(intValue);
  }

  /** What he has taken off, or looks like by now, isn't tried on any longer. */
  tidy(): void {
    for (const [place, look] of this.drafts())
      if (!getItemInfo(place, this.set) || look === this.wornAt(place)) this.drafts().delete(place);
  }

  /** As he stands there now. */
  get figure(): Preview {
    return preview(
      HuanIdx2Parts.map((place) => [place, { huanHEquipId: this.gearAt(place), huanhuaId: this.lookAt(place) }]),
    );
  }

  private drafts(): Map<number, string> {
    const drafts = this.tried.get(this.set) ?? new Map<number, string>();
    this.tried.set(this.set, drafts);
    return drafts;
  }
}

const priceOf = (drafts: ReadonlyMap<number, string>): number =>
  [...drafts].reduce((sum, [place, look]) => sum + (look ? (costTable.get(place)?.money ?? 0) : 0), 0);
