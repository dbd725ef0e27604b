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
import { DOOR_SIZE, door, doorway } from './door-art';
import {
  doorLeafWidthAt,
  type LightTimetable,
  lightPositionAt,
  timetableThroughDoors,
  timetableToDoor,
} from './light-timetable';
import { DOOR_COUNT, DOORS_PER_SIDE, type Ring, ringOf } from './rings';

const DOOR_GAP = 8;
const DOOR_SPACING = DOOR_SIZE + DOOR_GAP;
export const RING_WIDTH = DOORS_PER_SIDE * DOOR_SPACING - DOOR_GAP;
/** Distance from the edge of a door to the item behind it. */
const DOOR_PADDING = 5;
/** Width of the light around a door. */
const LIGHT_MARGIN = 8;

interface DrawAnimation {
  course: LightTimetable;
  begun: number;
  /** Called when the result can be shown. `undefined` afterwards. */
  done?: () => void;
}

/** Thirty-six doors in three rings, each with a reward behind it. A light runs round, and finds the door of a draw. */
export class CardRing extends Box {
  private readonly doorTextures = ([0, 1, 2] satisfies Ring[]).map((ring) =>
    drawingTexture(door(ring), DOOR_SIZE, DOOR_SIZE, 16),
  );
  private readonly glow = drawingTexture(doorway, DOOR_SIZE, DOOR_SIZE, 16);
  private readonly cards = Array.from({ length: DOOR_COUNT }, (_, i) => ({
    leaf: new Sprite({ texture: this.doorTextures[ringOf(i)], anchor: 0.5, x: DOOR_SIZE / 2, y: DOOR_SIZE / 2 }),
    glow: new Sprite(this.glow),
    cell: uiServices.createItemCell(DOOR_SIZE - 2 * DOOR_PADDING),
  }));
  private readonly light = new SkinSprite('selection', DOOR_SIZE + 2 * LIGHT_MARGIN, DOOR_SIZE + 2 * LIGHT_MARGIN);
  private run?: DrawAnimation;

  constructor(node?: Node) {
    super(node);
    this.name = 'layout';
    this.style = { flexWrap: 'wrap', gap: DOOR_GAP, width: RING_WIDTH, alignSelf: 'center' };
    // Doors don't react to taps.
    this.node.ignoresTouch = true;
    this.append(
      this.cards.map(({ leaf, glow, cell }) => {
        cell.style = { margin: DOOR_PADDING };
        const card = make(Box, { style: { width: DOOR_SIZE, height: DOOR_SIZE }, children: cell });
        card.node.addChildAt(glow, 0);
        card.node.addChild(leaf);
        return card;
      }),
    );
    this.node.addChild(this.light);
    this.finishDraw();
  }

  /** Reward behind each door. */
  set doorRewards(things: readonly (Pair | undefined)[]) {
    for (const [i, { cell }] of this.cards.entries()) {
      const thing = things[i];
      cell.init(thing && { tempId: thing[0], count: Number(thing[1]) });
    }
  }

  /** Whether a draw is running whose result hasn't been shown yet. */
  get isAnim(): boolean {
    return !!this.run?.done;
  }

  /** Opens the doors of a draw. If there is only one, the light looks for it first. */
  openDoors(doors: readonly number[], done: () => void): void {
    const isSought = doors.length === 1 && !motion.isReduced;
    this.run = {
      course: isSought ? timetableToDoor(doors[0]!) : timetableThroughDoors(doors),
      done,
      begun: SvrTimeUtils.clientTime,
    };
    this.update();
  }

  /** Shuts all doors at once, and shows the result of a running draw. */
  finishDraw(): void {
    const done = this.run?.done;
    this.run = undefined;
    this.show(timetableThroughDoors([]), 0);
    done?.();
  }

  /** Calculates the animation from the clock, so that a pause doesn't delay it. */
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
    for (const texture of [...this.doorTextures, this.glow]) texture.destroy(true);
  }

  private show(course: LightTimetable, ms: number): void {
    for (const [i, { leaf, glow, cell }] of this.cards.entries()) {
      const part = doorLeafWidthAt(course, i, ms);
      leaf.scale.x = part;
      glow.renderable = cell.node.renderable = part < 1;
      // At first only the light behind the door is visible.
      cell.node.alpha = 1 - part;
    }
    const light = lightPositionAt(course, ms);
    this.light.visible = !!light;
    if (!light) return;
    this.light.position.set(
      (light.door % DOORS_PER_SIDE) * DOOR_SPACING - LIGHT_MARGIN,
      Math.floor(light.door / DOORS_PER_SIDE) * DOOR_SPACING - LIGHT_MARGIN,
    );
    this.light.alpha = light.alpha;
  }
}
