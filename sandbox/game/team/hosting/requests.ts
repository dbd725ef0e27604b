/*
 * Answers the client's requests about AFK time: starting and stopping, settings, the state of the
 * session and claiming found items. A running session in the shared map decides what a request
 * does, and a check put before the handlers refuses requests that would interfere with it.
 * Settings are kept in the role's extension, apart from the session, so they can be changed
 * without one. A command lets time pass for testing.
 */
import { HOUR } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { constants } from '../../../tables/constants.ts';
import { accounts } from '../../login/accounts.ts';
import { addGmCommand } from '../../server/gm-commands.ts';
import { on, requestChecks } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { rareBossSpawnsFor } from '../rare/rare-boss-spawn.ts';
import { afkSessions, startAfk, stopAfk } from './afk-sessions.ts';
import { claimAfkItems } from './finds.ts';

const TOO_MANY = addReason(11584, 'Max AFK Capacity Reached');
const LED = addReason(11585, 'Your character fights by himself. End that first.');

on(MsgId.C2S_402, ({ role }, { it }) => {
  const now = Date.now();
  // A repeated start is ignored, so that it doesn't replace the running session.
  if (it) stopAfk(role, now);
  else if (!afkSessions.has(role)) startAfk(role, now);
  return { it };
});

on(MsgId.C2S_403, ({ role }, { autoBuyDrug, autoTransfer, monsterId }) => {
  const known = rareBossSpawnsFor(role.race).map(({ id }) => id);
  // Duplicates and bosses unknown to the role's race are dropped silently before the limit
  // applies: two equal known ids and an unknown one count as one. Only too many remaining ids are
  // refused, and the old settings then stay.
  const chosen = [...new Set(monsterId)].filter((id) => known.includes(id));
  if (chosen.length > constants.tuoguanBossNum) refuse(TOO_MANY);
  const guaJiSet = { autoBuyDrug, autoTransfer, monsterId: chosen };
  role.extension = { ...role.extension, guaJiSet };
  return guaJiSet;
});

// A start time of 0 stands for no session.
on(MsgId.C2S_404, ({ role }) => afkSessions.get(role)?.describe() ?? { startTime: 0 });

on(MsgId.C2S_409, ({ role }, { it }) => ({ items: claimAfkItems(role, it === 1) }));

// Requests that aren't possible while the server controls the character

/**
 * Requests that need control of the character, such as fighting, reviving, travelling or entering dungeons. They are
 * refused while the character is AFK. Moves are ignored without an error, as some may still be on their way.
 */
const refusedWhileAfk: readonly number[] = [
  MsgId.C2S_22,
  MsgId.C2S_111,
  MsgId.C2S_201,
  MsgId.C2S_209,
  MsgId.C2S_210,
  MsgId.C2S_211,
  MsgId.C2S_686,
  MsgId.C2S_687,
  MsgId.C2S_541,
  MsgId.C2S_542,
  MsgId.C2S_543,
  MsgId.C2S_1147,
  MsgId.C2S_1161,
  MsgId.C2S_1075,
  MsgId.C2S_302,
  MsgId.C2S_304,
  MsgId.C2S_305,
  MsgId.C2S_309,
  MsgId.C2S_310,
  MsgId.C2S_782,
  MsgId.C2S_783,
  MsgId.C2S_793,
  MsgId.C2S_797,
  MsgId.C2S_702,
  MsgId.C2S_704,
  MsgId.C2S_705,
  MsgId.C2S_709,
  MsgId.C2S_710,
];

// Compares player objects, so the check concerns the player who currently holds an AFK role.
// Requests outside the list pass without a search through the sessions.
requestChecks.push((player, number) => {
  if (refusedWhileAfk.includes(number) && [...afkSessions.keys()].some((role) => role.player === player)) refuse(LED);
});

addGmCommand(
  { cmd: 'host', name: 'Hosting', desc: 'An account whose characters are left to themselves, and how many hours pass' },
  ([account = '', hours]) => {
    const roles = [...(accounts.get(account)?.roles.values() ?? [])].flat();
    // Missing, unreadable or negative hours count as 0, and roles without a session are skipped.
    // An unknown account has no roles, so nothing happens.
    for (const role of roles) afkSessions.get(role)?.skipTime(Math.max(0, Number(hours) || 0) * HOUR);
    return [];
  },
);
