import type { Container } from 'pixi.js';
import type { Component } from '../../engine/component';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { motion } from './appear';

/** Short animations that draw attention to something. None of them blocks touches. */

/** Lets a node grow for a moment: it has received something, or can be used again. */
export function swell(node: Container, owner?: Component): void {
  animate(node, owner).to(0.08, { scale: 1.14 }, 'quadOut').to(0.16, { scale: 1 }, 'backOut').start();
}

/** Seconds from one node to the next. */
const SWELL_INTERVAL_SECONDS = 0.04;

/** Lets nodes that have just been unlocked swell one after the other. */
export function swellInTurn(nodes: readonly Container[], owner: Component): void {
  for (const [i, node] of nodes.entries())
    animate(node, owner)
      .delay(i * SWELL_INTERVAL_SECONDS)
      .call(() => swell(node, owner))
      .start();
}

const SHAKE_DISTANCE = 7;
const SHAKE_SECONDS = 0.045;

/** Shakes a node that shows why something can't be done. */
export function shake(node: Node): void {
  if (motion.isReduced) return;
  stopMotions(node);
  node.x = 0;
  animate(node)
    .to(SHAKE_SECONDS, { x: -SHAKE_DISTANCE })
    .to(SHAKE_SECONDS, { x: SHAKE_DISTANCE })
    .to(SHAKE_SECONDS, { x: -SHAKE_DISTANCE })
    .to(SHAKE_SECONDS, { x: 0 }, 'quadOut')
    .start();
}

/** Slides a node in, in place of what was there before: from the right, or with a negative distance from the left. */
export function slideIn(node: Node, way = 70): void {
  stopMotions(node);
  node.scale.set(1);
  node.alpha = 0;
  node.x = motion.isReduced ? 0 : way;
  animate(node)
    .together(animate(node).to(0.26, { alpha: 1 }, 'cubicOut'), animate(node).to(0.26, { x: 0 }, 'backOut'))
    .start();
}

const HALF_TURN_SECONDS = 0.13;

/** Turns a coin or a stone over. `show` has to put the content of its other side on it. */
export function turnOver(node: Node, show: () => void): void {
  stopMotions(node);
  node.scale.set(1);
  if (motion.isReduced) {
    show();
    return;
  }
  animate(node)
    .to(HALF_TURN_SECONDS, { scale: { x: 0, y: 1.12 } }, 'sineIn')
    .call(show)
    .to(HALF_TURN_SECONDS, { scale: 1 }, 'backOut')
    .start();
}

/** Lets a light pulse around what the player should tap, until `stopPulse` is called. */
export function startPulse(light: Container, owner: Component): void {
  stopMotions(light);
  Object.assign(light, { visible: true, alpha: 1 });
  light.scale.set(1);
  if (motion.isReduced) return;
  animate(light, owner)
    .to(0.5, { alpha: 0.7, scale: 1.06 }, 'sineInOut')
    .to(0.5, { alpha: 1, scale: 1 }, 'sineInOut')
    .repeat()
    .start();
}

export function stopPulse(light: Container): void {
  stopMotions(light);
  light.visible = false;
}

/** Lets a light spread from something that has just become ready or better, and fade. */
export function spreadLight(light: Container, owner: Component): void {
  stopMotions(light);
  Object.assign(light, { visible: true, alpha: 1 });
  light.scale.set(0.92);
  animate(light, owner)
    .together(
      animate(light).to(0.36, { scale: motion.isReduced ? 1 : 1.4 }, 'cubicOut'),
      animate(light).to(0.36, { alpha: 0 }, 'quadIn'),
    )
    .call(() => stopPulse(light))
    .start();
}

const RATTLE_SECONDS = 0.07;
const RATTLE_PAUSE_SECONDS = 1.65;

/** Rattles a node every few seconds, as if something inside it moved. */
export function rattle(node: Node, owner: Component): void {
  if (motion.isReduced) return;
  animate(node, owner)
    .to(RATTLE_SECONDS, { rotation: 0.06 })
    .to(RATTLE_SECONDS, { rotation: -0.06 })
    .to(RATTLE_SECONDS, { rotation: 0.05 })
    .to(RATTLE_SECONDS, { rotation: -0.04 })
    .to(RATTLE_SECONDS, { rotation: 0 }, 'quadOut')
    .delay(RATTLE_PAUSE_SECONDS)
    .repeat()
    .start();
}
