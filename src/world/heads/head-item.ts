import { QUALITY_COLOR } from '../../core/constants/colours';
import { NET_ATT } from '../../core/record/net-att';
import type { Node } from '../../engine/node';
import { findItem } from '../../ui/rewards/find-item';
import { HeadBase } from './head-base';

/** Name plate of an item on the ground, in the colour of the item's quality. */
export class HeadItem extends HeadBase {
  constructor(node?: Node) {
    super(node);
    this.txtName.visible = true;
    this.plate.rows = [{ middle: this.txtName }];
  }

  override get canHideName(): boolean {
    return true;
  }

  override refresh(): void {
    const item = findItem(this.data.getString(NET_ATT.net_template_id));
    this.txtName.text = item?.name ?? '';
    this.txtName.color = QUALITY_COLOR[item?.quality ?? 0]!;
  }
}
