import { DIR } from '../../core/constants/codes';
import { PoolManager, type PoolType } from '../../core/content/pool-manager';
import { GlobalConfig } from '../../core/global-config';
import { MyUtils } from '../../core/my-utils';
import { MyComponent } from '../../core/start/my-component';
import { animate, stopMotions } from '../../engine/motion';
import type { Point } from '../../world/geometry/thing-utils';
import type { Thing } from '../../world/things/thing';
import { hasNoRoomForName } from '../own';
import { type FontType, numberStyleFor, numberText } from './fonts';

/** Pixels from the middle of the target at which a number appears, and pixels that it drifts. */
const NUMBER_OFFSET_X = 50;
const NUMBER_OFFSET_Y_RANGE = [-80, 79] as const;
const NUMBER_DRIFT_RANGE = [50, 99] as const;

/** Number of random positions that are tried. The best one is clear of other numbers and near the head. */
const MAX_POSITION_TRIES = 12;
/** Size of a number in pixels. Two numbers that are nearer to each other overlap. */
const NUMBER_WIDTH = 120;
const NUMBER_HEIGHT = 56;
/** Pixels by which a covered position must be nearer to the head to be preferred to a free one. */
const CLEARANCE_WEIGHT = 400;
/** Maximum count of numbers over one target for hits in which the player has no part. */
const MAX_NUMBERS_OF_OTHERS_PER_TARGET = 2;

interface DriftPath {
  from: Point;
  to: Point;
}

/** Floating number that appears beside a target and drifts away. */
export class BloodComp extends MyComponent {
  /** Numbers that are visible now. */
  private static readonly playing = new Set<BloodComp>();
  /** One text for each look of the number. Changing the look of a text would lay it out twice. */
  private readonly texts = new Map<string, ReturnType<typeof numberText>>();
  private place: Point = { x: 0, y: 0 };
  private victim?: Thing;
  private isByOthers = false;
  private width = NUMBER_WIDTH;

  static countNumbersOfOthers(victim: Thing): number {
    let count = 0;
    for (const blood of BloodComp.playing) if (blood.isByOthers && blood.victim === victim) count++;
    return count;
  }

  /** `isByOthers`: outside arenas, a hit that is neither by the player nor on him. */
  init(victim: Thing, side: number, isByOthers: boolean): DriftPath {
    const way = findFreePath(victim, side, this.width, BloodComp.playing);
    Object.assign(this, { victim, isByOthers, place: way.from });
    BloodComp.playing.add(this);
    return way;
  }

  /** `delay`: milliseconds until the number appears. */
  play({ from, to }: DriftPath, delay: number, done: () => void): void {
    const { node } = this;
    // The layer has given the node the scale at which a number is readable.
    const { x: size } = node.scale;
    node.position.set(from.x, from.y);
    node.scale.set(1.5 * size);
    Object.assign(node, { alpha: 1, visible: delay <= 0 });
    animate(node, this)
      .delay(delay / 1000)
      .call(() => {
        node.visible = true;
      })
      .to(0.1, { scale: size }, 'sineIn')
      .delay(0.15)
      .to(0.3, { x: to.x, y: to.y })
      .to(0.2, { alpha: 0.2 })
      .call(done)
      .start();
  }

  /** Called when the node returns to its pool. */
  unuse(): void {
    stopMotions(this);
    this.victim = undefined;
    BloodComp.playing.delete(this);
  }

  override onDestroy(): void {
    BloodComp.playing.delete(this);
  }

  /** How much of a number at that position could be read beside this one, from 0 to 1. */
  readableShareAt({ x, y }: Point): number {
    return Math.min(1, Math.max(Math.abs(this.place.x - x) / NUMBER_WIDTH, Math.abs(this.place.y - y) / NUMBER_HEIGHT));
  }

  setText(font: FontType, text: string, isByOthers: boolean): void {
    const look = numberStyleFor(font, text, isByOthers);
    const key = `${look.tone}${look.size}`;
    const own = this.texts.get(key) ?? this.node.addChild(numberText(look));
    this.texts.set(key, own);
    for (const one of this.texts.values()) one.visible = one === own;
    own.text = text;
    this.width = own.width * this.node.scale.x;
  }
}

/**
 * Shows a number beside a target after `delay` milliseconds. It drifts in the direction of the hit. Outside the screen,
 * nothing is shown.
 */
export function playBlood(
  thing: Thing,
  text: string,
  font: FontType,
  delay = 0,
  attacker?: Thing,
  isArena = thing.isArena,
): void {
  if (GlobalConfig.isInBackground || thing.node.culled) return;
  const isByOthers = !isArena && !thing.isOwn && !attacker?.isOwn;
  if (
    isByOthers &&
    (hasNoRoomForName(thing) || BloodComp.countNumbersOfOthers(thing) >= MAX_NUMBERS_OF_OTHERS_PER_TARGET)
  )
    return;
  const pool: PoolType = isArena ? 'BloodUI' : 'Blood';
  const node = PoolManager.create(pool);
  const blood = node?.getComponent(BloodComp);
  if (!node || !blood) return;
  const { topNode } = thing.home.scene;
  // Numbers in which the player has a part are drawn above all others.
  topNode.addChildAt(node, isByOthers ? 0 : topNode.children.length);
  const goesRight = attacker ? attacker.dir <= DIR.DIR_DOWN : thing.dir > DIR.DIR_DOWN;
  blood.setText(font, text, isByOthers);
  const way = blood.init(thing, goesRight ? 1 : -1, isByOthers);
  blood.play(way, delay, () => PoolManager.recycle(node, pool));
}

/** Returns where a number appears and drifts to, on the side to which the hit goes. */
function findFreePath(victim: Thing, side: number, width: number, playing: Iterable<BloodComp>): DriftPath {
  const { x, y } = victim.node;
  const height = victim.getModelHeight() * victim.scale;
  const head = y - height * 0.75;
  const { view } = victim.home.scene.camera;
  // Numbers of a target at the edge of the screen are moved onto the screen.
  const onScreen = (at: number) => Math.min(Math.max(at, view.x + width / 2), view.x + view.width - width / 2);
  let best: Point = { x, y };
  let bestWorth = Number.NEGATIVE_INFINITY;
  for (let i = 0; i < MAX_POSITION_TRIES; i++) {
    const place = {
      x: onScreen(x + side * NUMBER_OFFSET_X),
      y: y - height / 2 - MyUtils.randomNum(...NUMBER_OFFSET_Y_RANGE),
    };
    let clearance = 1;
    for (const other of playing) clearance = Math.min(clearance, other.readableShareAt(place));
    const worth = clearance * CLEARANCE_WEIGHT - Math.abs(place.y - head);
    if (worth <= bestWorth) continue;
    best = place;
    bestWorth = worth;
  }
  return {
    from: best,
    to: {
      x: onScreen(best.x + side * MyUtils.randomNum(...NUMBER_DRIFT_RANGE)),
      y: best.y - MyUtils.randomNum(...NUMBER_DRIFT_RANGE),
    },
  };
}
