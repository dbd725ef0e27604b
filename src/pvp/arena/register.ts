/*
 * Connects the two arena managers to the rest of the game: it starts them, feeds them with the
 * server's messages and derives red dots from their state. Each message handler first writes to
 * its manager and then emits an event, so that listeners, which get no arguments, read the new
 * state from the manager. Rankings and statuses have separate events, and the dots listen only to
 * the latter, apart from the change of day.
 */
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { startup } from '../../core/start/main-manager';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { featureDots } from '../../ui/dialogs/features';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { singleEntrants, teamEntrants } from '../fights/entrants';
import { ArenaCrossServerManager } from './arena-cross-server-manager';
import { ArenaManager } from './arena-manager';
import { SignUpArena } from './arena-state';
import './fights';
import { canFormTeam } from './team';

/**
 * Adds the events to the shared list of types. The empty tuples mean that emit takes no further
 * arguments.
 */
declare module '../../core/events/event-center' {
  interface EventArgs {
    ARENA_UPDATE: [];
    ARENA_STATUSUPDATE: [];
    CROSS_ARENA_UPDATE: [];
    CROSS_ARENA_STATUSUPDATE: [];
  }
}

const { instance: events } = EventCenter;
/**
 * Functions rather than constants: the instance is looked up at each use, so none is created on
 * import and none is kept after the singletons are destroyed.
 */
const localArena = () => ArenaManager.getInstance();
const crossServerArena = () => ArenaCrossServerManager.getInstance();

startup.add('ArenaManager', { on: 'INIT_MANAGER', step: 23, start: localArena });
startup.add('ArenaCrossServerManager', { on: 'INIT_MANAGER', step: 28, start: crossServerArena });

messages.add(MsgId.S2C_631, 'ArenaManager', (ranking) => {
  // Must come before the event, or views would draw the old ranking.
  Object.assign(localArena(), {
    rankListData: singleEntrants(ranking),
    myRank: ranking.myRank,
    myScore: ranking.myScore,
  });
  events.emit(EventType.ARENA_UPDATE);
});
messages.add(MsgId.S2C_640, 'ArenaManager', (status) => {
  localArena().handleStatus(status);
  events.emit(EventType.ARENA_STATUSUPDATE);
});
// The career shares the event of the status, so whatever redraws for one also does for the other,
// including the red dots.
messages.add(MsgId.S2C_643, 'ArenaManager', (career) => {
  localArena().ArenaShengYaStatus = career;
  events.emit(EventType.ARENA_STATUSUPDATE);
});

messages.add(MsgId.S2C_961, 'ArenaCrossServerManager', (ranking) => {
  Object.assign(crossServerArena(), {
    rankListData: teamEntrants(ranking),
    myRank: ranking.myRank,
    myScore: ranking.myScore,
  });
  events.emit(EventType.CROSS_ARENA_UPDATE);
});
messages.add(MsgId.S2C_970, 'ArenaCrossServerManager', (status) => {
  crossServerArena().handleStatus(status);
  events.emit(EventType.CROSS_ARENA_STATUSUPDATE);
});

redDots.add('checkArena', {
  ids: [RedPointId.arenaTiaozhan, RedPointId.arenaBaoming, RedPointId.arenaBaoxiang, RedPointId.arenaShengYa],
  group: RedPointId.arenaAllred,
  gate: 'so_arena',
  on: [EventType.ARENA_STATUSUPDATE, EventType.CROSS_ARENA_STATUSUPDATE],
  // The answers belong to the ids by position: rule 1 lights arenaTiaozhan, rule 4 arenaShengYa.
  // Reordering one list means reordering the other.
  check: () => [1, 2, 3, 4].map((rule) => localArena().onGetArenaBtnRed(rule)),
});
// Listens to the events of both arenas because the check for signing up also reads the local
// arena's baomingType.
redDots.add('checkCrossArena', {
  ids: [RedPointId.crossArenaBaoMing, RedPointId.crossArenaTZ, RedPointId.crossArenaBx, RedPointId.crossArenaJl],
  group: RedPointId.crossArenaAllred,
  gate: 'so_arena',
  on: [EventType.ARENA_STATUSUPDATE, EventType.CROSS_ARENA_STATUSUPDATE, EventType.DAY_UPDATE],
  attributes: [NET_ATT.net_lv],
  // Signing up isn't offered to characters who fight in 1v1, nor to accounts with too few characters for a team.
  check: () =>
    [1, 2, 3, 4].map(
      (rule) =>
        crossServerArena().onGetCrossArenaBtnRed(rule) &&
        (rule !== 1 || (localArena().baomingType === SignUpArena.nowhere && canFormTeam())),
    ),
});
// The dot of the whole feature collects the same groups as the tabs of the arena dialog.
featureDots.add('so_arena', [RedPointId.arenaAllred, RedPointId.crossArenaAllred, RedPointId.moxi_task_red]);
