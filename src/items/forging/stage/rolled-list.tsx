import { make } from '../../../engine/make';
import { move, stopMotions } from '../../../engine/motion';
import type { Node } from '../../../engine/node';
import { motion } from '../../../ui/kit/appear';
import { Box, Column, Row } from '../../../ui/kit/box';
import { SkinPicture } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { type Rolled, RolledLine } from './rolled-line';
import { ARROW } from './round-mark';

const { good, bad, muted } = textColor.vellum;

/** How far away a line begins, and the seconds until the next one comes. */
const FROM = -24;
const NEXT = 0.04;

/** A list of rolled attributes with its score. */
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
  /** Without it lines can't be locked. It refuses with false. */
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

  /** On which side the other list stands, with the round arrow between them. */
  set beside(side: 'left' | 'right') {
    this.head.style = side === 'left' ? { paddingLeft: ARROW / 2 } : { paddingRight: ARROW / 2 };
  }

  /** Stands where no lines are. */
  set hint(hint: string) {
    this.txtHint.text = hint;
  }

  /** What else belongs to the lines. */
  set foot(foot: string) {
    this.txtFoot.visible = !!foot;
    this.txtFoot.text = foot;
  }

  /** Stands before the score. */
  set scoreName(name: string) {
    this.txtScoreName.text = name;
  }

  /** `way` compares it with the other list's. */
  showScore(score?: number, way = 0): void {
    this.txtScoreName.visible = score !== undefined;
    this.txtScore.text = score?.toLocaleString('en') ?? '';
    this.txtScore.color = way > 0 ? good : way < 0 ? bad : muted;
    this.up.visible = way > 0;
    this.down.visible = way < 0;
  }

  set rolled(rolled: readonly Rolled[]) {
    for (const [i, one] of rolled.entries()) {
      this.lines[i] ??= this.add(i);
      this.lines[i].rolled = one;
    }
    for (const [i, line] of this.lines.entries()) line.visible = i < rolled.length;
    this.txtHint.visible = !rolled.length;
  }

  /** The lines come in one after the other. */
  reveal(): void {
    for (const [i, { node }] of this.lines.entries()) {
      stopMotions(node);
      Object.assign(node, { alpha: 0, x: motion.isReduced ? 0 : FROM });
      move(node)
        .delay(i * NEXT)
        .to(0.16, { alpha: 1, x: 0 }, 'cubicOut')
        .start();
    }
  }

  private add(index: number): RolledLine {
    const line = new RolledLine();
    line.lock.name = `lock${index}`;
    line.lock.visible = !!this.onLock;
    line.lock.onBeforeChange = (isLocked) => !!this.onLock?.(index, isLocked);
    this.body.children = line;
    return line;
  }
}
