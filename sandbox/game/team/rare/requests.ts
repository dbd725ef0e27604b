import { MsgId } from '../../../../src/net/message-proto.ts';
import { PRICES } from '../../../tables/rare-bosses.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { tallyOf } from '../../server/tallies.ts';
import { addTryout } from '../../world/tryouts.ts';
import { sleeperOf, sleepersFor } from './sleepers.ts';

const UNKNOWN = addReason(11260, 'This elite does not exist.');
const AWAKE = addReason(11261, 'This elite is already there.');
const ENOUGH = addReason(11262, "This elite can't be refreshed again today.");

/** How often he was woken by somebody today. */
const wakingsOf = (role: Role, id: string) => tallyOf(`rare boss ${id}`, role, 'day');

on(MsgId.C2S_401, ({ role }) => ({
  list: sleepersFor(role.race).map((one) => ({
    ...one.describe(),
    intValue3: wakingsOf(role, one.id).count,
  })),
}));

on(MsgId.C2S_215, ({ role }, { str: id }) => {
  const one = sleepersFor(role.race).find((each) => each.id === id) ?? refuse(UNKNOWN);
  if (one.isAwake) refuse(AWAKE);
  const wakings = wakingsOf(role, id);
  bagsOf(role).pay({ net_bind_gold: PRICES[wakings.count] ?? refuse(ENOUGH) });
  wakings.count++;
  one.wake();
  return { it: wakings.count };
});

addTryout('rare', 'Rare boss', 'His row, such as M300001; 1 wakes him, 0 lets him fall', (_self, [id = '', state]) => {
  const one = sleeperOf(id);
  if (state === '0') one?.fall();
  else one?.wake();
});
