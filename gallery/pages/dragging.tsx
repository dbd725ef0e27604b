/*
 * Lets the user drag things from a bag to a belt of six slots, between slots, and off the belt.
 * Bag cells and belt slots share one way of drawing and differ in their drag group, by which a
 * slot tells where a dropped thing came from. Slots report each change through onChange, which the
 * page shows as a short text.
 */
import { make } from '../../src/engine/make';
import type { Node } from '../../src/engine/node';
import { Column, Row } from '../../src/ui/kit/box';
import { type CellContent, ItemCell } from '../../src/ui/kit/item-cell';
import { Label } from '../../src/ui/kit/label';
import { Heading, Panel } from '../../src/ui/kit/panel';
import { textColor } from '../../src/ui/kit/theme';
import { DragBase, DragGroup } from '../../src/ui/widgets/drag-base';
import { List } from '../../src/ui/widgets/list';
import { items } from '../items';
import type { Page } from '../page';

const SLOTS = 6;
const BAG = 60;

/** Cell of the bag, from which items are copied to the belt. */
class ThingCell extends DragBase<CellContent> {
  private readonly cell = new ItemCell();

  constructor(node?: Node) {
    super(node);
    this.style = { width: 102, height: 102 };
    this.dragGroup = DragGroup.EquipsBag;
  }

  view = () => this.cell;

  /**
   * Derives everything visible from the data source. A cell without an item is cleared and cannot
   * be dragged; a picture given as a function is called again to make a separate one for dragging.
   */
  protected override updateByDataSource(): void {
    const item = this.dataSource;
    this.cell.content = item ?? null;
    this.isDragAble = item !== undefined;
    this.dragSpriteFrame = typeof item?.picture === 'function' ? item.picture(100) : undefined;
  }
}

class BeltSlot extends ThingCell {
  onChange?: (what: string) => void;

  constructor(node?: Node) {
    super(node);
    // Set after the parent's constructor, which has already put the cell into the bag's group.
    this.dragGroup = DragGroup.SkillSet2;
  }

  override onItemDrop(from: DragBase<CellContent>): void {
    super.onItemDrop(from);
    // Kept before the exchange overwrites it. Dragging A from one slot onto B in another gives the
    // first slot B and this one A; if this slot was empty, the first becomes empty. A bag cell
    // keeps its item, so the thing is copied.
    const item = from.dataSource;
    if (from.dragGroup === this.dragGroup) from.dataSource = this.dataSource;
    this.dataSource = item;
    this.onChange?.(from.dragGroup === this.dragGroup ? 'Exchanged' : 'Put on the belt');
  }

  override onItemDelete(): void {
    super.onItemDelete();
    this.dataSource = undefined;
    this.onChange?.('Taken off the belt');
  }
}

class Dragging extends Column {
  private readonly news = make(Label, { color: textColor.vellum.muted, text: 'Hold a thing, then drag it' });
  private readonly bag = new List({
    name: 'bag',
    columns: 6,
    cell: ThingCell,
    renderCallback: (cell, index) => {
      cell.name = `thing${index + 1}`;
    },
  });

  view = () => {
    this.gap = 16;
    this.grow = 1;
    // Fills 60 entries by repeating the sample items in order, so there must be at least one
    // sample.
    this.bag.setData(
      Array.from({ length: BAG }, (_, i) => items[i % items.length]!),
      BAG + SLOTS,
    );
    return [
      <Heading text="Belt">{this.news}</Heading>,
      <Panel style={{ padding: 12, marginHorizontal: -12 }}>
        <Row gap={9} justify="center">
          {Array.from({ length: SLOTS }, (_, i) => (
            <BeltSlot
              name={`slot${i + 1}`}
              onChange={(what) => {
                this.news.text = what;
              }}
            />
          ))}
        </Row>
      </Panel>,
      <Heading text="Bag" />,
      this.bag,
    ];
  };
}

export const page: Page = { title: 'Dragging', place: 13, make: () => <Dragging /> };
