import type { Easing } from '../../engine/easing';
import { move, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';

interface Course {
  seconds: number;
  easing: Easing;
  /** How the node stands at its hidden end. */
  y?: number;
  scale?: number;
}

/** How things come and go: short and calm. A tap counts from the first frame on. */
const courses = {
  dialog: { in: { seconds: 0.22, easing: 'cubicOut', y: 40 }, out: { seconds: 0.14, easing: 'cubicIn', y: 24 } },
  popup: {
    in: { seconds: 0.2, easing: 'backOut', scale: 0.9 },
    out: { seconds: 0.12, easing: 'cubicIn', scale: 0.96 },
  },
  sheet: { in: { seconds: 0.22, easing: 'cubicOut', y: 120 }, out: { seconds: 0.14, easing: 'cubicIn', y: 80 } },
  toast: { in: { seconds: 0.18, easing: 'cubicOut', y: -24 }, out: { seconds: 0.22, easing: 'cubicIn', y: -16 } },
  veil: { in: { seconds: 0.22, easing: 'cubicOut' }, out: { seconds: 0.14, easing: 'cubicIn' } },
  gain: { in: { seconds: 0.2, easing: 'backOut', scale: 0.6 }, out: { seconds: 0.12, easing: 'cubicIn', scale: 0.6 } },
  line: { in: { seconds: 0.14, easing: 'cubicOut', y: 12 }, out: { seconds: 0.12, easing: 'cubicIn' } },
  seal: { in: { seconds: 0.2, easing: 'backOut', scale: 0 }, out: { seconds: 0.12, easing: 'cubicIn', scale: 0 } },
} as const satisfies Record<string, { in: Course; out: Course }>;
export type Appearance = keyof typeof courses;

const FADE = 0.12;

/** With "Reduce motion" on, things only fade. */
export const motion = { isReduced: false };

export function appear(node: Node, kind: Appearance): void {
  const { seconds, easing, ...hidden }: Course = courses[kind].in;
  stopMotions(node);
  node.alpha = 0;
  if (motion.isReduced) {
    move(node).to(FADE, { alpha: 1 }).start();
    return;
  }
  Object.assign(node, hidden);
  move(node)
    .together(move(node).to(seconds, { alpha: 1 }, 'cubicOut'), move(node).to(seconds, { y: 0, scale: 1 }, easing))
    .start();
}

/** `done` destroys or hides the node. */
export function vanish(node: Node, kind: Appearance, done: () => void): void {
  const { seconds, easing, ...hidden }: Course = courses[kind].out;
  stopMotions(node);
  const way = motion.isReduced
    ? move(node).to(FADE, { alpha: 0 })
    : move(node).to(seconds, { alpha: 0, ...hidden }, easing);
  way.call(done).start();
}
