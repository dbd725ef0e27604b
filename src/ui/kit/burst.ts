import { Sprite, type Texture } from 'pixi.js';
import { Component } from '../../engine/component';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { motion } from './appear';
import { atlas, skinTexture } from './textures';

const BEAMS_PICTURE_SIZE = 340;
const BEAM_COUNT = 18;

/** Beams of light that fade towards their ends, each second one shorter. */
function paintBeams(ctx: CanvasRenderingContext2D): void {
  const shine = ctx.createRadialGradient(0, 0, 0, 0, 0, BEAMS_PICTURE_SIZE / 2);
  shine.addColorStop(0.3, '#FFD98AF0');
  shine.addColorStop(1, '#FF9E3C00');
  ctx.translate(BEAMS_PICTURE_SIZE / 2, BEAMS_PICTURE_SIZE / 2);
  ctx.fillStyle = shine;
  for (let i = 0; i < BEAM_COUNT; i++) {
    const far = (BEAMS_PICTURE_SIZE / 2) * (i % 2 ? 0.8 : 1);
    ctx.beginPath();
    ctx.moveTo(0, 0);
    ctx.lineTo(far, -far * 0.09);
    ctx.lineTo(far, far * 0.09);
    ctx.fill();
    ctx.rotate((2 * Math.PI) / BEAM_COUNT);
  }
}

export const beamsTexture = (): Texture => atlas().get('beams', BEAMS_PICTURE_SIZE, BEAMS_PICTURE_SIZE, paintBeams);

const makeLightSprite = (texture: Texture): Sprite => new Sprite({ texture, anchor: 0.5, visible: false });

/**
 * Flash of light around the middle of its box, for something that has become better. Has to stand behind that thing.
 */
export class Flash extends Component {
  private readonly rays = this.node.addChild(makeLightSprite(beamsTexture()));
  private readonly shock = this.node.addChild(makeLightSprite(skinTexture('shock')));

  onResize(width: number, height: number): void {
    for (const sprite of [this.rays, this.shock]) sprite.position.set(width / 2, height / 2);
  }

  play(): void {
    this.animateSprite(this.rays, 0.5, 1.15, 0.9);
    if (!motion.isReduced) this.animateSprite(this.shock, 0.3, 1, 0.4);
    animate(this.rays, this).to(0.9, { rotation: 0.35 }).start();
  }

  private animateSprite(sprite: Sprite, from: number, to: number, seconds: number): void {
    stopMotions(sprite);
    Object.assign(sprite, { visible: true, alpha: 1, rotation: 0 });
    sprite.scale.set(from);
    animate(sprite, this)
      .together(
        animate(sprite).to(seconds, { scale: to }, 'cubicOut'),
        animate(sprite)
          .delay(seconds / 2)
          .to(seconds / 2, { alpha: 0 }),
      )
      .call(() => {
        sprite.visible = false;
      })
      .start();
  }
}

interface Spark {
  sprite: Sprite;
  x: number;
  y: number;
  secondsLeft: number;
}

const SPARK_GRAVITY = 1500;
const SPARK_SECONDS = 0.7;
const sparkColours = [0xffffff, 0xffe08a, 0xffb347, 0xff8a4a];

/** Sparks that fly up and fall. Have to stand in front of what they come from. */
export class Sparks extends Component {
  /** Point from which the sparks fly, as shares of the box's width and height. */
  from = { x: 0.5, y: 0.5 };
  private readonly sparks: Spark[] = [];
  /** Number of sparks that were requested before the box had a size. 0: none. */
  private pendingCount = 0;

  constructor(node?: Node) {
    super(node);
    this.node.ignoresTouch = true;
  }

  onResize(): void {
    if (this.pendingCount) this.play(this.pendingCount);
  }

  play(count = 34): void {
    if (motion.isReduced) return;
    this.pendingCount = this.node.width ? 0 : count;
    if (this.pendingCount) return;
    while (this.sparks.length < count)
      this.sparks.push({
        sprite: this.node.addChild(makeLightSprite(skinTexture('spark'))),
        x: 0,
        y: 0,
        secondsLeft: 0,
      });
    for (const [i, spark] of this.sparks.entries()) {
      const angle = -Math.PI * ((i + Math.random()) / count);
      const speed = 240 + Math.random() * 620;
      spark.x = Math.cos(angle) * speed;
      spark.y = Math.sin(angle) * speed - 80;
      spark.secondsLeft = SPARK_SECONDS * (0.6 + Math.random() * 0.4);
      spark.sprite.position.set(this.node.width * this.from.x, this.node.height * this.from.y);
      spark.sprite.tint = sparkColours[i % sparkColours.length]!;
      spark.sprite.visible = true;
    }
  }

  update(seconds: number): void {
    for (const spark of this.sparks) {
      if (spark.secondsLeft <= 0) continue;
      const { sprite } = spark;
      spark.secondsLeft -= seconds;
      spark.y += SPARK_GRAVITY * seconds;
      sprite.x += spark.x * seconds;
      sprite.y += spark.y * seconds;
      sprite.rotation = Math.atan2(spark.y, spark.x);
      sprite.alpha = Math.min(1, spark.secondsLeft / 0.2);
      sprite.scale.set(0.5 + spark.secondsLeft / SPARK_SECONDS);
      sprite.visible = spark.secondsLeft > 0;
    }
  }
}
