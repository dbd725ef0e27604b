/*
 * Places chests on a staircase that scrolls sideways. `show` rebuilds the steps only if their
 * number has changed, and otherwise updates states, texts and the selection in place. Positions
 * depend on the size, so `placeSteps` runs after a rebuild and at each resize. A tap only reports
 * its index through `onChoose`; the selection moves when the owner calls `show` again.
 */
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { Box, Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { Scene } from '../../ui/kit/scene';
import { addStripFades } from '../../ui/kit/scroll';
import { textColor } from '../../ui/kit/theme';
import { ChestButton } from '../../ui/rewards/chest-track';
import type { GiftState } from '../../ui/rewards/gift-state';
import { drawStairs, layOutStairs, minStairsWidth } from './treasure-stairs';

/** Width of an ordinary chest in pixels. */
const CHEST_SIZE = 62;
const GREAT_CHEST_SCALE = 2.2;
/** Padding in pixels for the outline around the picture. */
const OUTLINE_PADDING = 4;

export interface NamedBox {
  name: string;
  state: GiftState;
  /** Text below the name. */
  note?: string;
}

/** Stairs with a chest for each day, and the great chest at the end. They scroll if there are too many steps. */
export class BoxStairs extends ScrollView {
  onChoose?: (box: number) => void;
  private readonly stairs = make(Box, { grow: 1 });
  /**
   * In the order of the boxes given to `show`; the index is also the number passed to `onChoose`.
   */
  private steps: { step: Column; chest: ChestButton; label: Label; note: Label }[] = [];

  constructor(node?: Node) {
    super(node);
    this.direction = 'horizontal';
    // The view extends beyond its parent by the same amount that `contentStyle` adds as padding.
    // The picture thus keeps its place, and its outline has room inside the scroll area.
    this.style = {
      position: 'absolute',
      left: -OUTLINE_PADDING,
      right: -OUTLINE_PADDING,
      top: -OUTLINE_PADDING,
      bottom: -OUTLINE_PADDING,
    };
    this.stairs.onResize = (width, height) => this.placeSteps(width, height);
    this.children = this.stairs;
    addStripFades(this, 'page');
  }

  /** Shows the chests. The last one is the great chest. */
  show(boxes: readonly NamedBox[], chosen: number): void {
    const top = boxes.length - 1;
    if (this.steps.length !== boxes.length) this.buildSteps(top);
    for (const [i, box] of boxes.entries()) {
      const { step, chest, label, note } = this.steps[i]!;
      chest.state = box.state;
      label.text = box.name;
      note.text = box.note ?? '';
      // The great chest keeps its gold name even when another one is chosen.
      label.color = i === chosen || i === top ? textColor.ink.gold : textColor.ink.text;
      step.isSelected = i === chosen;
      if (i === chosen) this.reveal(step);
    }
  }

  /**
   * `days` leaves out the great chest: for 8 boxes it is 7, indices 0 to 6 become day1 to day7,
   * and index 7 is the great chest.
   */
  private buildSteps(days: number): void {
    this.steps = Array.from({ length: days + 1 }, (_, i) => {
      const size = i === days ? CHEST_SIZE * GREAT_CHEST_SCALE : CHEST_SIZE;
      const chest = new ChestButton();
      // The scale is 1 for an ordinary chest and 2.2 for the great one, whose row is therefore
      // 136.4 high.
      chest.node.scale.set(size / CHEST_SIZE);
      const label = make(Label, { look: 'nameTag' });
      const note = make(Label, {
        look: 'small',
        color: textColor.ink.text,
        align: 'center',
        style: { position: 'absolute', left: 0, right: 0, bottom: -28 },
      });
      const step = make(Column, {
        name: i === days ? 'greatChest' : `day${i + 1}`,
        align: 'center',
        gap: 10,
        style: { position: 'absolute' },
        // Reads `onChoose` at the moment of the tap, so the owner can set it after the steps are
        // built.
        onTap: () => this.onChoose?.(i),
        children: [
          <Row justify="center" style={{ height: size }}>
            {chest}
          </Row>,
          label,
          note,
        ],
      });
      return { step, chest, label, note };
    });
    this.contentStyle = { flexGrow: 1, minWidth: minStairsWidth(days) + 2 * OUTLINE_PADDING, padding: OUTLINE_PADDING };
    this.stairs.replaceChildren([<Scene makeDrawing={drawStairs(days)} />, this.steps.map(({ step }) => step)]);
    // New children needn't change the size of the stairs, so this can't wait for `onResize`.
    this.placeSteps(this.stairs.node.width, this.stairs.node.height);
  }

  private placeSteps(width: number, height: number): void {
    const days = this.steps.length - 1;
    const { wide, placeOf } = layOutStairs(width, height, days);
    for (const [i, { step }] of this.steps.entries()) {
      const { x, up } = placeOf(i);
      const size = i === days ? CHEST_SIZE * GREAT_CHEST_SCALE : wide;
      // `x` is the middle of a step, hence half the width is subtracted: the great chest at 300
      // begins at 231.8.
      step.style = { left: x - size / 2, bottom: up - 42, width: size };
    }
  }
}
