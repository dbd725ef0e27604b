/*
 * Shows how much of a boss list is dead as a bar, with the last boss's portrait sliding along it.
 * Assigning the list computes one share from 0 to 1, which drives both the bar and the portrait's
 * x, so the two end at the same point.
 */
import { make } from '../../engine/make';
import { animate } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { SlimBar } from '../../ui/kit/bar';
import { Row } from '../../ui/kit/box';
import { makeBossHead } from '../boss-head';
import type { RunBoss } from './boss-list';

const BAR_LENGTH = 92;
const PORTRAIT_SIZE = 30;
const PORTRAIT_MOVE_SECONDS = 0.25;

/** Progress bar to the last boss. The portrait of that boss moves along with the progress. */
export class RealmProgress extends Row {
  private readonly miJingProgress = make(SlimBar, { name: 'miJingProgress', kind: 'layerGold', grow: 1 });
  private readonly spBossIcon = make(Row, {
    name: 'spBossIcon',
    style: {
      position: 'absolute',
      left: -PORTRAIT_SIZE / 2,
      top: -(PORTRAIT_SIZE - 14) / 2,
      width: PORTRAIT_SIZE,
      height: PORTRAIT_SIZE,
    },
  });
  /**
   * Id of the boss whose portrait is in place, or empty while there is none.
   */
  private last = '';

  constructor(node?: Node) {
    super(node);
    this.style = { width: BAR_LENGTH, marginTop: 2 };
    this.append([this.miJingProgress, this.spBossIcon]);
  }

  /** Bosses in the order in which the team meets them. */
  set bosses(bosses: readonly RunBoss[]) {
    // The divisor falls back to 1 so that an empty list gives 0 instead of NaN. With 3 of 4 bosses
    // dead the share is 0.75, which puts the portrait at x = 69.
    const part = bosses.filter(({ isDead }) => isDead).length / (bosses.length || 1);
    const last = bosses.at(-1)?.id ?? '';
    // Builds a new portrait only when the last boss differs, not on each kill.
    if (last !== this.last) this.spBossIcon.replaceChildren(last && makeBossHead(last, PORTRAIT_SIZE));
    this.last = last;
    this.miJingProgress.runTo(part);
    animate(this.spBossIcon.node, this)
      .to(PORTRAIT_MOVE_SECONDS, { x: part * BAR_LENGTH }, 'quadOut')
      .start();
  }
}
