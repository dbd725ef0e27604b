import { PopManager } from '../../ui/popups/pop-manager';
import { allRooms } from './room-kinds';

/** Calls `go` when the player has agreed to leave the current team. Without a team, calls `alone` at once. */
export function confirmLeavingTeam(go: () => void, alone = go): void {
  const team = allRooms().find(({ currentRoom }) => currentRoom);
  if (team) PopManager.showPop(team.isLeader ? 'Your team will be disbanded.' : 'You will leave your team.', go);
  else alone();
}
