import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { ProgressBar } from '../../ui/kit/bar';
import { Row } from '../../ui/kit/box';
import { Flash } from '../../ui/kit/burst';
import { wear } from '../../ui/kit/skin';
import { DataItemComponent } from '../../ui/widgets/data-item-layout';
import { SIZES, StepMark } from './step-mark';
import { CLASS, GRADE, type Step, stateOf, WAY, wayOf } from './training';
import type { ClassRow, GradeRow } from './training-tables';
import type { XunlianDlg } from './xunlian-dlg';

interface Shared {
  XunlianDlg: XunlianDlg;
  cfg2: readonly ClassRow[];
}

const FIVE = 5;
const RANK = SIZES[CLASS];
/** From the top of a row to the middle of its marks, and the height of the way that joins them. */
const MIDDLE = 66;
const HIGH = 20;

/** A part of the way between two marks, so many times as long as the distance of two grades. */
const way = (name: string, grow: number) =>
  make(ProgressBar, { name, style: { flexGrow: grow, flexBasis: 0, height: HIGH } });

/** Five grades on their way to a class; the way fills as they are activated. */
export class XunlianItem extends DataItemComponent<readonly GradeRow[], Shared> {
  private readonly firstLine = way('firstLine', 1);
  private readonly barUITran = way('barUITran', FIVE - 2);
  private readonly lastLine = way('lastLine', 1.2);
  private readonly middleNode = Array.from({ length: FIVE }, () => new StepMark(GRADE));
  private readonly rightItemNode = new StepMark(CLASS);
  private readonly flash = make(Flash, {
    style: { position: 'absolute', right: 12, top: MIDDLE - RANK / 2, width: RANK, height: RANK },
  });
  private shown?: readonly GradeRow[];

  constructor(node?: Node) {
    super(node);
    wear(this, 'row');
    this.style = {
      height: 166,
      alignItems: 'center',
      justifyContent: 'space-between',
      paddingLeft: 16,
      paddingRight: 12,
    };
  }

  view = () => [
    this.flash,
    <Row style={{ position: 'absolute', left: 57, right: 66, top: MIDDLE - HIGH / 2 }}>
      {[this.firstLine, this.barUITran, this.lastLine]}
    </Row>,
    this.middleNode,
    this.rightItemNode,
  ];

  override setData(grades: readonly GradeRow[], shared?: Shared): void {
    for (const [i, mark] of this.middleNode.entries()) {
      const data = grades[i];
      mark.visible = !!data;
      if (data) mark.show({ type: GRADE, data });
    }
    const number = grades.findLast(({ showDengjiId }) => showDengjiId)?.showDengjiId;
    const data = number ? shared?.cfg2[number - 1] : undefined;
    const rank = data && ({ type: CLASS, data } as const);
    this.rightItemNode.visible = !!rank;
    if (rank) this.rightItemNode.show(rank);
    this.showWay(grades, !!rank && stateOf(rank) === 'done');
    this.shown = grades;
  }

  /** It runs on when he has taken a step; another row is just as far as it is. */
  private showWay(grades: readonly GradeRow[], isAtEnd: boolean): void {
    const { lines, height } = wayOf(grades);
    const parts = [Number(lines[0]), height / WAY, Number(isAtEnd || lines.at(-1))];
    for (const [i, bar] of [this.firstLine, this.barUITran, this.lastLine].entries()) {
      const part = parts[i] ?? 0;
      if (grades !== this.shown) bar.part = part;
      else if (bar.part !== part) bar.runTo(part);
    }
  }

  /** He has just reached it. Its mark comes back, if it stands in this row. */
  celebrate({ type, data }: Step): StepMark | undefined {
    const mark = [...this.middleNode, this.rightItemNode].find(({ step }) => step?.data === data);
    mark?.swell();
    if (mark && type === CLASS) this.flash.play();
    return mark;
  }
}
