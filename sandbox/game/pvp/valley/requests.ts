/*
 * Answers the client's questions about standings, running battles and military ranks, and adds GM
 * commands and the chat group of a battle's side. The state lives in other modules, and the
 * handlers mostly read it; marking rank news as seen is their one change. The GM commands act on
 * all running battles, except for the one that adds kills to the character's career.
 */
import { factionOf } from '../../../../src/core/record/identity.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Role } from '../../characters/role.ts';
import { svrTime } from '../../server/clock.ts';
import { endOfWeek } from '../../server/days.ts';
import { addGmCommand } from '../../server/gm-commands.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { chatGroups } from '../../social/chat/logs.ts';
import { describeAccountOf } from '../../social/guilds/describe.ts';
import { findCharacter } from '../../social/simulated-players.ts';
import { describeRole } from '../../world/played-characters.ts';
import { type Battle, battleOf, battles } from './battle.ts';
import { careerOf, highestRankedOf, rankNumberOf, rankShareOf } from './military-ranks.ts';
import { battleCommands } from './phases.ts';
import { isWaiting } from './queue.ts';
import { honourOf, valleyStandingOf } from './records.ts';
import { BLUE, RED } from './sides.ts';

const OUTSIDE = addReason(11960, 'You are not in the valley.');
const NO_NEWS = addReason(11961, 'Your rank is the one that you know.');
const UNKNOWN = addReason(11962, 'Nobody knows that character.');

const requireBattle = (role: Role): Battle => battleOf(role) ?? refuse(OUTSIDE);

on(MsgId.C2S_1146, ({ role }) => ({
  currJunXian: careerOf(role).rank,
  weekHonor: honourOf(role),
  score: valleyStandingOf(role).points,
  match: Number(isWaiting(role)),
}));
on(MsgId.C2S_1152, ({ role }) => ({ logInfoList: [...valleyStandingOf(role).reports] }));
// Refuses outside a battle, while the next two requests answer with an empty object.
on(MsgId.C2S_1155, ({ role }) => requireBattle(role).describe(Date.now()));
on(MsgId.C2S_1156, ({ role }) => battleOf(role)?.owners ?? {});

on(MsgId.C2S_1159, ({ role }) => battleOf(role)?.describePositions(Date.now()) ?? {});

// Military ranks

on(MsgId.C2S_1191, ({ role }) => {
  const { rank, rankBefore, best, kills, before, total } = careerOf(role);
  // There may be no such character, or it may not be found; the answer then has no playerInfo.
  const first = highestRankedOf(factionOf(role.race));
  const holder = first && findCharacter(first);
  return {
    currJunXian: rank,
    sqJunXian: rankBefore,
    maxJunXian: best,
    currKillCount: kills,
    sqKillCount: before,
    totalKillCount: total,
    currRank: rankShareOf(role) ? rankShareOf(role).toFixed(4) : '1',
    endTime: endOfWeek() - svrTime(),
    ...(holder && { playerInfo: describeRole(holder) }),
  };
});

on(MsgId.C2S_1192, ({ role }) => {
  const career = careerOf(role);
  // The news can be fetched once: the flag is cleared below, and a second request is refused. The
  // number in the answer is 1 if the new rank's number is lower than the old one's.
  if (!career.hasNews) refuse(NO_NEWS);
  career.hasNews = false;
  return { intValue: Number(rankNumberOf(career.rank) < rankNumberOf(career.rankBefore)), strValue: career.rank };
});

on(MsgId.C2S_1193, (_player, { str }) => describeAccountOf(findCharacter(str) ?? refuse(UNKNOWN)));

// GM commands

for (const [word, side] of [
  ['red', RED],
  ['blue', BLUE],
] as const) {
  // A missing or unreadable amount counts as 0.
  battleCommands.set(word, (_role, resources) => {
    for (const battle of battles) battle.resources[side] = Number(resources) || 0;
  });
}
// Adds one kill if the count is missing, 0 or not a number.
battleCommands.set('kills', (role, count) => careerOf(role).addKills(Number(count) || 1));

addGmCommand(
  { cmd: 'flag', name: 'Flag', desc: 'Its template, such as Cj50050115, and the side that takes it' },
  ([tempId = '', side]) => {
    // Only '2' means blue; anything else, even nothing, gives the flag to red.
    for (const battle of battles) battle.captureByCommand(tempId, side === '2' ? BLUE : RED);
    return [];
  },
);

chatGroups.side = (role) => {
  // Characters without a player are looked for in each battle. The key joins region and side, so
  // opponents don't share a group, and outside a battle there is none.
  const battle = role.player ? battleOf(role) : [...battles].find((one) => one.sideOf(role));
  return battle && `${battle.region.id} ${battle.sideOf(role)}`;
};
