import { DIR } from '../../core/constants/codes';
import { PoolManager, type PoolType } from '../../core/content/pool-manager';
import { GlobalConfig } from '../../core/global-config';
import { MyUtils } from '../../core/my-utils';
import { MyComponent } from '../../core/start/my-component';
import { move, stopMotions } from '../../engine/motion';
import type { Point } from '../../world/geometry/thing-utils';
import type { Thing } from '../../world/things/thing';
import { isNameless } from '../own';
import { type FontType, numberLook, numberText } from './fonts';

/** From the middle of the victim, in pixels: where a number begins, and how far it drifts. */
const ASIDE = 50;
const UP = [-80, 79] as const;
const DRIFT = [50, 99] as const;

/** So many places are drawn, and the best is taken: clear of all other numbers, and near the head. */
const TRIES = 12;
/** Of a number that can be read: two as near lie on each other. */
const WIDTH = 120;
const HEIGHT = 56;
/** So many pixels nearer to the head one may lie right over another. */
const CLEAR = 400;
/** Of those in which the player has no part, so many can be read over one victim. */
const STRANGERS = 2;

interface Way {
  from: Point;
  to: Point;
}

/** A number that leaps up beside whoever was hit, and drifts away. */
export class BloodComp extends MyComponent {
  /** Those that play now. */
  private static readonly playing = new Set<BloodComp>();
  /** A text for each look that it has had: changing one in place would lay it out twice. */
  private readonly texts = new Map<string, ReturnType<typeof numberText>>();
  private place: Point = { x: 0, y: 0 };
  private victim?: Thing;
  private isStrange = false;
  private width = WIDTH;

  static strangersOver(victim: Thing): number {
    let count = 0;
    for (const blood of BloodComp.playing) if (blood.isStrange && blood.victim === victim) count++;
    return count;
  }

  /** `isStrange`: in the world, neither by the player nor on him. */
  init(victim: Thing, side: number, isStrange: boolean): Way {
    const way = freeWay(victim, side, this.width, BloodComp.playing);
    Object.assign(this, { victim, isStrange, place: way.from });
    BloodComp.playing.add(this);
    return way;
  }

  /** `delay`: milliseconds until it shows. */
  play({ from, to }: Way, delay: number, done: () => void): void {
    const { node } = this;
    // Its layer has given it the size that can be read from here.
    const { x: size } = node.scale;
    node.position.set(from.x, from.y);
    node.scale.set(1.5 * size);
    Object.assign(node, { alpha: 1, visible: delay <= 0 });
    move(node, this)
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

  /** Goes back to its pool. */
  unuse(): void {
    stopMotions(this);
    this.victim = undefined;
    BloodComp.playing.delete(this);
  }

  override onDestroy(): void {
    BloodComp.playing.delete(this);
  }

  /** How much of a number at that place could be read beside this one: 0 to 1. */
  clearanceAt({ x, y }: Point): number {
    return Math.min(1, Math.max(Math.abs(this.place.x - x) / WIDTH, Math.abs(this.place.y - y) / HEIGHT));
  }

  write(font: FontType, text: string, isStrange: boolean): void {
    const look = numberLook(font, text, isStrange);
    const key = `${look.tone}${look.size}`;
    const own = this.texts.get(key) ?? this.node.addChild(numberText(look));
    this.texts.set(key, own);
    for (const one of this.texts.values()) one.visible = one === own;
    own.text = text;
    this.width = own.width * this.node.scale.x;
  }
}

/**
 * A number leaps up beside whoever was hit, in so many milliseconds, and drifts to where the blow goes. What happens
 * outside the screen shows none.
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
  const isStrange = !isArena && !thing.isOwn && !attacker?.isOwn;
  if (isStrange && (isNameless(thing) || BloodComp.strangersOver(thing) >= STRANGERS)) return;
  const pool: PoolType = isArena ? 'BloodUI' : 'Blood';
  const node = PoolManager.create(pool);
  const blood = node?.getComponent(BloodComp);
  if (!node || !blood) return;
  const { topNode } = thing.home.scene;
  // Those in which the player has a part lie over all others.
  topNode.addChildAt(node, isStrange ? 0 : topNode.children.length);
  const goesRight = attacker ? attacker.dir <= DIR.DIR_DOWN : thing.dir > DIR.DIR_DOWN;
  blood.write(font, text, isStrange);
  const way = blood.init(thing, goesRight ? 1 : -1, isStrange);
  blood.play(way, delay, () => PoolManager.recycle(node, pool));
}

/** To the side to which the blow goes. */
function freeWay(victim: Thing, side: number, width: number, playing: Iterable<BloodComp>): Way {
  const { x, y } = victim.node;
  const height = victim.getModelHeight() * victim.scale;
  const head = y - height * 0.75;
  const { view } = victim.home.scene.camera;
  // Whoever stands at the edge of the screen has his numbers on it all the same.
  const onScreen = (at: number) => Math.min(Math.max(at, view.x + width / 2), view.x + view.width - width / 2);
  let best: Point = { x, y };
  let bestWorth = Number.NEGATIVE_INFINITY;
  for (let i = 0; i < TRIES; i++) {
    const place = { x: onScreen(x + side * ASIDE), y: y - height / 2 - MyUtils.randomNum(...UP) };
    let clearance = 1;
    for (const other of playing) clearance = Math.min(clearance, other.clearanceAt(place));
    const worth = clearance * CLEAR - Math.abs(place.y - head);
    if (worth <= bestWorth) continue;
    best = place;
    bestWorth = worth;
  }
  return {
    from: best,
    to: { x: onScreen(best.x + side * MyUtils.randomNum(...DRIFT)), y: best.y - MyUtils.randomNum(...DRIFT) },
  };
}
