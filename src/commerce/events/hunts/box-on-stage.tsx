/*
 * Builds a closed box with a key, a joke item and a reward cell, and plays its opening as four
 * animations that start together and are kept in step by their delays. Setting `grade` draws the
 * box, and `openBox` fills in the items and starts the animations. With reduced motion, the key's
 * turn takes no time and the joke is left out.
 */
import { make } from '../../../engine/make';
import { animate } from '../../../engine/motion';
import type { Node } from '../../../engine/node';
import { motion } from '../../../ui/kit/appear';
import { Box, Row } from '../../../ui/kit/box';
import { Flash } from '../../../ui/kit/burst';
import { Cutout } from '../../../ui/kit/cutout';
import { Icon } from '../../../ui/kit/icon';
import type { IconName } from '../../../ui/kit/icon-names';
import { type ItemRecord, uiServices } from '../../../ui/services';
import { BOX_SIZE, box } from './box-art';
import './icons';

const BOX_SCALE = 1.16;
const CELL_SIZE = 112;
const ITEM_TURN_SECONDS = 0.4;
/** Items that jump out of a box before the reward, as a joke. */
const jokeItems: readonly IconName[] = ['sock', 'mouse', 'spoon', 'bait', 'nightcap'];

/**
 * Places a cell above the box's position and centres it: the left edge is at -56 for a width of
 * 112. A `top` of -224 makes the cell reach from 224 to 112 above the lower edge.
 */
const cellStyleAt = (top: number) =>
  ({ position: 'absolute', left: -CELL_SIZE / 2, top, width: CELL_SIZE, height: CELL_SIZE }) as const;

/** Box on the stage, with a key above it. Its position is the middle of the lower edge. */
export class BoxOnStage extends Box {
  private readonly chest = new Cutout();
  private readonly flash = make(Flash, { style: cellStyleAt(-224) });
  private readonly key = (
    <Row justify="center" style={cellStyleAt(-354)}>
      <Icon icon="boxKey" size={96} />
    </Row>
  );
  private readonly joke = make(Row, { justify: 'center', style: cellStyleAt(-234) });
  private readonly cell = uiServices.createItemCell(CELL_SIZE);
  private readonly goods = make(Box, { style: cellStyleAt(-352), children: this.cell });

  constructor(node?: Node) {
    super(node);
    this.chest.node.scale.set(BOX_SCALE);
    this.node.addChild(this.chest.node);
    this.append([this.flash, this.key, this.joke, this.goods]);
    // Both stay in place but unseen until `openBox` fades them in.
    for (const hidden of [this.joke, this.goods]) hidden.node.alpha = 0;
    this.goods.visible = false;
  }

  /** Grade of the box, from 1 to 5. */
  set grade(grade: number) {
    // A grade outside 1 to 5 gets the colours of grade 1, because `box` falls back to them.
    this.chest.cut = { ...BOX_SIZE, drawing: box(grade) };
  }

  /** Opens the box: the key turns, a joke item jumps out, and then the reward appears. */
  openBox(item: ItemRecord, place: number, delay: number): void {
    // Meant for a box that hasn't been opened: the moves below start from the current positions,
    // and nothing puts the key or the joke back afterwards.
    const [key, chest, joke, goods] = [this.key.node, this.chest.node, this.joke.node, this.goods.node];
    const turn = motion.isReduced ? 0 : ITEM_TURN_SECONDS;
    // The place picks the joke and wraps around after five items: place 1 gives the mouse, place 7
    // the spoon (7 % 5 = 2).
    this.joke.replaceChildren(<Icon icon={jokeItems[place % jokeItems.length]!} size={92} />);
    this.cell.init(item);
    animate(key, this)
      .delay(delay)
      .to(turn, { rotation: Math.PI / 2, y: key.y + 90 }, 'quadIn')
      .to(0.1, { alpha: 0 })
      .call(() => this.flash.play())
      .start();
    // The box is squashed to 1.12 of its width and 0.86 of its height just as the key has finished
    // turning, then springs back.
    animate(chest, this)
      .delay(delay + turn)
      .to(0.08, { scale: { x: BOX_SCALE * 1.12, y: BOX_SCALE * 0.86 } }, 'quadOut')
      .to(0.24, { scale: BOX_SCALE }, 'backOut')
      .start();
    // Counted from `delay`, the joke jumps at 0.48 s, hangs from 0.92 s to 1.22 s and has fallen
    // out of sight at 1.72 s.
    if (!motion.isReduced)
      animate(joke, this)
        .delay(delay + turn + 0.08)
        .to(0.02, { alpha: 1 })
        .to(0.42, { y: joke.y - 170, rotation: 0.5 }, 'quadOut')
        .delay(0.3)
        .to(0.5, { y: joke.y + 420, rotation: 2.4, alpha: 0 }, 'quadIn')
        .start();
    goods.scale.set(0.6);
    // The reward starts at 1.5 s after `delay`, while the joke is still falling, or at 1.1 s with
    // reduced motion. Changing the joke's timing means adjusting the 1.1 here too.
    animate(goods, this)
      .delay(delay + turn + 1.1)
      .call(() => {
        this.goods.visible = true;
      })
      .together(animate(goods).to(0.14, { alpha: 1 }), animate(goods).to(0.24, { scale: 1 }, 'backOut'))
      .start();
  }
}
