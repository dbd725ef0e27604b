/*
 * Shows two virtual lists on one page: a column of numbered players and a grid of bag cells. Each
 * list gets a function that makes a row and another that fills it for an index, so whatever a row
 * displays must follow from the index alone. Taps on a player's button travel through the row's
 * callback to the label between the lists, while the two buttons beside it scroll the upper list
 * to its ends.
 */
import { make } from '../../src/engine/make';
import { VirtualList } from '../../src/engine/scroll/virtual-list';
import { Column, Row } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import { Icon } from '../../src/ui/kit/icon';
import type { IconName } from '../../src/ui/kit/icon-names';
import { ItemCell } from '../../src/ui/kit/item-cell';
import { Label } from '../../src/ui/kit/label';
import { ListRow } from '../../src/ui/kit/list-row';
import { addScrollMarks } from '../../src/ui/kit/scroll';
import { gap, textColor } from '../../src/ui/kit/theme';
import { items } from '../items';
import type { Page } from '../page';

const ROWS = 1000;
const vocations = ['warrior', 'mage', 'priest', 'rogue', 'hunter', 'paladin'] as const satisfies IconName[];
const names = ['Tamsin', 'Bramwell', 'Sable', 'Orrin', 'Ines', 'Wren', 'Corin', 'Maud', 'Perrin', 'Isolde'];

/**
 * Names repeat after ten rows, while the number keeps titles distinct: index 10 gives "11.
 * Tamsin". Power falls by 73 a row and stays positive to the last one, where 90,000 - 999 * 73 =
 * 17,073.
 */
export const textsOf = (index: number): [title: string, power: string] => [
  `${index + 1}. ${names[index % names.length]}`,
  `Power ${(90_000 - index * 73).toLocaleString('en')}`,
];

class PlayerRow extends ListRow {
  private readonly icon = make(Icon, { size: 56 });
  private readonly title = make(Label, { look: 'heading' });
  private readonly power = make(Label, { look: 'caption', color: textColor.vellum.muted });
  private readonly button = make(Button, {
    name: 'Invite',
    text: 'Invite',
    size: 'small',
    // Looks up the callback at the moment of the tap, so it can be assigned after the button
    // exists. Without a callback the tap does nothing.
    onTap: () => this.onInvite?.(),
  });
  onInvite?: () => void;

  view = () => [
    this.icon,
    <Column gap={9} grow={1}>
      {this.title}
      {this.power}
    </Column>,
    this.button,
  ];

  /**
   * Sets whatever depends on the index, so that nothing is left of an index shown before.
   */
  show(index: number): void {
    this.name = `row${index}`;
    this.icon.icon = vocations[index % vocations.length]!;
    [this.title.text, this.power.text] = textsOf(index);
  }
}

export class Lists extends Column {
  readonly players = make(VirtualList<PlayerRow>, {
    name: 'players',
    style: { flexGrow: 1, flexBasis: 0 },
    gap: gap.rows,
    padding: 14,
    inset: 14,
    makeRow: () => {
      const row = new PlayerRow();
      row.onInvite = () => {
        // Reads the name when tapped, not when the row is made, so it names the index shown last.
        this.last.text = `Invited ${row.name}`;
      };
      return row;
    },
    renderRow: (row, index) => row.show(index),
    count: ROWS,
  });
  readonly bag = make(VirtualList<ItemCell>, {
    name: 'bag',
    style: { flexGrow: 1, flexBasis: 0, marginHorizontal: -10 },
    columns: 6,
    gap: gap.cells,
    padding: 13,
    inset: 9,
    makeRow: () => new ItemCell(),
    renderRow: (cell, index) => {
      // The last 30 of the 120 cells are empty. They need the explicit null, which also clears a
      // cell that held an item.
      cell.content = index < 90 ? items[index % items.length]! : null;
    },
    count: 120,
  });
  private readonly last = make(Label, { text: 'Nobody invited yet', color: textColor.vellum.muted });

  view = () => {
    this.gap = 12;
    this.grow = 1;
    return [
      this.players,
      <Row justify="space-between">
        {this.last}
        <Row gap={12}>
          <Button name="btnTop" text="Top" size="small" onTap={() => this.players.scrollToRow(0, 0.3)} />
          <Button name="btnEnd" text="End" size="small" onTap={() => this.players.scrollToRow(ROWS - 1, 0.3)} />
        </Row>
      </Row>,
      this.bag,
    ];
  };

  override onLoad(): void {
    for (const list of [this.players, this.bag]) addScrollMarks(list, 'sunk');
  }
}

export const page: Page = { title: 'Lists', place: 4, make: () => <Lists /> };
