/*
 * Answers the client's questions about a player's standing in the realm and its reward chests,
 * opens a chest on request, and adds a GM command that sets a best floor. Everything rests on the
 * role's `Progress`, which is fetched anew for each request because a new season replaces the
 * object.
 */
import { MsgId } from '../../../../src/net/message-proto.ts';
import { realmChests, realmPlaces } from '../../../tables/dungeons/realm.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { addWorldCommand } from '../../world/gm-commands.ts';
import { coinsOf, isDouble } from './coins.ts';
import { progressOf } from './progress.ts';

const NOT_YET = addReason(11243, 'Climb higher for this chest.');
const CLAIMED = addReason(11244, 'You have opened this chest already.');

/** States of a reward chest. */
const [CLOSED, CLAIMABLE, OPEN] = [0, 1, 2];

/**
 * Used for normal and challenge floors alike. Whether a dungeon is open depends on the farthest
 * floor of all seasons, so it's the same in both lists.
 */
function describePlaces(role: Role, floors: ReadonlyMap<string, number>) {
  const list = Array.from(realmPlaces.keys(), (mapId) => ({
    strValue: mapId,
    intValue: Number(progressOf(role).isOpen(mapId)),
    intValue2: floors.get(mapId) ?? 0,
    strValue2: isDouble(mapId) ? '0' : '1',
  }));
  return [{ list }];
}

function describe(role: Role) {
  const { floors, challenges } = progressOf(role);
  return {
    miJingBiCount: coinsOf(role),
    damijinglist: describePlaces(role, floors),
    dmjChallengelist: describePlaces(role, challenges),
  };
}

on(MsgId.C2S_781, ({ role }) => describe(role));

on(MsgId.C2S_801, ({ role }) => {
  const progress = progressOf(role);
  // Claimed chests must be tested first, since `canClaim` is false for them too and they would
  // show as closed.
  const stateOf = (chest: (typeof realmChests)[number]) =>
    progress.claimed.has(chest.id) ? OPEN : progress.canClaim(chest) ? CLAIMABLE : CLOSED;
  return {
    str: `${progress.best}`,
    list: realmChests.map((chest) => ({ strValue: chest.id, intValue: stateOf(chest) })),
  };
});

on(MsgId.C2S_802, ({ role }, { str }) => {
  const progress = progressOf(role);
  // An unknown id gets the same refusal as a chest that is still locked.
  const chest = realmChests.find(({ id }) => id === str) ?? refuse(NOT_YET);
  if (!progress.canClaim(chest)) refuse(progress.claimed.has(str) ? CLAIMED : NOT_YET);
  // Without this mark the chest could be opened again, and its contents would also be mailed at
  // the end of the season.
  progress.claimed.add(str);
  bagsOf(role).change((draft) => {
    for (const [item, count] of chest.rewards) draft.earn(role, item, Number(count));
  });
  return { str };
});

const desc = 'Your best floor of a place such as f3001; "challenge" behind it: also with the rules of the season';
addWorldCommand('floor', 'Floor', desc, ({ role }, [mapId = '', count, mode]) => {
  // `setByOrder` stores any id, and a floor for an unknown place would count towards the best
  // floor.
  if (!realmPlaces.has(mapId)) return;
  // A missing or unreadable floor counts as 0. This can also lock dungeons again, because the
  // order resets the farthest floor.
  progressOf(role).setByOrder(mapId, Number(count) || 0, mode === 'challenge');
  role.player?.push(MsgId.S2C_781, describe(role));
});
