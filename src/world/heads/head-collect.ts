/*
 * Fills the name plate of a gatherable object from its table row and shows it only for flags. The
 * model of the flag selects the icon and tells whether the player's side owns it, which decides if
 * the plate asks for a tap. Ownership is evaluated at each refresh, so a later change of side
 * shows only after another one.
 */
import { COLOR_CONST } from '../../core/constants/colours';
import { NET_ATT } from '../../core/record/net-att';
import type { Node } from '../../engine/node';
import { gatherableTable } from '../things/tables';
import { HeadBase } from './head-base';
import { PlatePicture } from './plate-picture';
import { PlateText } from './plate-text';
import { isOnRedSide } from './sides';

const FLAG_TYPE = 502;
/** Flags by model: the icon, and whether the flag belongs to the player's side already. */
const flagIcons: Readonly<Record<string, readonly [icon: string, isOwn: () => boolean]>> = {
  qizi_bai: ['zhanchang_icon_27', () => false],
  qizi_hong: ['zhanchang_icon_22', () => isOnRedSide()],
  qizi_lan: ['zhanchang_icon_23', () => !isOnRedSide()],
};

/** Name plate above a flag on a battleground. Other objects that can be gathered have none. */
export class HeadCollect extends HeadBase {
  readonly spIcon = new PlatePicture(this.plate, 44);
  readonly txtHint = new PlateText(this.plate, 20);

  constructor(node?: Node) {
    super(node);
    this.txtHint.text = 'Touch to Activate';
    this.txtHint.color = COLOR_CONST.YELLOW;
    this.txtName.visible = true;
    this.plate.rows = [{ middle: this.txtHint }, { middle: this.txtName }, { middle: this.spIcon }];
  }

  override refresh(): void {
    const { row } = this;
    // An id without a row leaves the contents as they are. canShow hides the plate in that case.
    if (!row) return;
    this.txtName.text = row.name;
    const [icon, isOwn] = flagIcons[row.resId] ?? [];
    if (icon) this.spIcon.showFrame(icon);
    // The hint also appears for a model without an entry in flagIcons, because a missing isOwn
    // counts as not owned.
    this.txtHint.visible = !isOwn?.();
  }

  protected override canShow(): boolean {
    return this.row?.mainType === FLAG_TYPE;
  }

  private get row() {
    return gatherableTable.get(this.data.getString(NET_ATT.net_template_id));
  }
}
