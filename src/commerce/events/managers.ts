import { SingletonManager } from '../../core/start/singleton';
import type { BeastState } from './beast/beast-state';
import { veterans } from './cycle/veterans';
import { XunHuanManager } from './cycle/xun-huan-manager';
import type { BoardState } from './draws/board-state';
import { type Feast, tabOf } from './feast';
import { FeastManager } from './feast-manager';
import { aprilFools } from './feasts/april-fools';
import { halfYear } from './feasts/half-year';
import { spring } from './feasts/spring';
import type { BoxesState } from './hunts/boxes-state';
import type { BoxesWon } from './hunts/won-dlg';
import { homecoming } from './returning/homecoming';
import { ReturnActivityManager } from './returning/return-activity-manager';

export class AprilFoolsManager extends FeastManager {
  override readonly feast = aprilFools;

  showAprilFoolReward(won: BoxesWon): void {
    this.stateOf<BoxesState>(tabOf(aprilFools, 'boxes')!).listRewards(won);
  }
}

export class SpringManager extends FeastManager {
  override readonly feast = spring;

  get rankListData(): NonNullable<BeastState['ranking']>['arenaRankPlayer'] {
    return this.stateOf<BeastState>(tabOf(spring, 'beast')!).ranking?.arenaRankPlayer ?? [];
  }

  /** Current round of the event's board; 0: not requested yet. */
  get prizeLun(): number {
    return this.stateOf<BoardState>(tabOf(spring, 'board')!).info?.curLun ?? 0;
  }
}

export class HalfYearManager extends FeastManager {
  override readonly feast = halfYear;
}

type ManagerClass = new () => FeastManager;
const managers = new Map<Feast, ManagerClass>([
  [aprilFools, AprilFoolsManager],
  [spring, SpringManager],
  [halfYear, HalfYearManager],
  [homecoming, ReturnActivityManager],
  [veterans, XunHuanManager],
]);

/** Makes a manager class for an event. Only managers that other modules use by name have classes of their own. */
const makeManager = (feast: Feast): ManagerClass =>
  class extends FeastManager {
    override readonly feast = feast;
  };

function managerClassOf(feast: Feast): ManagerClass {
  const Manager = managers.get(feast) ?? makeManager(feast);
  managers.set(feast, Manager);
  return Manager;
}

/** Returns the manager of an event, or `undefined` before the game has begun. */
export const knownManagerOf = (feast: Feast) => SingletonManager.find(managerClassOf(feast));

export const managerOf = (feast: Feast): FeastManager =>
  knownManagerOf(feast) ?? SingletonManager.create(managerClassOf(feast));
