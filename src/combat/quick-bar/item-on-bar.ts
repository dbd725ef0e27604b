import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { services } from '../../core/services';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { findItem } from '../../ui/rewards/find-item';
import { CDManager } from '../skills/cd-manager';
import type { SkillCell } from './skill-cell';

interface UsableRow {
  /** Cooldown group: items with the same value share their cooldown. */
  useCD?: string;
  /** Cooldown in milliseconds. */
  useCDPars?: number;
}

const itemTable = table<UsableRow>(DataFileName.Item);
const OUT_OF_STOCK_TINT = 0x8a8a9a;

/** Item in a slot of the quick bar, with its count and its cooldown. */
export class ItemOnBar {
  private readonly row: Readonly<UsableRow> | undefined;

  constructor(
    readonly id: string,
    private readonly face: SkillCell,
  ) {
    this.row = itemTable.get(id);
    const path = DownLoadUtils.getImgUrl(findItem(id)?.iconId ?? '', 'png', IMG_URL_TYPE.WUPING_ICON);
    face.skill = { kind: 'Attack', picture: DownLoadManager.getRemoteUrl(path) };
    this.updateCount();
  }

  updateCount(): void {
    const { face, row, id } = this;
    const count = services.getAllItemCountById(id);
    face.charges = count;
    face.node.tint = count ? 0xffffff : OUT_OF_STOCK_TINT;
    if (count && row?.useCD && !CDManager.getInstance().isEnd(row.useCD)) this.showCooldown(row.useCD);
  }

  /** Called when an item was used. All items of its group have to wait. */
  onUse(id: string, group: string): void {
    const { face, row } = this;
    if (!row?.useCDPars) return;
    if (id === this.id) face.sweep.startCountdown(row.useCDPars, row.useCDPars);
    else if (group === row.useCD) this.showCooldown(group);
  }

  private showCooldown(group: string): void {
    this.face.sweep.startCountdown(CDManager.getInstance().getLeftTime(group), this.row?.useCDPars ?? 0);
  }
}
