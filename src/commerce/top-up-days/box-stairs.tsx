import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { Box, Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { Scene } from '../../ui/kit/scene';
import { dressStrip } from '../../ui/kit/scroll';
import { textColor } from '../../ui/kit/theme';
import { ChestButton } from '../../ui/rewards/chest-track';
import type { GiftState } from '../../ui/rewards/gift-state';
import { leastWidth, stairsIn, treasureStairs } from './treasure-stairs';

/** Of a chest before it is enlarged. */
const BOX = 62;
const GREAT = 2.2;
/** Room for the line around the picture. */
const EDGE = 4;

export interface NamedBox {
  name: string;
  state: GiftState;
}

/** A box on each step, and at their end the great chest. Where the steps are too many they scroll. */
export class BoxStairs extends ScrollView {
  onChoose?: (box: number) => void;
  private readonly stairs = make(Box, { grow: 1 });
  private steps: { step: Column; chest: ChestButton; label: Label }[] = [];

  constructor(node?: Node) {
    super(node);
    this.direction = 'horizontal';
    this.style = { position: 'absolute', left: -EDGE, right: -EDGE, top: -EDGE, bottom: -EDGE };
    this.stairs.onResize = (width, height) => this.climb(width, height);
    this.children = this.stairs;
    dressStrip(this, 'page');
  }

  /** The last one is the great chest. */
  show(boxes: readonly NamedBox[], chosen: number): void {
    const top = boxes.length - 1;
    if (this.steps.length !== boxes.length) this.build(top);
    for (const [i, { name, state }] of boxes.entries()) {
      const { step, chest, label } = this.steps[i]!;
      chest.state = state;
      label.text = name;
      label.color = i === chosen || i === top ? textColor.ink.gold : textColor.ink.text;
      step.isSelected = i === chosen;
      if (i === chosen) this.reveal(step);
    }
  }

  private build(days: number): void {
    this.steps = Array.from({ length: days + 1 }, (_, i) => {
      const size = i === days ? BOX * GREAT : BOX;
      const chest = new ChestButton();
      chest.node.scale.set(size / BOX);
      const label = make(Label, { look: 'nameTag' });
      const step = make(Column, {
        name: i === days ? 'greatChest' : `day${i + 1}`,
        align: 'center',
        gap: 10,
        style: { position: 'absolute' },
        onTap: () => this.onChoose?.(i),
        children: [
          <Row justify="center" style={{ height: size }}>
            {chest}
          </Row>,
          label,
        ],
      });
      return { step, chest, label };
    });
    this.contentStyle = { flexGrow: 1, minWidth: leastWidth(days) + 2 * EDGE, padding: EDGE };
    this.stairs.refill([<Scene makeDrawing={treasureStairs(days)} />, this.steps.map(({ step }) => step)]);
    this.climb(this.stairs.node.width, this.stairs.node.height);
  }

  private climb(width: number, height: number): void {
    const days = this.steps.length - 1;
    const { wide, placeOf } = stairsIn(width, height, days);
    for (const [i, { step }] of this.steps.entries()) {
      const { x, up } = placeOf(i);
      const size = i === days ? BOX * GREAT : wide;
      step.style = { left: x - size / 2, bottom: up - 42, width: size };
    }
  }
}
