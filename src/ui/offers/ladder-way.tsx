/*
 * Shows a caption, an optional hint about claiming, and a bar towards the next level. The
 * constructor builds the layout once; `counts` and `show` then update separate parts, so they can
 * be called in either order.
 */
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { ProgressBar } from '../kit/bar';
import { Column, Row } from '../kit/box';
import { Label } from '../kit/label';
import { textColor } from '../kit/theme';
import { nextRequirement, type RungRow } from './rungs';

/** Says what leads to higher levels of a pass or fund, and shows the progress to the next one. */
export class LadderWay extends Column {
  private readonly label = make(Label, { look: 'caption', color: textColor.vellum.muted });
  private readonly hint = make(Label, {
    look: 'caption',
    color: textColor.vellum.good,
    text: 'Tap rewards to claim them',
    visible: false,
  });
  private readonly bar = make(ProgressBar, { kind: 'progress', grow: 1, text: '' });

  constructor(node?: Node) {
    super(node);
    this.gap = 6;
    this.append([
      <Row justify="space-between">{[this.label, this.hint]}</Row>,
      <Row style={{ height: 40 }}>{this.bar}</Row>,
    ]);
  }

  set counts(words: string) {
    this.label.text = words;
  }

  show(rows: readonly RungRow[], count: number, canClaim = false): void {
    this.hint.visible = canClaim;
    const next = nextRequirement(rows, count);
    // With 30 points and a next requirement of 120, the bar is a quarter full. Without a next
    // requirement it is full and shows the bare count, which also avoids dividing by zero.
    this.bar.part = next ? count / next : 1;
    this.bar.text = next ? `${count} / ${next}` : `${count}`;
  }
}
