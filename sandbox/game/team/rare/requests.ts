/*
 * Answers requests for the list of rare bosses and for paid refreshes, and adds a command that
 * sets a boss's state directly. Refreshes are counted per character, boss and day, while the
 * boss's state is shared by everybody.
 */
import { MsgId } from '../../../../src/net/message-proto.ts';
import { WAKE_PRICES } from '../../../tables/rare-bosses.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { tallyOf } from '../../server/tallies.ts';
import { addWorldCommand } from '../../world/gm-commands.ts';
import { rareBossSpawnOf, rareBossSpawnsFor } from './rare-boss-spawn.ts';

const UNKNOWN = addReason(11260, 'This elite does not exist.');
const AWAKE = addReason(11261, 'This elite is already there.');
const ENOUGH = addReason(11262, "This elite can't be refreshed again today.");

/** Counter for how often the character has refreshed a boss today. */
const refreshesOf = (role: Role, id: string) => tallyOf(`rare boss ${id}`, role, 'day');

on(MsgId.C2S_401, ({ role }) => ({
  list: rareBossSpawnsFor(role.race).map((one) => ({
    ...one.describe(),
    intValue3: refreshesOf(role, one.id).count,
  })),
}));

on(MsgId.C2S_215, ({ role }, { str: id }) => {
  // Searches only the bosses open to the character's race, so one of another faction counts as
  // unknown.
  const one = rareBossSpawnsFor(role.race).find((each) => each.id === id) ?? refuse(UNKNOWN);
  if (one.isAlive) refuse(AWAKE);
  const wakings = refreshesOf(role, id);
  // The count picks the price: with 20, 50 and 100, a count of 1 costs 50, and a count of 3 finds
  // no price and is refused before anything is paid.
  bagsOf(role).pay({ net_bind_gold: WAKE_PRICES[wakings.count] ?? refuse(ENOUGH) });
  wakings.count++;
  one.respawn();
  return { it: wakings.count };
});

addWorldCommand(
  'rare',
  'Rare boss',
  'His row, such as M300001; 1 wakes him, 0 lets him fall',
  (_self, [id = '', state]) => {
    const one = rareBossSpawnOf(id);
    // Any state but 0, even a missing one, respawns the boss. An unknown id does nothing.
    if (state === '0') one?.handleDeath();
    else one?.respawn();
  },
);
