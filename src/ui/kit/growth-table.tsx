import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { Box, Column, Row } from './box';
import { SkinPicture } from './icon';
import { Label } from './label';
import { type TypeName, textColor } from './theme';

const { good, muted, text } = textColor.vellum;

/** Attribute now and after the next step. `next` is undefined at the highest step. */
export interface Growth {
  name: string;
  now: string;
  next?: string;
  /** Percentage that the next value amounts to, if the number alone doesn't tell: "0.83%". */
  share?: string;
  gain?: string;
  /** Affixes and special attributes have a colour of their own. */
  kind?: 'affix' | 'special';
}

const columnWidths = { now: 118, next: 118, gain: 84 } as const;
/** Seconds from the animation of one line to that of the next. */
const LINE_DELAY_SECONDS = 0.05;
/** Seconds for which a value that has grown stays green. */
const GREEN_SECONDS = 1;

/** Line for one attribute. If only its numbers change, only their labels are drawn again. */
class GrowthLine extends Row {
  private readonly txtName = make(Label, { fit: true, style: { flexGrow: 1, flexBasis: 0 } });
  private readonly txtNow = make(Label, {
    look: 'heavy',
    fit: true,
    align: 'right',
    style: { width: columnWidths.now },
  });
  private readonly becomes = make(SkinPicture, { skin: 'becomes', tint: muted });
  private readonly txtNext = make(Label, { look: 'heavy', fit: true, color: good, style: { flexShrink: 1 } });
  private readonly txtShare = make(Label, { look: 'small', color: muted, visible: false });
  private readonly up = make(SkinPicture, { skin: 'up', tint: good });
  private readonly txtGain = make(Label, { look: 'heavy', color: good });

  constructor(node?: Node) {
    super(node);
    this.gap = 10;
    this.style = { height: 50 };
    this.append([
      this.txtName,
      this.txtNow,
      this.becomes,
      <Row gap={6} style={{ width: columnWidths.next }}>
        {[this.txtNext, this.txtShare]}
      </Row>,
      <Row gap={6} justify="flex-end" style={{ width: columnWidths.gain }}>
        {[this.up, this.txtGain]}
      </Row>,
    ]);
  }

  set look(look: TypeName) {
    for (const label of [this.txtName, this.txtNow, this.txtNext]) label.look = look;
  }

  set growth({ name, now, next, share, gain }: Growth) {
    this.txtName.text = name;
    this.txtNow.text = now;
    this.txtNext.text = next ?? '';
    this.txtShare.text = share ?? '';
    this.txtShare.visible = !!share;
    this.txtGain.text = gain ?? '';
    this.becomes.visible = next !== undefined;
    this.up.visible = !!gain;
  }

  /** Highlights the current value, as the step has just been taken. */
  highlight(delay: number): void {
    const { node } = this.txtNow;
    stopMotions(node);
    node.scale.set(1);
    this.txtNow.color = good;
    animate(node)
      .delay(delay)
      .to(0.08, { scale: 1.16 }, 'quadOut')
      .to(0.2, { scale: 1 }, 'backOut')
      .delay(GREEN_SECONDS)
      .call(() => {
        this.txtNow.color = text;
      })
      .start();
  }
}

/** Table of attributes before and after a step. */
export class GrowthTable extends Column {
  private readonly head = make(GrowthLine, { look: 'heading' });
  private readonly lines: GrowthLine[] = [];

  constructor(node?: Node) {
    super(node);
    this.skin = 'sunk';
    this.style = { paddingHorizontal: 20, paddingVertical: 10 };
    this.append([this.head, <Box skin="rule" style={{ height: 2, marginHorizontal: -8, marginBottom: 4 }} />]);
  }

  /** Component that replaces the default head of the table. */
  set top(top: Component) {
    this.head.visible = false;
    this.append(top);
    top.node.siblingIndex = 0;
  }

  /** Titles of the two columns, such as "Tier 3" and "Tier 4". */
  set heads(heads: Growth) {
    this.head.growth = heads;
  }

  set growths(growths: readonly Growth[]) {
    for (const [i, growth] of growths.entries()) {
      this.lines[i] ??= this.addLine();
      this.lines[i].growth = growth;
    }
    for (const [i, line] of this.lines.entries()) line.visible = i < growths.length;
  }

  highlightGains(): void {
    for (const [i, line] of this.lines.entries()) line.highlight(i * LINE_DELAY_SECONDS);
  }

  private addLine(): GrowthLine {
    const line = new GrowthLine();
    this.append(line);
    return line;
  }
}
