import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { BaseDialog } from '../dialogs/base-dialog';
import type { DialogLayer } from '../dialogs/layer-manager';
import { appear } from '../kit/appear';
import { Column, Row } from '../kit/box';
import { Button } from '../kit/button';
import { Popup } from '../kit/frame';
import { Label } from '../kit/label';
import { dressScroller } from '../kit/scroll';
import { gap, textColor } from '../kit/theme';
import { UISpineComp } from '../model/ui-spine-comp';
import { type ItemCell, uiServices } from '../services';
import { type RewardEntry, toItem } from './reward-entry';
import { dealData } from './reward-rows';

type Rewards = readonly RewardEntry[] | { list?: readonly RewardEntry[] };

/** Seconds between two cells that appear, and the longest that one waits. */
const NEXT = 0.04;
const LONGEST = 0.8;

/** What the player has won. What arrives while it is open is added. */
export class ShowRewardDlg extends BaseDialog<Rewards> {
  override kind = 'popup' as const;
  override level: DialogLayer = 'Top';
  override closesOutside = true;
  private readonly banner = make(UISpineComp, { style: { width: 638, height: 210, marginBottom: -12 } });
  /** Scrolls when there are more than four rows. */
  private readonly content = make(ScrollView, {
    name: 'rewards',
    style: { alignSelf: 'stretch', marginHorizontal: -18, maxHeight: 470 },
    contentStyle: { gap: gap.cells, paddingHorizontal: 18, paddingVertical: 8 },
  });
  private readonly rows: Row[] = [];
  private readonly cells: ItemCell[] = [];

  view = () => (
    <Column align="center">
      {this.banner}
      <Popup title="Congratulations" onClose={this.onClickCloseBtn}>
        {this.content}
        <Button text="Confirm" look="primary" style={{ width: 290 }} onTap={() => this.onClickCloseBtn()} />
      </Popup>
      <Label look="caption" color={textColor.ink.muted} text="Tap to close" style={{ marginTop: 26 }} />
    </Column>
  );

  override onLoad(): void {
    super.onLoad();
    dressScroller(this.content, 'page');
  }

  override refresh(params: Rewards = []): void {
    const entries = 'length' in params ? params : (params.list ?? []);
    this.celebrate();
    this.cells.push(...entries.map(makeCell));
    this.updateItemList(dealData(this.cells));
  }

  private celebrate(): void {
    const { banner } = this;
    banner.play(
      'other/gongxihuode',
      '',
      () => banner.playAni2('animation', 0, () => banner.playAni2('animation01', -1)),
      'default',
      false,
    );
  }

  private updateItemList(rows: readonly (readonly ItemCell[])[]): void {
    for (const [index, cells] of rows.entries()) {
      this.rows[index] ??= this.addRow();
      this.rows[index].children = cells;
    }
  }

  private addRow(): Row {
    const row = make(Row, { gap: gap.cells, justify: 'center' });
    this.content.children = row;
    return row;
  }
}

/** Those that come together appear one after the other. */
function makeCell(entry: RewardEntry, index: number): ItemCell {
  const cell = uiServices.createItemCell();
  cell.init(toItem(entry), { showBetter: true });
  cell.node.alpha = 0;
  cell.scheduleOnce(() => appear(cell.node, 'gain'), Math.min(index * NEXT, LONGEST));
  return cell;
}
