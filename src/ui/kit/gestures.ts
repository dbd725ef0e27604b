import type { Container } from 'pixi.js';
import type { Component } from '../../engine/component';
import { move, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { motion } from './appear';

/** What things do to be noticed. None of it keeps a touch from them. */

/** Swells for a moment: it has taken something, or can be used again. */
export function swell(node: Container, owner?: Component): void {
  move(node, owner).to(0.08, { scale: 1.14 }, 'quadOut').to(0.16, { scale: 1 }, 'backOut').start();
}

/** Seconds between two of them. */
const APART = 0.04;

/** What has just opened, one after the other. */
export function swellInTurn(nodes: readonly Container[], owner: Component): void {
  for (const [i, node] of nodes.entries())
    move(node, owner)
      .delay(i * APART)
      .call(() => swell(node, owner))
      .start();
}

const FAR = 7;
const BEAT = 0.045;

/** Shakes its head: this is why it can't be done. */
export function shake(node: Node): void {
  if (motion.isReduced) return;
  stopMotions(node);
  node.x = 0;
  move(node).to(BEAT, { x: -FAR }).to(BEAT, { x: FAR }).to(BEAT, { x: -FAR }).to(BEAT, { x: 0 }, 'quadOut').start();
}

/** Takes the place of what stood there before; it comes from the right, or from the left with a way below 0. */
export function slideIn(node: Node, way = 70): void {
  stopMotions(node);
  node.scale.set(1);
  node.alpha = 0;
  node.x = motion.isReduced ? 0 : way;
  move(node)
    .together(move(node).to(0.26, { alpha: 1 }, 'cubicOut'), move(node).to(0.26, { x: 0 }, 'backOut'))
    .start();
}

const HALF = 0.13;

/** Turns a coin or a stone over, as on a table; `show` puts on what its other side shows. */
export function turnOver(node: Node, show: () => void): void {
  stopMotions(node);
  node.scale.set(1);
  if (motion.isReduced) {
    show();
    return;
  }
  move(node)
    .to(HALF, { scale: { x: 0, y: 1.12 } }, 'sineIn')
    .call(show)
    .to(HALF, { scale: 1 }, 'backOut')
    .start();
}

/** A light round something breathes until it is put out: here is what to touch. */
export function breathe(light: Container, owner: Component): void {
  stopMotions(light);
  Object.assign(light, { visible: true, alpha: 1 });
  light.scale.set(1);
  if (motion.isReduced) return;
  move(light, owner)
    .to(0.5, { alpha: 0.7, scale: 1.06 }, 'sineInOut')
    .to(0.5, { alpha: 1, scale: 1 }, 'sineInOut')
    .repeat()
    .start();
}

export function putOut(light: Container): void {
  stopMotions(light);
  light.visible = false;
}

/** A light runs off whatever has just become ready or better. */
export function runOff(light: Container, owner: Component): void {
  stopMotions(light);
  Object.assign(light, { visible: true, alpha: 1 });
  light.scale.set(0.92);
  move(light, owner)
    .together(
      move(light).to(0.36, { scale: motion.isReduced ? 1 : 1.4 }, 'cubicOut'),
      move(light).to(0.36, { alpha: 0 }, 'quadIn'),
    )
    .call(() => putOut(light))
    .start();
}

const TREMOR = 0.07;
const CALM = 1.65;

/** Something in it can't keep still. */
export function rattle(node: Node, owner: Component): void {
  if (motion.isReduced) return;
  move(node, owner)
    .to(TREMOR, { rotation: 0.06 })
    .to(TREMOR, { rotation: -0.06 })
    .to(TREMOR, { rotation: 0.05 })
    .to(TREMOR, { rotation: -0.04 })
    .to(TREMOR, { rotation: 0 }, 'quadOut')
    .delay(CALM)
    .repeat()
    .start();
}
