import { make } from '../../../engine/make';
import { animate, stopMotions } from '../../../engine/motion';
import type { Node } from '../../../engine/node';
import { motion } from '../../../ui/kit/appear';
import { Box, Column, Row } from '../../../ui/kit/box';
import { SkinPicture } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { type RolledAttribute, RolledLine } from './rolled-line';
import { ARROW_SIZE } from './round-mark';

const { good, bad, muted } = textColor.vellum;

/** Offset in pixels from which a row slides in. */
const SLIDE_START_X = -24;
/** Seconds between the starts of two rows. */
const ROW_DELAY_SECONDS = 0.04;

/** List of rolled attributes with their score. */
export class RolledList extends Column {
  private readonly txtTitle = make(Label, { look: 'heading' });
  private readonly txtScoreName = make(Label, {
    look: 'small',
    color: muted,
    align: 'right',
    wrap: true,
    visible: false,
  });
  private readonly txtScore = make(Label, { look: 'heavy', color: muted });
  private readonly up = make(SkinPicture, { skin: 'up', tint: good, visible: false });
  private readonly down = make(SkinPicture, { skin: 'down', tint: bad, visible: false });
  private readonly head = make(Row, {
    justify: 'space-between',
    gap: 10,
    style: { height: 56 },
    children: [
      this.txtTitle,
      <Row gap={6} style={{ flexShrink: 1 }}>
        {[this.txtScoreName, this.up, this.down, this.txtScore]}
      </Row>,
    ],
  });
  private readonly txtHint = make(Label, {
    color: muted,
    align: 'center',
    wrap: true,
    style: { marginVertical: 'auto' },
  });
  private readonly body = new Column();
  private readonly txtFoot = make(Label, {
    look: 'caption',
    color: muted,
    fit: true,
    visible: false,
    style: { marginVertical: 8 },
  });
  private readonly lines: RolledLine[] = [];
  /**
   * Called when the player taps a padlock. Returns false to keep the padlock as it is. Without this callback there are
   * no padlocks.
   */
  onLock?: (index: number, isLocked: boolean) => boolean;

  constructor(node?: Node) {
    super(node);
    this.skin = 'sunk';
    this.grow = 1;
    this.style = { paddingHorizontal: 16, paddingBottom: 8 };
    this.append([
      this.head,
      <Box style={{ height: 2, marginHorizontal: -6, marginBottom: 4 }} skin="rule" />,
      this.txtHint,
      this.body,
      this.txtFoot,
    ]);
  }

  set title(title: string) {
    this.txtTitle.text = title;
  }

  /** Side on which the other list stands. The round arrow between the lists needs space there. */
  set otherListSide(side: 'left' | 'right') {
    this.head.style = side === 'left' ? { paddingLeft: ARROW_SIZE / 2 } : { paddingRight: ARROW_SIZE / 2 };
  }

  /** Text shown while there are no attributes. */
  set hint(hint: string) {
    this.txtHint.text = hint;
  }

  /** Text below the attributes. */
  set footText(text: string) {
    this.txtFoot.visible = !!text;
    this.txtFoot.text = text;
  }

  /** Text before the score. */
  set scoreName(name: string) {
    this.txtScoreName.text = name;
  }

  /** Shows the score. `way`: 1 if it is higher than the score of the other list, −1 if it is lower. */
  showScore(score?: number, way = 0): void {
    this.txtScoreName.visible = score !== undefined;
    this.txtScore.text = score?.toLocaleString('en') ?? '';
    this.txtScore.color = way > 0 ? good : way < 0 ? bad : muted;
    this.up.visible = way > 0;
    this.down.visible = way < 0;
  }

  set rolled(rolled: readonly RolledAttribute[]) {
    for (const [i, one] of rolled.entries()) {
      this.lines[i] ??= this.addLine(i);
      this.lines[i].rolled = one;
    }
    for (const [i, line] of this.lines.entries()) line.visible = i < rolled.length;
    this.txtHint.visible = !rolled.length;
  }

  /** Plays the animation in which the rows slide in one after the other. */
  slideInRows(): void {
    for (const [i, { node }] of this.lines.entries()) {
      stopMotions(node);
      Object.assign(node, { alpha: 0, x: motion.isReduced ? 0 : SLIDE_START_X });
      animate(node)
        .delay(i * ROW_DELAY_SECONDS)
        .to(0.16, { alpha: 1, x: 0 }, 'cubicOut')
        .start();
    }
  }

  private addLine(index: number): RolledLine {
    const line = new RolledLine();
    line.lock.name = `lock${index}`;
    line.lock.visible = !!this.onLock;
    line.lock.onBeforeChange = (isLocked) => !!this.onLock?.(index, isLocked);
    this.body.children = line;
    return line;
  }
}
