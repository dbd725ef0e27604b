import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { ProgressBar } from '../../ui/kit/bar';
import { Row } from '../../ui/kit/box';
import { Flash } from '../../ui/kit/burst';
import { setSkin } from '../../ui/kit/skin';
import { DataItemComponent } from '../../ui/widgets/data-item-layout';
import { ICON_SIZES, StepMark } from './step-mark';
import { CLASS_STEP, GRADE_STEP, ROW_LINE_LENGTH, rowProgress, stepStateOf, type TrainingStep } from './training';
import type { ClassRow, GradeRow } from './training-tables';
import type { XunlianDlg } from './xunlian-dlg';

interface SharedData {
  XunlianDlg: XunlianDlg;
  cfg2: readonly ClassRow[];
}

const GRADES_PER_ROW = 5;
const CLASS_ICON_SIZE = ICON_SIZES[CLASS_STEP];
/** Distance from the top of a row to the middle of its icons. */
const ICONS_MIDDLE = 64;
/** Height of the line that joins the icons. */
const LINE_HEIGHT = 20;

/** Icon at the height of the line that joins the icons. */
function makeMark(type: TrainingStep['type']): StepMark {
  const mark = new StepMark(type);
  mark.style = { marginTop: ICONS_MIDDLE - ICON_SIZES[type] / 2 };
  return mark;
}

/** Part of the line between icons. `grow`: its length, in distances between two grades. */
const makeLinePart = (name: string, grow: number) =>
  make(ProgressBar, { name, style: { flexGrow: grow, flexBasis: 0, height: LINE_HEIGHT } });

/** Row with five grades that lead to a class. The line between them fills up as they are activated. */
export class XunlianItem extends DataItemComponent<readonly GradeRow[], SharedData> {
  private readonly firstLine = makeLinePart('firstLine', 1);
  private readonly barUITran = makeLinePart('barUITran', GRADES_PER_ROW - 2);
  private readonly lastLine = makeLinePart('lastLine', 1.2);
  private readonly middleNode = Array.from({ length: GRADES_PER_ROW }, () => makeMark(GRADE_STEP));
  private readonly rightItemNode = makeMark(CLASS_STEP);
  private readonly flash = make(Flash, {
    style: {
      position: 'absolute',
      right: 12,
      top: ICONS_MIDDLE - CLASS_ICON_SIZE / 2,
      width: CLASS_ICON_SIZE,
      height: CLASS_ICON_SIZE,
    },
  });
  private shown?: readonly GradeRow[];

  constructor(node?: Node) {
    super(node);
    setSkin(this, 'row');
    this.style = {
      height: 176,
      alignItems: 'flex-start',
      justifyContent: 'space-between',
      paddingLeft: 16,
      paddingRight: 12,
    };
  }

  view = () => [
    this.flash,
    <Row style={{ position: 'absolute', left: 57, right: 66, top: ICONS_MIDDLE - LINE_HEIGHT / 2 }}>
      {[this.firstLine, this.barUITran, this.lastLine]}
    </Row>,
    this.middleNode,
    this.rightItemNode,
  ];

  override setData(grades: readonly GradeRow[], shared?: SharedData): void {
    for (const [i, mark] of this.middleNode.entries()) {
      const data = grades[i];
      mark.visible = !!data;
      if (data) mark.show({ type: GRADE_STEP, data });
    }
    const number = grades.findLast(({ showDengjiId }) => showDengjiId)?.showDengjiId;
    const data = number ? shared?.cfg2[number - 1] : undefined;
    const rank = data && ({ type: CLASS_STEP, data } as const);
    this.rightItemNode.visible = !!rank;
    if (rank) this.rightItemNode.show(rank);
    this.showProgress(grades, !!rank && stepStateOf(rank) === 'done');
    this.shown = grades;
  }

  /** Fills the line. The change is animated, unless the row has changed to other grades. */
  private showProgress(grades: readonly GradeRow[], isAtEnd: boolean): void {
    const { lines, height } = rowProgress(grades);
    const parts = [Number(lines[0]), height / ROW_LINE_LENGTH, Number(isAtEnd || lines.at(-1))];
    for (const [i, bar] of [this.firstLine, this.barUITran, this.lastLine].entries()) {
      const part = parts[i] ?? 0;
      if (grades !== this.shown) bar.part = part;
      else if (bar.part !== part) bar.runTo(part);
    }
  }

  /** Plays the animation of a step that was just activated. Returns the icon of the step if it is in this row. */
  celebrateStep({ type, data }: TrainingStep): StepMark | undefined {
    const mark = [...this.middleNode, this.rightItemNode].find(({ step }) => step?.data === data);
    mark?.swellIcon();
    if (mark && type === CLASS_STEP) this.flash.play();
    return mark;
  }
}
