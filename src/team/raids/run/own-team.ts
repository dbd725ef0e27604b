/*
 * Remembers who is in the player's team during a raid and emits an event when that changes.
 * `handleTeams` takes the ids from the server's message, `ownTeam` hands them out only on raid
 * maps, and `clearTeam` drops them without an event.
 */
import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import type { Body } from '../../../net/bodies';
import { TeamFubenManager } from '../team-fuben-manager';

const emptyTeam: ReadonlySet<string> = new Set();
let team = emptyTeam;

/** Ids of the team with which the player has entered this raid, with his own; `undefined` outside raids. */
export const ownTeam = (): ReadonlySet<string> | undefined =>
  TeamFubenManager.isTeamFuBenMap(GlobalData.playerData.curMapId) ? team : undefined;

export function handleTeams({ players }: Body<'TeamFuBenPlayer'>): void {
  const own = players.find(({ teamGroup }) => teamGroup.some(({ id }) => id === GlobalData.selfId));
  const ids = new Set(own?.teamGroup.map(({ id }) => id));
  // Equal size and no unknown id mean equal sets, so a repeated or reordered list emits nothing.
  if (ids.size === team.size && [...ids].every((id) => team.has(id))) return;
  team = ids;
  EventCenter.instance.emit(EventType.PLAYER_GROUP_CHANGED);
}

export function clearTeam(): void {
  team = emptyTeam;
}
