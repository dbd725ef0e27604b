import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Box, Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import type { Affix } from '../affixes/affix-map';
import { AffixSign } from '../affixes/affix-sign';
import { FubenManager } from '../rooms/fuben-manager';

/** Size of the icons. Only two fit side by side, as the plate of a boss needs the space beside them. */
const ICON_SIZE = 36;
const ICON_GAP = 4;

/** Sign with the floor of the great realm, and icons of the affixes that apply there. A tap explains them. */
export class RealmSigns extends Column {
  private readonly lbFloor = make(Label, { name: 'lbFloor', look: 'heavy', color: textColor.ink.gold });
  private readonly ciTiaoIconNode = make(Box, {
    name: 'ciTiaoIconNode',
    style: { flexWrap: 'wrap', justifyContent: 'center', gap: ICON_GAP, width: 2 * ICON_SIZE + ICON_GAP },
  });

  constructor(node?: Node) {
    super(node);
    this.gap = ICON_GAP;
    this.align = 'center';
    this.visible = false;
    this.append([
      <Row skin="plate" justify="center" style={{ width: 2 * ICON_SIZE + ICON_GAP, height: 38 }}>
        {this.lbFloor}
      </Row>,
      this.ciTiaoIconNode,
    ]);
  }

  /** Shows the floor and its affixes. Without a floor the sign is hidden. */
  show(floor = 0, affixes: readonly Affix[] = []): void {
    this.visible = floor > 0;
    this.lbFloor.text = `${floor}F`;
    this.ciTiaoIconNode.visible = affixes.length > 0;
    this.ciTiaoIconNode.replaceChildren(affixes.map((affix) => <AffixSign affix={affix} size={ICON_SIZE} />));
    this.onTap = affixes.length ? () => this.openAffixes(floor) : undefined;
  }

  private openAffixes(floor: number): void {
    FubenManager.cengVal = floor;
    LayerManager.showDlgById(DialogName.FubenEntryDlg);
  }
}
