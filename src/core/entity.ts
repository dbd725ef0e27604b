import type { AttValue, NetData } from './record/net-data';
import type { AttChanges } from './record/player-attr-change-manager';

/** An entity in the world, as far as this module uses it. Keys of attributes are the numbers of `NET_ATT`. */
export interface Entity {
  readonly id: string;
  getData(): NetData;
  /** Called after attributes have changed. `getData` returns the new values already. */
  updateAttData(changes: AttChanges): void;
  notifyRelive(): void;
  speedChanged(): void;
  playLevelUpEff(): void;
  getAttValue(key: number): AttValue | undefined;
  /** Sets an attribute and shows the change. */
  setAttValue(key: number, value: AttValue): void;
}
