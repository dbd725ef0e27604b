import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Heading } from '../../ui/kit/panel';
import { BianqiangGuideItem } from './bianqiang-guide-item';
import { fallenTable, type GuideRow } from './guide-table';
import { canHelp } from './ways-on';

/** More than these nobody reads who has just lost. */
const MOST = 4;

/** Advice without a frame of its own, for a dialog that has room for it. */
export class BianQiangGuideDlg extends Column {
  readonly itemNode = make(Column, { name: 'itemNode', gap: 10 });

  constructor(node?: Node) {
    super(node);
    this.gap = 10;
    const rows = fallenTable.all().filter(canHelp).slice(0, MOST);
    this.itemNode.refill(rows.map(itemOf));
    this.append([
      <Heading text="Develop yourself by">
        <Button name="onHideBianQiang" text="Hide" size="small" onTap={() => this.onClickCloseBtn()} />
      </Heading>,
      this.itemNode,
    ]);
    this.visible = rows.length > 0;
  }

  onClickCloseBtn(): void {
    this.visible = false;
  }
}

/** What it opens lies over the dialog, and leaves it when it is closed. */
function itemOf(row: GuideRow): BianqiangGuideItem {
  const item = new BianqiangGuideItem();
  item.init(row, () => {});
  return item;
}
