import type { Component } from '../../engine/component';
import { move } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { motion } from '../../ui/kit/appear';

const BEAT = 0.07;
const PAUSE = 1.65;

/** Something in it can't keep still. */
export function rattle(node: Node, owner: Component): void {
  if (motion.isReduced) return;
  move(node, owner)
    .to(BEAT, { rotation: 0.06 })
    .to(BEAT, { rotation: -0.06 })
    .to(BEAT, { rotation: 0.05 })
    .to(BEAT, { rotation: -0.04 })
    .to(BEAT, { rotation: 0 }, 'quadOut')
    .delay(PAUSE)
    .repeat()
    .start();
}
