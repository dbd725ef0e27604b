import { SvrTimeUtils } from '../../../../core/time/svr-time-utils';
import { make } from '../../../../engine/make';
import type { Node } from '../../../../engine/node';
import { Sprite } from '../../../../engine/pictures/sprite';
import { motion } from '../../../../ui/kit/appear';
import { Box } from '../../../../ui/kit/box';
import { SkinSprite } from '../../../../ui/kit/skin-sprite';
import { drawingTexture } from '../../../../ui/kit/textures';
import { uiServices } from '../../../../ui/services';
import type { Pair } from '../../tables';
import { type Course, courseThrough, courseTo, leafAt, lightAt } from './course';
import { DOOR, door, doorway } from './door-art';
import { DOORS, type Ring, ringOf, SIDE } from './rings';

const GAP = 8;
const STEP = DOOR + GAP;
export const WIDTH = SIDE * STEP - GAP;
/** Between a door and what lies behind it. */
const EDGE = 5;
/** Of the light, round a door. */
const OUT = 8;

interface Run {
  course: Course;
  begun: number;
  /** Until it has been told. */
  done?: () => void;
}

/** Thirty-six doors in three rings. What a draw has found is behind them; a light runs round and looks for it. */
export class CardRing extends Box {
  private readonly woods = ([0, 1, 2] satisfies Ring[]).map((ring) => drawingTexture(door(ring), DOOR, DOOR, 16));
  private readonly glow = drawingTexture(doorway, DOOR, DOOR, 16);
  private readonly cards = Array.from({ length: DOORS }, (_, i) => ({
    leaf: new Sprite({ texture: this.woods[ringOf(i)], anchor: 0.5, x: DOOR / 2, y: DOOR / 2 }),
    glow: new Sprite(this.glow),
    cell: uiServices.createItemCell(DOOR - 2 * EDGE),
  }));
  private readonly light = new SkinSprite('selection', DOOR + 2 * OUT, DOOR + 2 * OUT);
  private run?: Run;

  constructor(node?: Node) {
    super(node);
    this.name = 'layout';
    this.style = { flexWrap: 'wrap', gap: GAP, width: WIDTH, alignSelf: 'center' };
    // Nobody looks behind a door by a touch.
    this.node.ignoresTouch = true;
    this.append(
      this.cards.map(({ leaf, glow, cell }) => {
        cell.style = { margin: EDGE };
        const card = make(Box, { style: { width: DOOR, height: DOOR }, children: cell });
        card.node.addChildAt(glow, 0);
        card.node.addChild(leaf);
        return card;
      }),
    );
    this.node.addChild(this.light);
    this.stop();
  }

  /** What lies behind each door. */
  set things(things: readonly (Pair | undefined)[]) {
    for (const [i, { cell }] of this.cards.entries()) {
      const thing = things[i];
      cell.init(thing && { tempId: thing[0], count: Number(thing[1]) });
    }
  }

  /** Something is drawn, and hasn't been told yet. */
  get isAnim(): boolean {
    return !!this.run?.done;
  }

  /** Finds what is behind these doors: a single one is looked for. */
  find(doors: readonly number[], done: () => void): void {
    const isSought = doors.length === 1 && !motion.isReduced;
    this.run = {
      course: isSought ? courseTo(doors[0]!) : courseThrough(doors),
      done,
      begun: SvrTimeUtils.clientTime,
    };
    this.update();
  }

  /** All doors are shut at once, and what was found is told. */
  stop(): void {
    const done = this.run?.done;
    this.run = undefined;
    this.show(courseThrough([]), 0);
    done?.();
  }

  /** Moves by the clock: after a pause everything is where it would be. */
  override update(): void {
    const { run } = this;
    if (!run) return;
    const ms = SvrTimeUtils.clientTime - run.begun;
    this.show(run.course, ms);
    if (ms >= run.course.ends) this.run = undefined;
    if (ms < run.course.told) return;
    const { done } = run;
    run.done = undefined;
    done?.();
  }

  override onDestroy(): void {
    for (const texture of [...this.woods, this.glow]) texture.destroy(true);
  }

  private show(course: Course, ms: number): void {
    for (const [i, { leaf, glow, cell }] of this.cards.entries()) {
      const part = leafAt(course, i, ms);
      leaf.scale.x = part;
      glow.renderable = cell.node.renderable = part < 1;
      // At first there is only light.
      cell.node.alpha = 1 - part;
    }
    const light = lightAt(course, ms);
    this.light.visible = !!light;
    if (!light) return;
    this.light.position.set((light.door % SIDE) * STEP - OUT, Math.floor(light.door / SIDE) * STEP - OUT);
    this.light.alpha = light.alpha;
  }
}
