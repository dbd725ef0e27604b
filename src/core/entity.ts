import type { AttValue, NetData } from './record/net-data';
import type { AttChanges } from './record/player-attr-change-manager';

/** What this module needs to know of an entity in the world. Keys of attributes are the numbers of `NET_ATT`. */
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
