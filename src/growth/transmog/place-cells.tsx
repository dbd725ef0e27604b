/*
 * Lays out the slots in two columns beside the character and shows what each would look like. The
 * constructor builds the cells once through `addCell`, which also records them by slot number;
 * `draw` then only updates them from the `Fitting` it is given. A tap goes out through `onChoose`,
 * and the owner draws the new choice.
 */
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { getItemInfo } from '../../items/model/owned-items';
import { cellContentOf } from '../../items/widgets/item-cell';
import { Column, Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { ItemCell } from '../../ui/kit/item-cell';
import { slotIcons } from '../../ui/kit/showcase/worn-stage';
import type { Fitting } from './fitting';
import { HuanIdx2Parts } from './look-rules';

const LARGE_CELL_SIZE = 76;
const SMALL_CELL_SIZE = 54;
/** Pairs of slots beside each other: one whose look can be changed, and one that only shows the worn piece. */
const slotPairs = [
  [
    [2, 4],
    [3, 6],
    [5, 7],
    [8, 9],
  ],
  [
    [10, 12],
    [11, 13],
    [0, 14],
    [1, 15],
  ],
] as const;

/** The sixteen slots on both sides of the character. */
export class PlaceCells extends Row {
  onChoose?: (place: number) => void;
  /**
   * Indexed by slot number rather than by order of creation, so that `draw` can use the index as
   * the place.
   */
  private readonly cells: ItemCell[] = [];
  /**
   * Marks for looks that are tried on. Having an entry here is also how `draw` knows that a slot's
   * look can be changed.
   */
  private readonly quills = new Map<number, Icon>();

  constructor(node?: Node) {
    super(node);
    this.style = { position: 'absolute', left: 14, right: 14, top: 14, justifyContent: 'space-between' };
    this.append(
      slotPairs.map((side, right) => (
        <Column gap={10}>
          {side.map(([large, small]) => (
            <Row gap={8} style={{ flexDirection: right ? 'row-reverse' : 'row' }}>
              {[this.addCell(large, LARGE_CELL_SIZE), this.addCell(small, SMALL_CELL_SIZE)]}
            </Row>
          ))}
        </Column>
      )),
    );
  }

  draw(fitting: Fitting, chosen: number): void {
    for (const [place, cell] of this.cells.entries()) {
      const canChange = this.quills.has(place);
      const item = getItemInfo(place, fitting.set);
      // Changeable slots show the gear they look like, tried looks included; the others show the
      // worn piece, or nothing if the slot is empty.
      const gear = canChange ? fitting.shownGearAt(place) : item?.tempId;
      cell.content = gear ? cellContentOf({ tempId: gear }, {}) : null;
      cell.selected = place === chosen;
      if (canChange) this.quills.get(place)!.visible = fitting.isLookTried(place);
    }
  }

  private addCell(place: number, size: number): ItemCell {
    const cell = make(ItemCell, { name: `equip${place}`, size, slot: slotIcons[place] });
    this.cells[place] = cell;
    // The other slots only display, so they get neither a mark nor a tap handler.
    if (!HuanIdx2Parts.some((one) => one === place)) return cell;
    const quill = make(Icon, { icon: 'write', size: 36, visible: false });
    quill.node.position.set(size - 28, size - 30);
    cell.node.addChild(quill.node);
    cell.onTap = () => this.onChoose?.(place);
    this.quills.set(place, quill);
    return cell;
  }
}
