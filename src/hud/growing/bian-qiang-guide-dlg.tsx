import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Heading } from '../../ui/kit/panel';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { BianqiangGuideItem } from './bianqiang-guide-item';
import { canGuideRowHelp } from './guide-actions';
import { defeatTable } from './guide-table';

/** Maximum number of tips: a player who has just been defeated doesn't read more. */
const MAX_TIPS = 4;

/** Tips on how to get stronger, without a frame, for a dialog that has room for them. */
export class BianQiangGuideDlg extends Column {
  readonly itemNode = make(Column, { name: 'itemNode', gap: 10 });
  private readonly rows = defeatTable.all().filter(canGuideRowHelp).slice(0, MAX_TIPS);
  private readonly items = this.rows.map(() => new BianqiangGuideItem());

  constructor(node?: Node) {
    super(node);
    this.gap = 10;
    this.itemNode.replaceChildren(this.items);
    this.draw();
    this.append([
      <Heading text="Develop yourself by">
        <Button name="onHideBianQiang" text="Hide" size="small" onTap={() => this.onClickCloseBtn()} />
      </Heading>,
      this.itemNode,
    ]);
    this.visible = this.rows.length > 0;
  }

  /** Updates the tips when a dialog closes: the character may have become stronger there. */
  onLoad(): void {
    drawnBy(this, () => this.draw(), { on: [EventType.CLOSE_DIALOG], attributes: [NET_ATT.net_lv] });
  }

  onClickCloseBtn(): void {
    this.visible = false;
  }

  private draw(): void {
    for (const [i, item] of this.items.entries()) item.init(this.rows[i], () => {});
  }
}
