import { HEARTH_CRYSTAL } from '../../../../tables/returning.ts';
import { moments } from '../../../characters/moments.ts';
import { oneForEach } from '../../../characters/one-for-each.ts';
import { drop } from '../../../combat/rewards.ts';
import { Choice, type Homecoming, homeOf } from './homecoming.ts';

/** One in this many monsters drops a crystal for returning players. */
const KILLS_PER_CRYSTAL = 8;

const killCountOf = oneForEach((_home: Homecoming) => ({ count: 0 }));

moments.strikesDown.add('homecoming', ({ monster, killers }) => {
  for (const killer of killers) {
    const home = homeOf(killer.role);
    if (home?.choice !== Choice.HOMECOMING || !home.isOn) continue;
    const falls = killCountOf(home);
    falls.count++;
    if (falls.count % KILLS_PER_CRYSTAL === 0) drop(monster, killer, HEARTH_CRYSTAL, 1);
  }
});
