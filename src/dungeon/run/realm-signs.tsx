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

/** Two stand side by side: the plate of a boss needs the room beside them. */
const SIGN = 36;
const GAP = 4;

/** The floor of the great realm, and below it the rules that hold there. A touch explains them. */
export class RealmSigns extends Column {
  private readonly lbFloor = make(Label, { name: 'lbFloor', look: 'heavy', color: textColor.ink.gold });
  private readonly ciTiaoIconNode = make(Box, {
    name: 'ciTiaoIconNode',
    style: { flexWrap: 'wrap', justifyContent: 'center', gap: GAP, width: 2 * SIGN + GAP },
  });

  constructor(node?: Node) {
    super(node);
    this.gap = GAP;
    this.align = 'center';
    this.visible = false;
    this.append([
      <Row skin="plate" justify="center" style={{ width: 2 * SIGN + GAP, height: 38 }}>
        {this.lbFloor}
      </Row>,
      this.ciTiaoIconNode,
    ]);
  }

  /** Without a floor there is nothing to tell. */
  show(floor = 0, affixes: readonly Affix[] = []): void {
    this.visible = floor > 0;
    this.lbFloor.text = `${floor}F`;
    this.ciTiaoIconNode.visible = affixes.length > 0;
    this.ciTiaoIconNode.refill(affixes.map((affix) => <AffixSign affix={affix} size={SIGN} />));
    this.onTap = affixes.length ? () => this.explain(floor) : undefined;
  }

  private explain(floor: number): void {
    FubenManager.cengVal = floor;
    LayerManager.showDlgById(DialogName.FubenEntryDlg);
  }
}
