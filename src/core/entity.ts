import type { AttValue, NetData } from './record/net-data';
import type { AttChanges } from './record/player-attr-change-manager';

/** What the core knows of an entity in the world. Attributes go by the numbers of `NET_ATT`. */
export interface Entity {
  readonly id: string;
  getData(): NetData;
  /** The bag holds the new values already. */
  updateAttData(changes: AttChanges): void;
  notifyRelive(): void;
  speedChanged(): void;
  playLevelUpEff(): void;
  getAttValue(key: number): AttValue | undefined;
  /** Also shows the change. */
  setAttValue(key: number, value: AttValue): void;
}
