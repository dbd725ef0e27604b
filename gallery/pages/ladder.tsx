import { make } from '../../src/engine/make';
import { MsgManager } from '../../src/ui/messages/msg-manager';
import { Ladder } from '../../src/ui/offers/ladder';
import { rungsOf } from '../../src/ui/offers/rungs';
import '../bag';
import type { Page } from '../page';
import { sampleItems } from '../sample-items';

const LEVELS = 12;

/** Returns the level rewards of a pass. The third one can be claimed, and the player is on the way to the fourth. */
const makeLadder = () => {
  const rows = Array.from({ length: LEVELS }, (_, i) => ({
    id: i + 1,
    conditionPara: 10 * (i + 1),
    box: Number(i % 5 === 4),
    rewards: sampleItems(1, i),
    superRewards: sampleItems(1 + (i % 2), 5 * i),
  }));
  const list = [1, 2, 3].map((it1) => ({ it1, it2: it1 < 3 ? 2 : 1, it3: it1 < 3 ? 2 : 1 }));
  const ladder = make(Ladder, { onClaim: () => MsgManager.showText('Yours!') });
  ladder.show(rungsOf(rows, { count: 37, list }), true, true);
  return ladder;
};

export const page: Page = { title: 'Ladder', place: 23.7, make: makeLadder };
