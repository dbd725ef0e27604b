import { make } from '../../../engine/make';
import { move } from '../../../engine/motion';
import type { Node } from '../../../engine/node';
import { motion } from '../../../ui/kit/appear';
import { Box, Row } from '../../../ui/kit/box';
import { Flash } from '../../../ui/kit/burst';
import { Cutout } from '../../../ui/kit/cutout';
import { Icon } from '../../../ui/kit/icon';
import type { IconName } from '../../../ui/kit/icon-names';
import { type ItemRecord, uiServices } from '../../../ui/services';
import { BOX, box } from './box-art';
import './icons';

const SIZE = 1.16;
const CELL = 112;
const TURN = 0.4;
/** What has no business in a box. */
const nonsense: readonly IconName[] = ['sock', 'mouse', 'spoon', 'bait', 'nightcap'];

const at = (top: number) => ({ position: 'absolute', left: -CELL / 2, top, width: CELL, height: CELL }) as const;

/** A box with its key over it. The middle of its lower edge is its place. */
export class BoxOnStage extends Box {
  private readonly chest = new Cutout();
  private readonly flash = make(Flash, { style: at(-224) });
  private readonly key = (
    <Row justify="center" style={at(-354)}>
      <Icon icon="boxKey" size={96} />
    </Row>
  );
  private readonly joke = make(Row, { justify: 'center', style: at(-234) });
  private readonly cell = uiServices.createItemCell(CELL);
  private readonly goods = make(Box, { style: at(-352), children: this.cell });

  constructor(node?: Node) {
    super(node);
    this.chest.node.scale.set(SIZE);
    this.node.addChild(this.chest.node);
    this.append([this.flash, this.key, this.joke, this.goods]);
    for (const hidden of [this.joke, this.goods]) hidden.node.alpha = 0;
    this.goods.visible = false;
  }

  /** From 1 to 5. */
  set grade(grade: number) {
    this.chest.cut = { ...BOX, drawing: box(grade) };
  }

  /** The key turns, nonsense jumps out, and only then the goods. */
  open(item: ItemRecord, place: number, delay: number): void {
    const [key, chest, joke, goods] = [this.key.node, this.chest.node, this.joke.node, this.goods.node];
    const turn = motion.isReduced ? 0 : TURN;
    this.joke.refill(<Icon icon={nonsense[place % nonsense.length]!} size={92} />);
    this.cell.init(item);
    move(key, this)
      .delay(delay)
      .to(turn, { rotation: Math.PI / 2, y: key.y + 90 }, 'quadIn')
      .to(0.1, { alpha: 0 })
      .call(() => this.flash.play())
      .start();
    move(chest, this)
      .delay(delay + turn)
      .to(0.08, { scale: { x: SIZE * 1.12, y: SIZE * 0.86 } }, 'quadOut')
      .to(0.24, { scale: SIZE }, 'backOut')
      .start();
    if (!motion.isReduced)
      move(joke, this)
        .delay(delay + turn + 0.08)
        .to(0.02, { alpha: 1 })
        .to(0.42, { y: joke.y - 170, rotation: 0.5 }, 'quadOut')
        .delay(0.3)
        .to(0.5, { y: joke.y + 420, rotation: 2.4, alpha: 0 }, 'quadIn')
        .start();
    goods.scale.set(0.6);
    move(goods, this)
      .delay(delay + turn + 1.1)
      .call(() => {
        this.goods.visible = true;
      })
      .together(move(goods).to(0.14, { alpha: 1 }), move(goods).to(0.24, { scale: 1 }, 'backOut'))
      .start();
  }
}
