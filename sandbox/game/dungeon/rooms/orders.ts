/*
 * Adds two tryout commands that act on the team of whoever gives them: one fills it with
 * strangers, the other makes its strangers miss a ready check.
 */
import { addTryout } from '../../world/tryouts.ts';
import { companyOf } from './company.ts';
import { findStranger } from './find-stranger.ts';
import { letIn, roomOf } from './rooms.ts';

addTryout('people', 'People', 'So many join your team at once', ({ role }, [count]) => {
  const room = roomOf(role);
  for (let i = Number(count) || 0; i > 0 && room?.isOpen; i--) letIn(room, findStranger(room));
});

addTryout('ready', 'Ready', '0: the strangers in your team miss the next check', ({ role }, [count]) => {
  const room = roomOf(role);
  if (room) companyOf(room).isSleepy = count === '0';
});
