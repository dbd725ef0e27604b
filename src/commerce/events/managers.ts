import { SingletonManager } from '../../core/start/singleton';
import type { Feast } from './feast';
import { FeastManager } from './feast-manager';
import { aprilFools } from './feasts/april-fools';
import { halfYear } from './feasts/half-year';
import { spring } from './feasts/spring';

export class AprilFoolsManager extends FeastManager {
  override readonly feast = aprilFools;
}

export class SpringManager extends FeastManager {
  override readonly feast = spring;
}

export class HalfYearManager extends FeastManager {
  override readonly feast = halfYear;
}

type Manager = new () => FeastManager;
const managers = new Map<Feast, Manager>([
  [aprilFools, AprilFoolsManager],
  [spring, SpringManager],
  [halfYear, HalfYearManager],
]);

/** A feast needs one of its own only where others ask for it by name. */
const makeManager = (feast: Feast): Manager =>
  class extends FeastManager {
    override readonly feast = feast;
  };

export function managerOf(feast: Feast): FeastManager {
  const Manager = managers.get(feast) ?? makeManager(feast);
  managers.set(feast, Manager);
  return SingletonManager.find(Manager) ?? SingletonManager.create(Manager);
}
