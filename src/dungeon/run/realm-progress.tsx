import { make } from '../../engine/make';
import { move } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { SlimBar } from '../../ui/kit/bar';
import { Row } from '../../ui/kit/box';
import { makeBossHead } from '../boss-head';
import type { RunBoss } from './boss-list';

const LENGTH = 92;
const HEAD = 30;
const RUN = 0.25;

/** How far it is to the last boss: his head stands where the party has come. */
export class RealmProgress extends Row {
  private readonly miJingProgress = make(SlimBar, { name: 'miJingProgress', kind: 'layerGold', grow: 1 });
  private readonly spBossIcon = make(Row, {
    name: 'spBossIcon',
    style: { position: 'absolute', left: -HEAD / 2, top: -(HEAD - 14) / 2, width: HEAD, height: HEAD },
  });
  private last = '';

  constructor(node?: Node) {
    super(node);
    this.style = { width: LENGTH, marginTop: 2 };
    this.append([this.miJingProgress, this.spBossIcon]);
  }

  /** In the order of the way. */
  set bosses(bosses: readonly RunBoss[]) {
    const part = bosses.filter(({ isDead }) => isDead).length / (bosses.length || 1);
    const last = bosses.at(-1)?.id ?? '';
    if (last !== this.last) this.spBossIcon.refill(last && makeBossHead(last, HEAD));
    this.last = last;
    this.miJingProgress.runTo(part);
    move(this.spBossIcon.node, this)
      .to(RUN, { x: part * LENGTH }, 'quadOut')
      .start();
  }
}
