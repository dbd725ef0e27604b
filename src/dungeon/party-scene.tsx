import type { Child } from '../engine/component';
import { make } from '../engine/make';
import { animate, stopMotions } from '../engine/motion';
import type { Node } from '../engine/node';
import { motion } from '../ui/kit/appear';
import { Box, Column, fillParent, Row } from '../ui/kit/box';
import { Label } from '../ui/kit/label';
import { Scene } from '../ui/kit/scene';
import { textColor } from '../ui/kit/theme';
import { type PlayerLook, UserModelComp } from '../ui/model/user-model-comp';
import { paintingRenderer } from './places/painting-renderer';

/** A team member in a `PartyScene`. */
export interface PartyFigure {
  look: PlayerLook;
  name: string;
  /** Text below the member's name. */
  title?: string;
  isSelf?: boolean;
  /** Identifies a member across two teams: the figure of a player who is in both isn't replaced. */
  id?: string;
}

/**
 * Distance between two figures, and the largest distance from the middle, so that bows and staffs stay within the
 * frame.
 */
const FIGURE_SPACING = 128;
const MAX_OFFSET = 234;
/** Distance between the front row and the back row, in which every second figure stands. */
const BACK_ROW_DISTANCE = 62;
const FIGURE_SCALE = { near: 1.48, far: 1.32 };
/**
 * Name plates: least and largest width, and height without and with a title. Neighbouring plates lie at different
 * heights, so that there is room for long titles.
 */
const PLATE_SIZE = { width: 122, most: 176, plain: 40, titled: 62 };
const PLATE_MARGIN = 14;
/**
 * Distance from which new figures step forward, the seconds for that, and the seconds in which a whole new team fades
 * in.
 */
const STEP_DISTANCE = 24;
const STEP_SECONDS = 0.22;
const FADE_SECONDS = 0.16;
/** Color of the shadow at a free place. */
const SHADOW_COLOR = '#3A4778';

/** Whether a figure stands in the back row: every second one, counted from the middle. */
const isInBackRow = (aside: number): boolean => Math.floor(Math.abs(aside)) % 2 === 1;

const FIGURE_STYLE = { position: 'absolute', left: '50%', width: 0 } as const;
const PLATE_ROW_STYLE = {
  position: 'absolute',
  left: -PLATE_SIZE.most / 2,
  width: PLATE_SIZE.most,
  top: 0,
  bottom: 0,
  alignItems: 'stretch',
} as const;

/** Figure in the scene with a name plate at its feet. A free place shows a shadow. */
class SceneFigure extends Box {
  hasLoaded = false;
  private readonly figure = new UserModelComp();
  /** Row with the name plate in its middle. The plate is only as wide as its text. */
  private readonly plateRow = make(Row, { justify: 'center', style: PLATE_ROW_STYLE });
  /** Parent of the name plate. Moves with the figure, on a layer above all figures, so that no weapon covers a name. */
  readonly label = make(Box, { style: FIGURE_STYLE, children: this.plateRow });
  private place?: { x: number; y: number };

  constructor(readonly who: PartyFigure | undefined) {
    super();
    this.style = FIGURE_STYLE;
    this.node.addChild(this.figure.node);
    if (!who) this.figure.setColor(SHADOW_COLOR);
    // The look has no mount: mounts aren't shown in the scene.
    const look = who?.look ?? { playerMsg: { race: 1 } };
    this.figure.showPlayer({ ...look, playerMsg: { ...look.playerMsg, mountId: '' } }, () => {
      this.hasLoaded = true;
    });
    if (who) this.plateRow.children = makePlate(who);
  }

  /**
   * Moves the figure to its position, counted from the middle. `height` is that of the name plate, and `low` the
   * distance of the plate from the lower edge.
   */
  moveToPosition(aside: number, height: number, low: number): void {
    const size = isInBackRow(aside) ? FIGURE_SCALE.far : FIGURE_SCALE.near;
    this.figure.node.scale.set(aside > 0 ? -size : size, size);
    const x = Math.max(-MAX_OFFSET, Math.min(aside * FIGURE_SPACING, MAX_OFFSET));
    const place = { x, y: low + (isInBackRow(aside) ? BACK_ROW_DISTANCE : 0) };
    const before = this.place;
    this.place = place;
    this.style = this.label.style = { marginLeft: place.x, bottom: place.y, height };
    if (!before || motion.isReduced) return;
    for (const node of this.figureNodes) {
      stopMotions(node);
      node.alpha = 1;
      node.position.set(before.x - place.x, place.y - before.y);
      animate(node).to(STEP_SECONDS, { x: 0, y: 0 }, 'cubicOut').start();
    }
  }

  fadeIn(steps: boolean): void {
    for (const node of this.figureNodes) {
      node.alpha = 0;
      if (steps && !motion.isReduced) node.y = -STEP_DISTANCE;
      animate(node)
        .to(steps ? STEP_SECONDS : FADE_SECONDS, { alpha: 1, y: 0 }, steps ? 'backOut' : 'linear')
        .start();
    }
  }

  fadeOut(): void {
    for (const part of [this, this.label]) {
      stopMotions(part.node);
      animate(part.node)
        .to(FADE_SECONDS, { alpha: 0 })
        .call(() => part.destroy())
        .start();
    }
  }

  private get figureNodes(): readonly Node[] {
    return [this.node, this.label.node];
  }
}

const makePlate = ({ name, title, isSelf }: PartyFigure) => (
  <Column
    skin="plate"
    align="center"
    justify="center"
    gap={2}
    style={{ minWidth: PLATE_SIZE.width, paddingHorizontal: 6 }}
  >
    <Label look="chip" color={isSelf ? textColor.ink.gold : textColor.ink.text} text={name} fit />
    {title && <Label look="small" color={textColor.ink.gold} text={title} fit />}
  </Column>
);

/** Team in front of the painting of a dungeon, with a name plate for each member. */
export class PartyScene extends Box {
  /** Child that is shown above the painting and the figures. */
  over?: Child;
  /** Distance of the name plates from the lower edge. Larger where something covers that edge. */
  low = PLATE_MARGIN;
  private readonly painting = new Scene();
  private readonly ground = make(Box, { style: fillParent });
  private readonly labels = make(Box, { style: fillParent });
  private figures: readonly SceneFigure[] = [];
  private place = '';

  constructor(node?: Node) {
    super(node);
    this.style = { flexGrow: 1 };
  }

  view = () => [this.painting, this.ground, this.labels, this.over];

  /** Whether all figures have loaded. */
  get isComplete(): boolean {
    return this.figures.every(({ hasLoaded }) => hasLoaded);
  }

  set mapId(mapId: string) {
    if (mapId === this.place) return;
    this.place = mapId;
    this.painting.makeDrawing = paintingRenderer(mapId);
  }

  /** Members from left to right. `undefined`: a free place. */
  set party(party: readonly (PartyFigure | undefined)[]) {
    const before = this.figures;
    const shadows = before.filter(({ who }) => !who);
    const find = ({ id }: PartyFigure) => (id ? before.find(({ who }) => who?.id === id) : undefined);
    this.figures = party.map((one) => (one ? find(one) : shadows.shift()) ?? new SceneFigure(one));
    const gone = before.filter((one) => !this.figures.includes(one));
    const isAnother = before.length > 0 && gone.length === before.length;
    const middle = (party.length - 1) / 2;
    const height = party.some((one) => one?.title) ? PLATE_SIZE.titled : PLATE_SIZE.plain;
    for (const one of gone) one.fadeOut();
    for (const [i, one] of this.figures.entries()) {
      one.moveToPosition(i - middle, height, this.low);
      if (before.includes(one)) continue;
      this.ground.children = one;
      this.labels.children = one.label;
      one.fadeIn(!isAnother);
    }
    // Figures of the front row cover the others.
    for (const [i, { node }] of this.figures.entries())
      if (!isInBackRow(i - middle)) node.siblingIndex = Number.MAX_SAFE_INTEGER;
  }
}
