import { Sprite } from 'pixi.js';
import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { motion } from './appear';
import { fillParent } from './box';
import { seededRandom } from './random';
import { skinTexture } from './textures';

const SCRAP_COUNT = 46;

interface Scrap {
  view: Sprite;
  fall: number;
  phase: number;
}

/** Scraps of paper that keep falling while something is celebrated. */
export class Confetti extends Component {
  private readonly between = seededRandom(12);
  private readonly scraps: Scrap[] = [];

  constructor(node?: Node) {
    super(node);
    this.style = fillParent;
    this.node.ignoresTouch = true;
  }

  set colours(colours: readonly string[]) {
    if (motion.isReduced) return;
    for (let i = 0; i < SCRAP_COUNT; i++) {
      const view = new Sprite({ texture: skinTexture('mote'), anchor: 0.5, tint: colours[i % colours.length]! });
      this.node.addChild(view);
      this.scraps.push({ view, fall: this.between(50, 130), phase: this.between(0, 6) });
    }
  }

  override onResize(width: number, height: number): void {
    for (const { view } of this.scraps) view.position.set(this.between(0, width), this.between(0, height));
  }

  override update(seconds: number): void {
    for (const scrap of this.scraps) {
      const { view, fall } = scrap;
      scrap.phase += seconds * 2.4;
      view.x += Math.sin(scrap.phase) * seconds * 40;
      view.y += fall * seconds;
      view.rotation = scrap.phase * 0.6;
      view.scale.set(1.5 * Math.cos(scrap.phase), 1.5);
      if (view.y > this.node.height) view.y = 0;
    }
  }
}
