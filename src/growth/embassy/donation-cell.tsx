/*
 * Shows one kind of donation goods and reports a tap on it to its owner through `onGive`. The
 * constructor builds the parts and the tap handler once, and `updateByDataSource` fills them for
 * the current row.
 */
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { getAllItemCountById } from '../../items/model/owned-items';
import { ItemCell } from '../../items/widgets/item-cell';
import { Column } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import type { DonationRow } from './embassy-tables';

/** Opacity of goods that the player doesn't have. */
const MISSING_ALPHA = 0.45;

/** Cell with goods that embassies accept: the number that the player has, and the points for each. */
export class DonationCell extends MyComponent<Readonly<DonationRow>> {
  onGive?: (row: Readonly<DonationRow>) => void;
  private readonly cell = make(ItemCell, {});
  private readonly gongxian = make(Label, { look: 'chip', color: textColor.vellum.good });

  constructor(node?: Node) {
    super(node);
    this.style = { width: 102, height: 136 };
    this.append(
      <Column align="center" gap={6}>
        {[this.cell, this.gongxian]}
      </Column>,
    );
    // Reads `dataSource` at the time of the tap, so one registration is enough even when the cell
    // later gets another row.
    this.cell.registerHandler(() => this.dataSource && this.onGive?.(this.dataSource));
  }

  protected override updateByDataSource(): void {
    const row = this.dataSource;
    // A cell without a row is hidden, and it becomes visible again as soon as it gets one.
    this.visible = !!row;
    if (!row) return;
    const count = getAllItemCountById(row.id, false);
    this.name = `give${row.id}`;
    this.cell.init({ tempId: row.id, count });
    // Goods with a count of 0 stay in the list, only dimmed, so the player sees what embassies
    // accept.
    this.cell.node.alpha = count ? 1 : MISSING_ALPHA;
    this.gongxian.text = `+${row.contribution} pt`;
  }
}
