import { stage } from '../../engine/game';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { screen } from '../../engine/screen';
import { ToggleGroup } from '../../engine/touch/toggle';
import { appear } from '../../ui/kit/appear';
import { Box, Column, fillParent } from '../../ui/kit/box';
import { TabButton } from '../../ui/kit/tabs';
import { ANY_LEVEL } from '../dissolving/filter';

export const gradeText = (grade: number): string => (grade === ANY_LEVEL ? 'All' : `Gear Lv <${grade}`);

const LIST_WIDTH = 214;
/** Space between the button and the list. */
const BUTTON_TO_LIST_GAP = 15;
const LIST_PADDING = 12;
/** Height of a level with the gap below it. */
const LEVEL_ROW_HEIGHT = 56;

/** Style of the area that closes the list on a tap. It is larger than the view around it. */
const CLOSE_AREA_STYLE = { position: 'absolute', left: -200, right: -200, top: -200, bottom: -200 } as const;

/**
 * Small list of level limits for gear, below a button or, where there is no space, above it. A tap beside the list
 * closes it.
 */
export class GradePicker extends Box {
  private readonly gradeTab = new ToggleGroup();
  private readonly selectView = make(Column, { name: 'selectView', skin: 'tooltip', gap: 4 });
  private list: readonly number[] = [];
  private choose?: (grade: number) => void;
  /** Returns the text of a level. Set it before the grades. */
  renderGrade: (grade: number) => string = gradeText;
  onHide?: () => void;

  constructor(node?: Node) {
    super(node);
    this.style = fillParent;
    this.visible = false;
    const close = make(Box, { name: 'selectNode', style: CLOSE_AREA_STYLE });
    Object.assign(close.press, { firm: true, silent: true, onTap: () => this.hideList() });
    this.selectView.style = { position: 'absolute', width: LIST_WIDTH, padding: LIST_PADDING };
    this.gradeTab.repeats = true;
    this.gradeTab.onSelect = (index) => {
      this.hideList();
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

  openBeside(beside: Node, grade: number, choose: (grade: number) => void): void {
    this.choose = choose;
    this.gradeTab.selected = this.list.indexOf(grade);
    this.visible = true;
    const corner = beside.toGlobal({ x: beside.width, y: beside.height });
    const { x, y } = this.node.toLocal(corner);
    const height = this.list.length * LEVEL_ROW_HEIGHT + 2 * LIST_PADDING;
    const isLow = stage.toLocal(corner).y + BUTTON_TO_LIST_GAP + height > screen.height;
    this.selectView.style = {
      left: x - LIST_WIDTH,
      top: isLow ? y - beside.height - BUTTON_TO_LIST_GAP - height : y + BUTTON_TO_LIST_GAP,
    };
    appear(this.node, 'veil');
  }

  hideList(): void {
    this.visible = false;
    this.onHide?.();
  }
}
