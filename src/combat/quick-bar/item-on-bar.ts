import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { services } from '../../core/services';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { findItem } from '../../ui/rewards/find-item';
import { CDManager } from '../skills/cd-manager';
import type { SkillCell } from './skill-cell';

interface UsableRow {
  /** Items with the same word rest together. */
  useCD?: string;
  /** Milliseconds. */
  useCDPars?: number;
}

const items = table<UsableRow>(DataFileName.Item);
const GREY = 0x8a8a9a;

/** An item in a cell of the quick bar: how many there are, and how long until the next can be used. */
export class ItemOnBar {
  private readonly row: Readonly<UsableRow> | undefined;

  constructor(
    readonly id: string,
    private readonly face: SkillCell,
  ) {
    this.row = items.get(id);
    const path = DownLoadUtils.getImgUrl(findItem(id)?.iconId ?? '', 'png', IMG_URL_TYPE.WUPING_ICON);
    face.skill = { kind: 'Attack', picture: DownLoadManager.getRemoteUrl(path) };
    this.count();
  }

  count(): void {
    const { face, row, id } = this;
    const count = services.getAllItemCountById(id);
    face.charges = count;
    face.node.tint = count ? 0xffffff : GREY;
    if (count && row?.useCD && !CDManager.getInstance().isEnd(row.useCD)) this.rest(row.useCD);
  }

  /** An item was used, which lets all of its group rest. */
  onUse(id: string, group: string): void {
    const { face, row } = this;
    if (!row?.useCDPars) return;
    if (id === this.id) face.sweep.run(row.useCDPars, row.useCDPars);
    else if (group === row.useCD) this.rest(group);
  }

  private rest(group: string): void {
    this.face.sweep.run(CDManager.getInstance().getLeftTime(group), this.row?.useCDPars ?? 0);
  }
}
