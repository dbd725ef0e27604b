import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { ProgressBar } from '../../ui/kit/bar';
import { fillParent, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { VocationSign } from '../../ui/kit/vocation-sign';
import { jobColorList } from './job-colors';

interface BarOwner {
  name: string;
  vocation: number;
}

/** Bar with the class and name of a player or partner. Its length shows how much damage or healing he has done. */
export class FigureBar extends Row {
  private readonly sign = new VocationSign();
  private readonly bar = make(ProgressBar, { kind: 'health', text: '', style: fillParent });
  private readonly txtName = make(Label, { look: 'bar', fit: true });
  private readonly txtSum = make(Label, { look: 'bar', color: textColor.ink.text });

  constructor(node?: Node) {
    super(node);
    this.style = { height: 28, gap: 6, flexGrow: 1, flexBasis: 0 };
  }

  view = () => [
    this.sign,
    <Row justify="space-between" gap={8} grow={1} style={{ height: 28, paddingHorizontal: 10 }}>
      {[this.bar, this.txtName, this.txtSum]}
    </Row>,
  ];

  /** `part`: share of the longest bar, from 0 to 1. */
  show({ name, vocation }: BarOwner, part: number, sum: string, kind: 'health' | 'progress' = 'health'): void {
    this.sign.vocation = vocation;
    this.txtName.text = name;
    this.txtName.color = jobColorList[vocation] ?? jobColorList[0]!;
    this.txtSum.text = sum;
    this.bar.kind = kind;
    if (part !== this.bar.part) this.bar.runTo(part);
  }
}

/** Formats a share as a percentage with one decimal. If the total is 0, so is the share. */
export const formatShare = (part: number, all: number): string => `${((all ? part / all : 0) * 100).toFixed(1)}%`;
