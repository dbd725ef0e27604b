/*
 * Keeps an NPC's name and title picture in step with its data. A change of either attribute and
 * the event that hides or shows the interface end in the same refresh, which sets both again.
 */
import { COLOR_CONST } from '../../core/constants/colours';
import { DownLoadUtils } from '../../core/content/down-load-utils';
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import type { Node } from '../../engine/node';
import { PlateDetail } from '../things/head';
import { HeadBase } from './head-base';
import { PlatePicture } from './plate-picture';

/** Name plate above an NPC: his name, and a mark if he offers a quest or takes one back. */
export class HeadNpc extends HeadBase {
  readonly imgTitle = new PlatePicture(this.plate, 48);

  constructor(node?: Node) {
    super(node);
    this.txtName.color = COLOR_CONST.GOLD;
    this.plate.rows = [{ middle: this.txtName }, { middle: this.imgTitle, needs: PlateDetail.bars }];
  }

  override onLoad(): void {
    this.on.addEvent(EventType.HIDE_UI1, () => this.refresh());
  }

  override get canHideName(): boolean {
    return true;
  }

  override refresh(): void {
    const mark = this.data.getString(NET_ATT.net_title);
    this.txtName.text = this.data.getString(NET_ATT.net_name);
    this.txtName.visible = this.isInterfaceShown;
    // Only a value that ends in png is taken as a picture. Any other value gives an empty path,
    // which makes the picture release what it showed.
    this.imgTitle.show(mark.endsWith('png') ? DownLoadUtils.getTitleImgUrl(mark) : '');
  }

  override updateAttValue(key: number): void {
    if (key === NET_ATT.net_title || key === NET_ATT.net_name) this.refresh();
  }
}
