/*
 * Draws a campfire whose flames sway and whose size follows a level. The setter turns the level
 * into `size`, and `animateFlames` turns `size` and `time` into the scale and slant of the flames.
 * `update` advances `time` on each frame, while `flareUp` lets a motion change `size` between
 * those frames. Stones keep their scale.
 */
import { Component } from '../../../engine/component';
import { animate, stopMotions } from '../../../engine/motion';
import type { Node } from '../../../engine/node';
import { Sprite } from '../../../engine/pictures/sprite';
import { motion } from '../../../ui/kit/appear';
import type { Drawing } from '../../../ui/kit/art/drawing';
import { drawingTexture } from '../../../ui/kit/textures';
import { FLAME_SIZE, flames, HEARTH_SIZE, stonesBeforeFire, stonesBehindFire } from './campfire';

const MIN_FIRE_SCALE = 0.72;
const FIRE_SCALE_PER_LEVEL = 0.06;
/** Level up to which the fire becomes larger. */
const MAX_GROWTH_LEVEL = 10;

/** Animated fire on its hearth, which grows with the level. Its position is the middle of the stones. */
export class Fire extends Component {
  /**
   * Has to stand before the sprites: their initializers call `addDrawing`, which pushes into this
   * list.
   */
  private readonly textures: ReturnType<typeof drawingTexture>[] = [];
  private readonly behind = this.addDrawing(stonesBehindFire, HEARTH_SIZE);
  private readonly tongues = flames.map((drawing) => this.addDrawing(drawing, FLAME_SIZE));
  private readonly before = this.addDrawing(stonesBeforeFire, HEARTH_SIZE);
  private size = MIN_FIRE_SCALE;
  private time = 0;

  constructor(node?: Node) {
    super(node);
    this.node.ignoresTouch = true;
    this.behind.anchor.set(0.5);
    this.before.anchor.set(0.5);
    // The anchor is the bottom middle, so a flame stretches upwards and its foot stays among the
    // stones.
    for (const tongue of this.tongues) tongue.anchor.set(0.5, 1);
  }

  set level(level: number) {
    // Level 1 gives 0.78; level 10 and above give 1.32.
    this.size = MIN_FIRE_SCALE + FIRE_SCALE_PER_LEVEL * Math.min(level, MAX_GROWTH_LEVEL);
    this.animateFlames();
  }

  /** Plays a burst of flames, and grows to the new level. */
  flareUp(level: number): void {
    const { size } = this;
    this.level = level;
    const grown = this.size;
    // The setter has computed the target, so the old size returns as the start of the motion. With
    // reduced motion `update` draws nothing, and the flames stay as the setter drew them, at the
    // new size.
    this.size = size;
    stopMotions(this);
    animate<{ size: number }>(this as unknown as { size: number }, this)
      .to(0.16, { size: grown * 1.5 }, 'quadOut')
      .to(0.5, { size: grown }, 'quadIn')
      .start();
  }

  override update(seconds: number): void {
    if (motion.isReduced) return;
    this.time += seconds;
    this.animateFlames();
  }

  override onDestroy(): void {
    for (const texture of this.textures) texture.destroy(true);
  }

  /** Each flame moves at its own speed. */
  private animateFlames(): void {
    for (const [i, tongue] of this.tongues.entries()) {
      // Flame 0 runs at speed 5 from phase 0, flame 1 at 6.7 from phase 2, so they don't sway in
      // step.
      const time = this.time * (5 + i * 1.7) + i * 2;
      tongue.scale.set(this.size * (1 + 0.05 * Math.sin(time * 0.9)), this.size * (1 + 0.09 * Math.sin(time)));
      tongue.skew.x = 0.07 * Math.sin(time * 0.6);
    }
  }

  private addDrawing(drawing: Drawing, { width, height }: { width: number; height: number }): Sprite {
    const texture = drawingTexture(drawing, width, height);
    this.textures.push(texture);
    return this.node.addChild(
      new Sprite({ texture, y: drawing === stonesBehindFire || drawing === stonesBeforeFire ? 0 : 10 }),
    );
  }
}
