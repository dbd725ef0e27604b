import { Component } from '../../../engine/component';
import { move, stopMotions } from '../../../engine/motion';
import type { Node } from '../../../engine/node';
import { Sprite } from '../../../engine/pictures/sprite';
import { motion } from '../../../ui/kit/appear';
import type { Drawing } from '../../../ui/kit/art/drawing';
import { drawingTexture } from '../../../ui/kit/textures';
import { beforeFire, behindFire, FLAME, flames, HEARTH } from './campfire';

const LEAST = 0.72;
const MORE = 0.06;
/** For how many levels it becomes larger. */
const MOST = 10;

/** A fire on its hearth, as large as its level. The middle of its stones is where it stands. */
export class Fire extends Component {
  private readonly textures: ReturnType<typeof drawingTexture>[] = [];
  private readonly behind = this.paint(behindFire, HEARTH);
  private readonly tongues = flames.map((drawing) => this.paint(drawing, FLAME));
  private readonly before = this.paint(beforeFire, HEARTH);
  private size = LEAST;
  private time = 0;

  constructor(node?: Node) {
    super(node);
    this.node.ignoresTouch = true;
    this.behind.anchor.set(0.5);
    this.before.anchor.set(0.5);
    for (const tongue of this.tongues) tongue.anchor.set(0.5, 1);
  }

  set level(level: number) {
    this.size = LEAST + MORE * Math.min(level, MOST);
    this.flicker();
  }

  /** It has got more wood. */
  flareUp(level: number): void {
    const { size } = this;
    this.level = level;
    const grown = this.size;
    this.size = size;
    stopMotions(this);
    move<{ size: number }>(this as unknown as { size: number }, this)
      .to(0.16, { size: grown * 1.5 }, 'quadOut')
      .to(0.5, { size: grown }, 'quadIn')
      .start();
  }

  override update(seconds: number): void {
    if (motion.isReduced) return;
    this.time += seconds;
    this.flicker();
  }

  override onDestroy(): void {
    for (const texture of this.textures) texture.destroy(true);
  }

  /** Each tongue has a time of its own. */
  private flicker(): void {
    for (const [i, tongue] of this.tongues.entries()) {
      const time = this.time * (5 + i * 1.7) + i * 2;
      tongue.scale.set(this.size * (1 + 0.05 * Math.sin(time * 0.9)), this.size * (1 + 0.09 * Math.sin(time)));
      tongue.skew.x = 0.07 * Math.sin(time * 0.6);
    }
  }

  private paint(drawing: Drawing, { width, height }: { width: number; height: number }): Sprite {
    const texture = drawingTexture(drawing, width, height);
    this.textures.push(texture);
    return this.node.addChild(new Sprite({ texture, y: drawing === behindFire || drawing === beforeFire ? 0 : 10 }));
  }
}
