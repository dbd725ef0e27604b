import { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { Box, Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import type { TalentPageSkill } from './page-skills';
import { type BarCourse, PointStrip } from './point-strip';
import './skins';
import { TALENT_ROW_COUNT } from './talents';
import { PAGE_SKILL_SIZE, VocationSkillItem } from './vocation-skill-item';

const BAR_WIDTH = 92;
const TRACK_WIDTH = 18;
const PURSE_SIZE = 92;
const MARK_SIZE = 44;
/** Seconds in which the bar fills up to its new length. */
const FILL_SECONDS = 0.36;

export interface PointBarState {
  spent: number;
  /** Points that can still be spent. `undefined` for other players: then the circle at the top shows the spent ones. */
  left?: number;
  /** Points that open each row. */
  forRows: readonly number[];
  /** Points at which the bar ends. */
  most: number;
  isUsed: boolean;
  skills: readonly TalentPageSkill[];
}

const squareStyleAt = (y: number, side: number) =>
  ({ position: 'absolute', left: (BAR_WIDTH - side) / 2, top: y - side / 2, width: side, height: side }) as const;

/**
 * Bar beside the rows of a talent page. It shows the points that open each row, and is filled as far as points are
 * spent. The circle at the top (the purse) holds the remaining points.
 */
export class PointBar extends Component {
  private readonly edge = new PointStrip(this.node, 'pointEdge', TRACK_WIDTH + 4);
  private readonly track = new PointStrip(this.node, 'pointTrack', TRACK_WIDTH);
  private readonly reach = new PointStrip(this.node, 'pointReach', TRACK_WIDTH - 6);
  private readonly filling = new PointStrip(this.node, 'pointFill', TRACK_WIDTH - 6);
  private readonly missing = make(Label, { look: 'small' });
  private readonly missingTag = (
    <Row style={{ position: 'absolute', left: 0, right: -BAR_WIDTH }}>
      <Row skin="price" style={{ height: 30, paddingHorizontal: 10 }}>
        {this.missing}
      </Row>
    </Row>
  );
  private readonly count = make(Label, { name: 'pointsLeft', look: 'damage', color: '#FFFFFF' });
  private readonly about = make(Label, { look: 'bar', color: '#FFFFFF', style: { position: 'absolute', bottom: -6 } });
  private readonly purse = make(Column, { align: 'center', justify: 'center', children: [this.count, this.about] });
  /** Marks of all rows but the first, which is always open. */
  private readonly marks = Array.from({ length: TALENT_ROW_COUNT - 1 }, (_, i) => new RowMark(i + 1));
  private readonly skills: VocationSkillItem[] = [];
  private course: BarCourse = { x: 0, y: 0, down: 0, lengthOf: () => 0, most: 0 };
  private filledTo = 0;

  constructor(node?: Node) {
    super(node);
    this.style = { width: BAR_WIDTH };
    this.append([this.missingTag, this.purse, this.marks]);
  }

  get filledPoints(): number {
    return this.filledTo;
  }

  /** Number of points up to which the bar is filled. */
  set filledPoints(points: number) {
    this.filledTo = points;
    this.filling.show(points, this.course);
  }

  /**
   * Shows the points. `pitch`: height of a row. `end`: distance from the top to the part of the bar below the rows.
   * `isAnimated`: the bar fills up to its new length.
   */
  show(look: PointBarState, pitch: number, end: number, isAnimated: boolean): void {
    const { spent, left, most, isUsed, forRows } = look;
    const lengthOf = (points: number) => pitch * rowsReachedBy(points, forRows);
    this.course = { x: BAR_WIDTH / 2, y: pitch / 2, down: end - pitch / 2, lengthOf, most };
    this.edge.show(most, this.course);
    this.track.show(most, this.course);
    this.reach.show(left === undefined ? most : isUsed ? Math.min(spent + left, most) : 0, this.course);
    stopMotions(this);
    this.filledPoints = isAnimated ? this.filledPoints : spent;
    if (isAnimated) animate<PointBar>(this, this).to(FILL_SECONDS, { filledPoints: spent }, 'quadOut').start();
    this.showPurse(look);
    this.showMarks(look);
    this.showSkills(look);
  }

  private yOfPoints(points: number): number {
    return this.course.y + this.course.lengthOf(points);
  }

  private showPurse({ spent, left, isUsed }: PointBarState): void {
    this.purse.style = squareStyleAt(this.yOfPoints(0), PURSE_SIZE);
    this.purse.skin = isUsed && left !== 0 ? 'openTab' : 'purseShut';
    this.count.text = `${left ?? spent}`;
    this.about.text = left === undefined ? 'spent' : 'points';
  }

  /**
   * Skills replace the marks of their rows. Below the next mark a text says how many points its row still needs, even
   * if a skill stands there.
   */
  private showMarks({ spent, left, isUsed, skills, forRows }: PointBarState): void {
    const hasSkill = (points: number) => skills.some(({ needPoint }) => needPoint === points);
    for (const mark of this.marks) {
      mark.neededPoints = forRows[mark.row] ?? 0;
      mark.style = squareStyleAt(this.yOfPoints(mark.neededPoints), MARK_SIZE);
      mark.visible = !hasSkill(mark.neededPoints);
      mark.reached = spent >= mark.neededPoints;
    }
    const next = this.marks.find(({ neededPoints }) => neededPoints > spent);
    this.missingTag.visible = isUsed && left !== undefined && !!next;
    if (!next) return;
    this.missingTag.style = {
      top:
        this.yOfPoints(next.neededPoints) +
        (hasSkill(next.neededPoints) ? PAGE_SKILL_SIZE / 2 + 10 : MARK_SIZE / 2 + 6),
    };
    this.missing.text = `Row ${next.row + 1}: ${next.neededPoints - spent} more`;
  }

  private showSkills({ left, isUsed, skills }: PointBarState): void {
    const onlyShow = !isUsed || left === undefined;
    for (const [i, { skill: skillData, ...more }] of skills.entries()) {
      const item = this.skills[i] ?? make(VocationSkillItem, { name: 'pageSkill' });
      if (!this.skills[i]) this.append(item);
      this.skills[i] = item;
      item.style = squareStyleAt(this.yOfPoints(more.needPoint), PAGE_SKILL_SIZE);
      item.init({ skillData, onlyShow, ...more });
    }
    for (const [i, item] of this.skills.entries()) item.visible = i < skills.length;
  }
}

/**
 * Number of rows that the bar reaches down with these points. Below the last row a point is as long as just above it.
 */
function rowsReachedBy(points: number, forRows: readonly number[]): number {
  const next = forRows.findIndex((need) => need > points);
  const to = next < 0 ? forRows.length - 1 : Math.max(next, 1);
  const [from = 0, until = 0] = [forRows[to - 1], forRows[to]];
  return to - 1 + Math.max(points - from, 0) / Math.max(until - from, 1);
}

class RowMark extends Box {
  private readonly label = make(Label, { look: 'plate' });
  private points = 0;

  constructor(readonly row: number) {
    super();
    this.style = { alignItems: 'center', justifyContent: 'center' };
    this.append(this.label);
  }

  get neededPoints(): number {
    return this.points;
  }

  set neededPoints(points: number) {
    this.points = points;
    this.label.text = `${points}`;
  }

  set reached(isReached: boolean) {
    this.skin = isReached ? 'markOn' : 'markOff';
    this.label.color = isReached ? '#FFFEF6' : textColor.vellum.muted;
  }
}
