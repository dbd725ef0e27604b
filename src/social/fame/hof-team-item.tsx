/*
 * Draws a record that a whole team holds, with the figures side by side in one niche and a
 * portrait for each member on the stone. New data comes through showRecordHolders, which puts the
 * leader first, adds figures and portraits as needed and lays out the figures. A tap on a portrait
 * changes frontIndex and runs the same layout again with a motion. Members, figures, portraits and
 * marks belong together by index.
 */
import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { motion } from '../../ui/kit/appear';
import { Box, Column, Row } from '../../ui/kit/box';
import { Head } from '../../ui/kit/head';
import { SkinPicture } from '../../ui/kit/icon';
import { color } from '../../ui/kit/theme';
import { personOf } from '../../ui/model/person-of';
import type { FameEntry } from './hof-manager';
import { TEAM_NICHE_HEIGHT } from './niche';
import { STONE_HEIGHT } from './niche-art';
import { NicheRow } from './niche-row';
import { type RecordHolder, RecordHolderFigure } from './record-holder';
import { showRecordHolder } from './show-record-holder';

const PORTRAIT_SIZE = 70;
/** Pixels between two figures, and their scales: in front, next to the middle, and further away. */
const FIGURE_SPACING = 104;
const FIGURE_SCALES = { front: 1.4, near: 1.14, far: 1.06 };
const FIGURE_MOVE_SECONDS = 0.2;

/** Number of steps from the middle to a place, alternately to the left and to the right. */
const stepsFromMiddle = (place: number): number => Math.ceil(place / 2) * (place % 2 ? -1 : 1);
/**
 * Both sides get the same size: -1 and 1 give 1.14, while -2 finds no entry at index 2 and falls
 * back to 1.06.
 */
const figureScaleAt = (aside: number): number =>
  [FIGURE_SCALES.front, FIGURE_SCALES.near][Math.abs(aside)] ?? FIGURE_SCALES.far;

/** Members of the team, with the leader first. */
function membersOf({ playerInfo, leaderId }: FameEntry['info']): RecordHolder[] {
  // A copy, as the swap must not reorder the record itself. If the leader is already first or is
  // not found, the order stays as it is.
  const members = [...playerInfo];
  const at = members.findIndex(({ playerMsg }) => playerMsg?.id === leaderId);
  if (at > 0) [members[0], members[at]] = [members[at]!, members[0]!];
  return members;
}

/** Niche with a team. A tap on a portrait brings that member to the front. */
export class HofTeamItem extends NicheRow {
  private readonly heroes: RecordHolderFigure[] = [];
  private readonly heads: Head[] = [];
  private readonly marks: SkinPicture[] = [];
  private readonly portraits = make(Row, { gap: 9 });
  private readonly btnRole = make(Box, {
    name: 'btn_role',
    style: { position: 'absolute', left: '50%', marginLeft: -60, width: 120, top: 14, bottom: STONE_HEIGHT },
    onTap: () => this.showFrontPlayer(),
  });
  private members: RecordHolder[] = [];
  private frontIndex = 0;

  constructor(node?: Node) {
    super(node);
    this.style = { height: TEAM_NICHE_HEIGHT };
    this.niche.stone.children = (
      <Row gap={12}>
        <Column grow={1}>
          {[this.txtDeed, this.txtName, this.txtTime, this.btnClaim].map((part) => (
            <Row>{part}</Row>
          ))}
        </Column>
        {this.portraits}
      </Row>
    );
    this.niche.over = [this.btnRole, this.prize];
  }

  view = () => this.niche;

  protected override showRecordHolders(fame: FameEntry, isNew: boolean): void {
    this.btnRole.visible = fame.info.playerInfo.length > 0;
    // Compares the player objects themselves, before members is replaced. A claim keeps these
    // objects, so the chosen member stays in front; other objects bring the leader back.
    const isSame = this.members.length > 0 && fame.info.playerInfo.every((one) => this.members.includes(one));
    this.members = membersOf(fame.info);
    // Figures and portraits are added but not removed. For a smaller team the spare portraits are
    // hidden below, and the spare figures by show without a player.
    while (this.heads.length < this.members.length) this.addMember(this.heads.length);
    for (const [i, head] of this.heads.entries()) {
      const { playerMsg } = this.members[i] ?? {};
      head.node.parentNode!.visible = !!playerMsg;
      if (playerMsg) head.show(personOf(playerMsg));
    }
    if (!isSame) this.frontIndex = 0;
    this.arrangeFigures();
    // Has to follow arrangeFigures, as stepUp takes the y it finds as the place to end at.
    if (isNew) for (const hero of this.heroes) hero.stepUp();
  }

  private showFrontPlayer(): void {
    const fame = this.dataSource!;
    // The leader's swap can make frontIndex differ from the position in playerInfo, so that
    // position is looked up by the object.
    showRecordHolder(fame, fame.info.playerInfo.indexOf(this.members[this.frontIndex]!));
  }

  private addMember(index: number): void {
    const head = make(Head, { size: PORTRAIT_SIZE });
    const mark = make(SkinPicture, {
      skin: 'lozenge',
      tint: color.gold5,
      style: { position: 'absolute', left: PORTRAIT_SIZE / 2 - 6, bottom: -15 },
    });
    const hero = new RecordHolderFigure();
    this.heads.push(head);
    this.marks.push(mark);
    this.heroes.push(hero);
    this.niche.place.node.addChild(hero.node);
    this.portraits.children = make(Box, {
      name: `head${index + 1}`,
      onTap: () => this.bringToFront(index),
      children: [head, mark],
    });
  }

  private bringToFront(index: number): void {
    if (index === this.frontIndex) return;
    this.frontIndex = index;
    this.arrangeFigures(motion.isReduced ? 0 : FIGURE_MOVE_SECONDS);
  }

  /** Places the front member in the middle, above the others, who face him. */
  private arrangeFigures(seconds = 0): void {
    this.showPlayerName(this.members[this.frontIndex]);
    // The sort is stable, so the others keep their order. With five figures and frontIndex 2 the
    // order is 2, 0, 1, 3, 4, at x 0, -104, 104, -208 and 208.
    const order = [...this.heroes.keys()].toSorted(
      (a, b) => Number(b === this.frontIndex) - Number(a === this.frontIndex),
    );
    for (const [place, index] of order.entries()) {
      const { node } = this.heroes[index]!;
      const aside = stepsFromMiddle(place);
      const size = figureScaleAt(aside);
      // Read before show, which resets the scale. The y scale serves as the old size because the x
      // scale is negative for a mirrored figure.
      const [x, y] = [node.x, node.scale.y];
      this.heroes[index]!.show(this.members[index], size);
      this.marks[index]!.visible = !place;
      stopMotions(node);
      // Ends the step onto the stone, if the figure is still moving.
      node.alpha = 1;
      node.scale.set(aside > 0 ? -size : size, size);
      node.position.set(aside * FIGURE_SPACING, place ? -8 : 0);
      node.siblingIndex = this.heroes.length - place;
      if (!seconds) continue;
      // The figure already stands at its goal and is put back to its old x and size to move from
      // there. The sign comes from the goal, so it turns at once instead of passing through zero
      // width.
      const goal = { x: node.x, scale: { x: node.scale.x, y: size } };
      node.x = x;
      node.scale.set(Math.sign(goal.scale.x) * y, y);
      animate(node, this).to(seconds, goal, 'cubicOut').start();
    }
  }
}
