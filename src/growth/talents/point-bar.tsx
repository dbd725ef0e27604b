import { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { move, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { Box, Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import type { PageSkill } from './page-skills';
import { type Course, PointStrip } from './point-strip';
import './skins';
import { ROWS } from './talents';
import { SKILL, VocationSkillItem } from './vocation-skill-item';

const WIDTH = 92;
const TRACK = 18;
const PURSE = 92;
const MARK = 44;
/** Seconds in which the filling runs to its new length. */
const RUN = 0.36;

export interface PointsLook {
  spent: number;
  /** That can be spent still. Nobody knows it of others: there the purse tells what they have spent. */
  left?: number;
  /** What opens each row. */
  forRows: readonly number[];
  /** The bar ends there. */
  most: number;
  isUsed: boolean;
  skills: readonly PageSkill[];
}

const at = (y: number, side: number) =>
  ({ position: 'absolute', left: (WIDTH - side) / 2, top: y - side / 2, width: side, height: side }) as const;

/** Beside each row the points that open it, filled as far as they are spent. The purse on top holds those that are left. */
export class PointBar extends Component {
  private readonly edge = new PointStrip(this.node, 'pointEdge', TRACK + 4);
  private readonly track = new PointStrip(this.node, 'pointTrack', TRACK);
  private readonly reach = new PointStrip(this.node, 'pointReach', TRACK - 6);
  private readonly filling = new PointStrip(this.node, 'pointFill', TRACK - 6);
  private readonly missing = make(Label, { look: 'small' });
  private readonly missingTag = (
    <Row style={{ position: 'absolute', left: 0, right: -WIDTH }}>
      <Row skin="price" style={{ height: 30, paddingHorizontal: 10 }}>
        {this.missing}
      </Row>
    </Row>
  );
  private readonly count = make(Label, { name: 'pointsLeft', look: 'damage', color: '#FFFFFF' });
  private readonly about = make(Label, { look: 'bar', color: '#FFFFFF', style: { position: 'absolute', bottom: -6 } });
  private readonly purse = make(Column, { align: 'center', justify: 'center', children: [this.count, this.about] });
  /** Of all rows but the first, which is always open. */
  private readonly marks = Array.from({ length: ROWS - 1 }, (_, i) => new Mark(i + 1));
  private readonly skills: VocationSkillItem[] = [];
  private course: Course = { x: 0, y: 0, down: 0, lengthOf: () => 0, most: 0 };
  private filledTo = 0;

  constructor(node?: Node) {
    super(node);
    this.style = { width: WIDTH };
    this.append([this.missingTag, this.purse, this.marks]);
  }

  get filled(): number {
    return this.filledTo;
  }

  /** Points, as far as the filling reaches now. */
  set filled(points: number) {
    this.filledTo = points;
    this.filling.show(points, this.course);
  }

  /**
   * `pitch`: from one row to the next. `end`: from the top to the part that runs on below them. With `runs` the filling can
   * be seen to run from where it was.
   */
  show(look: PointsLook, pitch: number, end: number, runs: boolean): void {
    const { spent, left, most, isUsed, forRows } = look;
    const lengthOf = (points: number) => pitch * rowsFor(points, forRows);
    this.course = { x: WIDTH / 2, y: pitch / 2, down: end - pitch / 2, lengthOf, most };
    this.edge.show(most, this.course);
    this.track.show(most, this.course);
    this.reach.show(left === undefined ? most : isUsed ? Math.min(spent + left, most) : 0, this.course);
    stopMotions(this);
    this.filled = runs ? this.filled : spent;
    if (runs) move<PointBar>(this, this).to(RUN, { filled: spent }, 'quadOut').start();
    this.showPurse(look);
    this.showMarks(look);
    this.showSkills(look);
  }

  private placeOf(points: number): number {
    return this.course.y + this.course.lengthOf(points);
  }

  private showPurse({ spent, left, isUsed }: PointsLook): void {
    this.purse.style = at(this.placeOf(0), PURSE);
    this.purse.skin = isUsed && left !== 0 ? 'openTab' : 'purseShut';
    this.count.text = `${left ?? spent}`;
    this.about.text = left === undefined ? 'spent' : 'points';
  }

  /** Where a skill stands there is no mark. Below the next one it says what its row lacks: the skill may be there already. */
  private showMarks({ spent, left, isUsed, skills, forRows }: PointsLook): void {
    const hasSkill = (points: number) => skills.some(({ needPoint }) => needPoint === points);
    for (const mark of this.marks) {
      mark.need = forRows[mark.row] ?? 0;
      mark.style = at(this.placeOf(mark.need), MARK);
      mark.visible = !hasSkill(mark.need);
      mark.reached = spent >= mark.need;
    }
    const next = this.marks.find(({ need }) => need > spent);
    this.missingTag.visible = isUsed && left !== undefined && !!next;
    if (!next) return;
    this.missingTag.style = { top: this.placeOf(next.need) + (hasSkill(next.need) ? SKILL / 2 + 10 : MARK / 2 + 6) };
    this.missing.text = `Row ${next.row + 1}: ${next.need - spent} more`;
  }

  private showSkills({ left, isUsed, skills }: PointsLook): void {
    const onlyShow = !isUsed || left === undefined;
    for (const [i, { skill: skillData, ...more }] of skills.entries()) {
      const item = this.skills[i] ?? make(VocationSkillItem, { name: 'pageSkill' });
      if (!this.skills[i]) this.append(item);
      this.skills[i] = item;
      item.style = at(this.placeOf(more.needPoint), SKILL);
      item.init({ skillData, onlyShow, ...more });
    }
    for (const [i, item] of this.skills.entries()) item.visible = i < skills.length;
  }
}

/** How many rows down the bar reaches with so many points. Below the last row a point is as long as just above it. */
function rowsFor(points: number, forRows: readonly number[]): number {
  const next = forRows.findIndex((need) => need > points);
  const to = next < 0 ? forRows.length - 1 : Math.max(next, 1);
  const [from = 0, until = 0] = [forRows[to - 1], forRows[to]];
  return to - 1 + Math.max(points - from, 0) / Math.max(until - from, 1);
}

class Mark extends Box {
  private readonly label = make(Label, { look: 'plate' });
  private points = 0;

  constructor(readonly row: number) {
    super();
    this.style = { alignItems: 'center', justifyContent: 'center' };
    this.append(this.label);
  }

  get need(): number {
    return this.points;
  }

  set need(points: number) {
    this.points = points;
    this.label.text = `${points}`;
  }

  set reached(isReached: boolean) {
    this.skin = isReached ? 'markOn' : 'markOff';
    this.label.color = isReached ? '#FFFEF6' : textColor.vellum.muted;
  }
}
