import type { Easing } from '../../engine/easing';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';

interface Transition {
  seconds: number;
  easing: Easing;
  /** Position and scale of the node while it is hidden. */
  y?: number;
  scale?: number;
}

/** Transitions with which things appear and disappear. They are short, and taps count from the first frame on. */
const transitions = {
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
} as const satisfies Record<string, { in: Transition; out: Transition }>;
export type TransitionName = keyof typeof transitions;

const FADE_SECONDS = 0.12;

/** `isReduced`: the player has turned on "Reduce motion", so things only fade. */
export const motion = { isReduced: false };

export function appear(node: Node, kind: TransitionName): void {
  const { seconds, easing, ...hidden }: Transition = transitions[kind].in;
  stopMotions(node);
  node.alpha = 0;
  if (motion.isReduced) {
    animate(node).to(FADE_SECONDS, { alpha: 1 }).start();
    return;
  }
  Object.assign(node, hidden);
  animate(node)
    .together(
      animate(node).to(seconds, { alpha: 1 }, 'cubicOut'),
      animate(node).to(seconds, { y: 0, scale: 1 }, easing),
    )
    .start();
}

/** Plays the transition that hides a node. `done` has to destroy or hide the node. */
export function vanish(node: Node, kind: TransitionName, done: () => void): void {
  const { seconds, easing, ...hidden }: Transition = transitions[kind].out;
  stopMotions(node);
  const way = motion.isReduced
    ? animate(node).to(FADE_SECONDS, { alpha: 0 })
    : animate(node).to(seconds, { alpha: 0, ...hidden }, easing);
  way.call(done).start();
}
