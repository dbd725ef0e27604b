import type { LegendRow } from '../../core/tables/packs';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import { GiftCells } from '../../ui/rewards/gift-cells';

/** `name`: the legendary outfit that the chest comes with. */
type Chest = Pick<LegendRow, 'boxName' | 'box'> & Partial<Pick<LegendRow, 'name'>>;

/** Skin of the finest chest. */
const CHEST_SKIN = 'baoxiang_tie_04';

/** Popup with the content of a chest that is sold, such as the one that comes with a legendary outfit. */
export class ChuanshuoPifuBoxDlg extends BaseDialog<Chest> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly goodsNode = make(GiftCells, { justify: 'center', wraps: true });
  private readonly outfitName = make(Label, { align: 'center' });
  private readonly frame = make(Popup, { onClose: this.onClickCloseBtn });
  private readonly spineNode = make(UISpineComp, { style: { width: 350, height: 270, marginVertical: -62 } });

  view = () => {
    this.frame.children = [
      this.spineNode,
      this.goodsNode,
      this.outfitName,
      <Label color={textColor.vellum.muted} text="Obtained after purchase" />,
    ];
    return this.frame;
  };

  override refresh(row?: Chest): void {
    if (!row) return;
    this.spineNode.node.scale.set(0.6);
    this.frame.title = row.boxName;
    this.goodsNode.items = row.box;
    this.outfitName.visible = !!row.name;
    this.outfitName.text = `Comes with the outfit ${row.name}`;
    this.spineNode.play('other/box', 'animation', undefined, CHEST_SKIN, false);
  }
}
