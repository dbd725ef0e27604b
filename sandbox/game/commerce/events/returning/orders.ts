/*
 * Adds the `home` tryout, which sets a returning account's state by hand. The words `progress` and
 * `done` work on the present event and its tasks; a number replaces the account's choice and
 * pushes it to the client.
 */
import { MsgId } from '../../../../../src/net/message-proto.ts';
import { accountOf } from '../../../growth/account.ts';
import { addTryout } from '../../../world/tryouts.ts';
import { homeOf, visitsOf } from './homecoming.ts';
import { choresOf, tellTasks } from './tasks.ts';

const desc =
  '1 or 2: the choice of a new server or of an old one once more, 0: none. Or done: all tasks are; or progress, and 1 to 3';
addTryout('home', 'Homecoming', desc, ({ role }, [what = '0', progress = '1']) => {
  const home = homeOf(role);
  if (what === 'progress' || what === 'done') {
    if (what === 'done') choresOf(role)?.excuse();
    else if (home) home.progress = Number(progress);
    tellTasks(role);
    return;
  }
  const visits = visitsOf(accountOf(role)!);
  visits.choice = Number(what);
  // A new map forgets the choices made on all servers; with 0 there is no map, and so no offer.
  visits.homes = visits.choice ? new Map() : undefined;
  role.player?.push(MsgId.S2C_1344, { it: visits.choice });
});
