import { stage } from '../../engine/game';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { screen } from '../../engine/screen';
import { ToggleGroup } from '../../engine/touch/toggle';
import { appear } from '../../ui/kit/appear';
import { Box, Column, whole } from '../../ui/kit/box';
import { TabButton } from '../../ui/kit/tabs';
import { ANY_LEVEL } from '../dissolving/filter';

export const gradeText = (grade: number): string => (grade === ANY_LEVEL ? 'All' : `Gear Lv <${grade}`);

const WIDTH = 214;
/** Between the button and the list. */
const GAP = 15;
const PADDING = 12;
/** A level with the gap below it. */
const LINE = 56;

/** Also round the view in which it lies. */
const BEYOND = { position: 'absolute', left: -200, right: -200, top: -200, bottom: -200 } as const;

/**
 * A small list below a button, or above it where there is no room: up to which level gear goes. A touch beside it
 * changes nothing.
 */
export class GradePicker extends Box {
  private readonly gradeTab = new ToggleGroup();
  private readonly selectView = make(Column, { name: 'selectView', skin: 'tooltip', gap: 4 });
  private list: readonly number[] = [];
  private choose?: (grade: number) => void;
  /** What stands for a level. Set it before the grades. */
  renderGrade: (grade: number) => string = gradeText;
  onHide?: () => void;

  constructor(node?: Node) {
    super(node);
    this.style = whole;
    this.visible = false;
    const close = make(Box, { name: 'selectNode', style: BEYOND });
    Object.assign(close.press, { firm: true, silent: true, onTap: () => this.hide() });
    this.selectView.style = { position: 'absolute', width: WIDTH, padding: PADDING };
    this.gradeTab.repeats = true;
    this.gradeTab.onSelect = (index) => {
      this.hide();
      this.choose?.(this.list[index]!);
    };
    this.append([close, this.selectView]);
  }

  set grades(grades: readonly number[]) {
    this.list = grades;
    for (const grade of grades) {
      const button = make(TabButton, { name: `grade_${grade}`, look: 'ink', text: this.renderGrade(grade) });
      button.style = { flexGrow: 0, flexBasis: 'auto' };
      this.gradeTab.add(button);
      this.selectView.children = button;
    }
  }

  ask(beside: Node, grade: number, choose: (grade: number) => void): void {
    this.choose = choose;
    this.gradeTab.selected = this.list.indexOf(grade);
    this.visible = true;
    const corner = beside.toGlobal({ x: beside.width, y: beside.height });
    const { x, y } = this.node.toLocal(corner);
    const height = this.list.length * LINE + 2 * PADDING;
    const isLow = stage.toLocal(corner).y + GAP + height > screen.height;
    this.selectView.style = { left: x - WIDTH, top: isLow ? y - beside.height - GAP - height : y + GAP };
    appear(this.node, 'veil');
  }

  hide(): void {
    this.visible = false;
    this.onHide?.();
  }
}
