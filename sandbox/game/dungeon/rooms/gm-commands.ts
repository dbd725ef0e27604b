/*
 * Adds two commands that change the team of the character who gives them: one lets simulated
 * players join, the other sets whether the team's simulated strangers ignore the ready check.
 */
import { addWorldCommand } from '../../world/gm-commands.ts';
import { companyOf } from './company.ts';
import { findNewcomer } from './newcomers.ts';
import { letIn, roomOf } from './rooms.ts';

const desc = 'So many join your team at once; in a raid so many teams';
addWorldCommand('people', 'People', desc, ({ role }, [count]) => {
  const room = roomOf(role);
  // A missing or unreadable count becomes 0. `isOpen` is read before each newcomer, so the loop
  // ends once the team is full.
  for (let i = Number(count) || 0; i > 0 && room?.isOpen; i--)
    letIn(room, findNewcomer(room, { isSupport: !room.hasPlaceFor({}) }));
});

addWorldCommand('ready', 'Ready', '0: the strangers in your team miss the next check', ({ role }, [count]) => {
  const room = roomOf(role);
  if (room) companyOf(room).isSleepy = count === '0';
});
