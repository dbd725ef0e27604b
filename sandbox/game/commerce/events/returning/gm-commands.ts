/*
 * Adds the `home` command, with which a GM sets the state of a returning account by hand. It
 * either changes the tasks or progress of the present event, or replaces the account's visits so
 * that a choice is offered again, and then tells the client.
 */
import { MsgId } from '../../../../../src/net/message-proto.ts';
import { accountOf } from '../../../growth/account.ts';
import { addWorldCommand } from '../../../world/gm-commands.ts';
import { Choice, choiceOf, homecomingOf, startHomecoming, visitsOf } from './homecoming.ts';
import { welcomeHome } from './listeners.ts';
import { returnTasksOf, sendTasks } from './tasks.ts';

const desc =
  '1 or 2: the choice of a new server or of an old one once more, 0: none. Or stay: he goes on here; done: all tasks are; or progress, and 1 to 3';
addWorldCommand('home', 'Homecoming', desc, ({ role }, [what = '0', progress = '1']) => {
  const home = homecomingOf(role);
  if (what === 'progress' || what === 'done') {
    if (what === 'done') returnTasksOf(role)?.completeByOrder();
    else if (home) home.progress = Number(progress);
    sendTasks(role);
    return;
  }
  const visits = visitsOf(accountOf(role)!);
  visits.choice = what === 'stay' ? Choice.HOMECOMING : Number(what);
  // The new map drops the account's events on all servers. It must be there before
  // `startHomecoming`, which is refused without it.
  visits.homes = visits.choice ? new Map() : undefined;
  if (what === 'stay') {
    startHomecoming(role, Choice.HOMECOMING);
    welcomeHome(role);
  }
  // After `stay` this sends 0, because the choice on this server has just been made.
  role.player?.push(MsgId.S2C_1344, { it: choiceOf(role) });
});
