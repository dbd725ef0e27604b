import { PopManager } from '../../ui/popups/pop-manager';
import { allRooms } from './room-kinds';

/** For whoever is about to go somewhere alone: his team won't wait, so he is asked first. Without one he does as `alone` says. */
export function leaveTeam(go: () => void, alone = go): void {
  const team = allRooms().find(({ held }) => held);
  if (team) PopManager.showPop(team.isLeader ? 'Your team will be disbanded.' : 'You will leave your team.', go);
  else alone();
}
