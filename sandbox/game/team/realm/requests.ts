/*
 * Handles the client's requests about the illusion realm and registers a GM command for it.
 * Entering a floor checks the role's state and progress, joins the partners from `partnersIn` to a
 * solo party and starts a `RealmRun`. Later requests find that run again through `runOf`, so
 * nothing about a running floor is stored here. The handlers register while the module loads.
 */
import { MINUTE } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { isGarden } from '../../../../src/team/realm/garden.ts';
import { isMode, realmGrounds } from '../../../tables/illusion-grounds.ts';
import { floors } from '../../../tables/illusion-realm.ts';
import { functions } from '../../../tables/unlocking.ts';
import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';
import { restoreHealth } from '../../characters/strength.ts';
import { SOLO } from '../../dungeon/party.ts';
import { runOf, soloParty, startFreeRun } from '../../dungeon/runs/runs.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { addWorldCommand } from '../../world/gm-commands.ts';
import { playedCharacters } from '../../world/played-characters.ts';
import { realmProgressOf } from './progress.ts';
import { currentRealmResults, recordResult } from './rankings.ts';
import { RealmRun } from './realm-run.ts';
import { modeFor, partnersIn } from './teams.ts';

const TOO_EARLY = addReason(11824, 'The mirrors do not know you yet.');
const ELSEWHERE = addReason(11825, 'The mirrors stand in the garden. Go there first.');
const FALLEN = addReason(11826, 'Revive your character first.');
const SHUT = addReason(11827, 'This mirror is still locked.');
const NOT_NEXT = addReason(11828, 'You can only enter your next floor.');
const NOT_INSIDE = addReason(11829, 'You are not behind a mirror.');

/**
 * Read once while the module loads. The row with this id must exist, since its absence would make
 * the import itself throw.
 */
const [MIN_LEVEL] = functions.find(({ id }) => id === 'so_huanjing')!.openPars as [number];

const realmRunOf = (role: Role): RealmRun | undefined => {
  // The role may be in a different kind of run, which counts here as not being behind a mirror.
  const run = runOf(role);
  return run instanceof RealmRun ? run : undefined;
};
const requireRealmRun = (role: Role): RealmRun => realmRunOf(role) ?? refuse(NOT_INSIDE);

on(MsgId.C2S_941, ({ role }) => realmProgressOf(role).describe());

on(MsgId.C2S_943, ({ role }) => {
  const found = realmProgressOf(role).claimChest();
  return { list: found.map(([strValue, intValue]) => ({ strValue, intValue })) };
});

on(MsgId.C2S_949, ({ role }, { intValue, intValue2: number, strValue: mapId }) => {
  const mode = modeFor(intValue);
  // Mode 3 and number 7 look up the key `3_7`. An unknown floor gives undefined, which is refused
  // only in the last check below.
  const floor = floors.get(`${mode}_${number}`);
  const before = realmRunOf(role);
  // A second tap on the same floor is ignored.
  if (before && !before.isOver && before.floor === floor) return;
  if (role.record.lv < MIN_LEVEL) refuse(TOO_EARLY);
  // Any run that `runOf` still returns is refused here, including a realm run that is over or on
  // another floor.
  if (!isGarden(role.place.mapId) || runOf(role)) refuse(ELSEWHERE);
  if (playedCharacters.get(role)?.isDead) refuse(FALLEN);
  const progress = realmProgressOf(role);
  if (!progress.isUnlocked(mode)) refuse(SHUT);
  // With floor 6 as the highest cleared, only number 7 passes, so cleared floors can't be entered
  // again. The client's map must also be the one of the mode.
  if (!floor || number !== progress.floorOf(mode) + 1 || mapId !== realmGrounds.get(mode)!.id) refuse(NOT_NEXT);
  const fellows = partnersIn(role, mode);
  // Comes after the last check, because `refuse` throws: a refused request heals nobody.
  for (const one of [role, ...fellows.map((fellow) => fellow.role)]) restoreHealth(one);
  const party = { ...soloParty(role, mapId), fellows, floor: number, allocationType: fellows.length ? SOLO : 0 };
  startFreeRun(party, (those, now) => new RealmRun(those, floor, now));
});

on(MsgId.C2S_950, ({ role }) => requireRealmRun(role).describeMembers(role, Date.now()));
on(MsgId.C2S_951, ({ role }) => requireRealmRun(role).describeBosses(Date.now()));

/** After a lost connection the player may have missed the result. */
characterEvents.becomesReady.add('illusion realm', (role) => realmRunOf(role)?.sendResult());

/** Actions of the GM command, by its first word. */
const actionsByWord: Readonly<Record<string, (role: Role) => void>> = {
  chest: (role) => realmProgressOf(role).fillChest(),
  // Without a realm run, "win" and "lose" do nothing.
  win: (role) => realmRunOf(role)?.finishFloor(Date.now(), true),
  lose: (role) => realmRunOf(role)?.finishFloor(Date.now(), false),
};

const desc =
  'A mode, 1, 3 or 5, and its highest floor that you have cleared; "chest" fills it; "win" or "lose" on a floor';
addWorldCommand('realm', 'Illusion realm', desc, ({ role }, [what = '', number]) => {
  // A word such as "chest" gives NaN as the mode, and a missing or unreadable floor becomes 0.
  const [mode, floor] = [Number(what), Number(number) || 0];
  actionsByWord[what]?.(role);
  if (isMode(mode)) {
    realmProgressOf(role).setHighestFloor(mode, floor);
    const party = [role, ...partnersIn(role, mode).map((fellow) => fellow.role)];
    // Floor 0 changes the progress without adding a result to the rankings. Otherwise the floor is
    // read back from the progress, so that both agree.
    if (floor > 0)
      recordResult(currentRealmResults(), mode, {
        floor: realmProgressOf(role).floorOf(mode),
        time: 2 * MINUTE,
        party,
      });
  }
  realmProgressOf(role).sendProgress();
});
