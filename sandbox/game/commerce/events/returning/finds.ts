/*
 * Lets monsters drop Hearth Crystals for returning players who go on with their old characters.
 * Kills are counted per event, so the account's characters on one server add to the same count.
 */
import { HEARTH_CRYSTAL } from '../../../../tables/returning.ts';
import { characterEvents } from '../../../characters/events.ts';
import { oneForEach } from '../../../characters/one-for-each.ts';
import { dropItem } from '../../../combat/rewards.ts';
import { Choice, type Homecoming, homecomingOf } from './homecoming.ts';

/** One in this many monsters drops a crystal for returning players. */
const KILLS_PER_CRYSTAL = 8;

const killCountOf = oneForEach((_home: Homecoming) => ({ count: 0 }));

characterEvents.killsMonster.add('homecoming', ({ monster, killers }) => {
  for (const killer of killers) {
    const home = homecomingOf(killer.role);
    // Crystals stop falling when the event ends, though the exchange stays open for three more
    // days. The other killers still get their turn.
    if (home?.choice !== Choice.HOMECOMING || !home.isOn) continue;
    const falls = killCountOf(home);
    falls.count++;
    // Kills 8, 16 and 24 bring a crystal, the ones between them nothing.
    if (falls.count % KILLS_PER_CRYSTAL === 0) dropItem(monster, killer, HEARTH_CRYSTAL, 1);
  }
});
