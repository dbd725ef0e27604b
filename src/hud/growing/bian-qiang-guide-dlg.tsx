import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Heading } from '../../ui/kit/panel';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { BianqiangGuideItem } from './bianqiang-guide-item';
import { fallenTable } from './guide-table';
import { canHelp } from './ways-on';

/** More than these nobody reads who has just lost. */
const MOST = 4;

/** Advice without a frame of its own, for a dialog that has room for it. */
export class BianQiangGuideDlg extends Column {
  readonly itemNode = make(Column, { name: 'itemNode', gap: 10 });
  private readonly rows = fallenTable.all().filter(canHelp).slice(0, MOST);
  private readonly items = this.rows.map(() => new BianqiangGuideItem());

  constructor(node?: Node) {
    super(node);
    this.gap = 10;
    this.itemNode.refill(this.items);
    this.draw();
    this.append([
      <Heading text="Develop yourself by">
        <Button name="onHideBianQiang" text="Hide" size="small" onTap={() => this.onClickCloseBtn()} />
      </Heading>,
      this.itemNode,
    ]);
    this.visible = this.rows.length > 0;
  }

  /** Whoever comes back from one of them has grown. */
  onLoad(): void {
    drawnBy(this, () => this.draw(), { on: [EventType.CLOSE_DIALOG], attributes: [NET_ATT.net_lv] });
  }

  onClickCloseBtn(): void {
    this.visible = false;
  }

  /** What they open lies over the dialog, and leaves it when it is closed. */
  private draw(): void {
    for (const [i, item] of this.items.entries()) item.init(this.rows[i], () => {});
  }
}
