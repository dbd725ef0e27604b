import { DataFileName } from '../../core/tables/data-file-name';
import type { ItemRow, NpcRow } from '../../core/tables/rows';
import { table } from '../../core/tables/table';

interface ModelRow {
  id: string;
  name: string;
  /** The model in `spine/monster/`. */
  resId: string;
}

/** Also of pets and of what others summon. */
export interface CreatureRow extends ModelRow {
  scale: number;
  /** 0: the model can't show how it dies. */
  isDeadAct: number;
  /** Heard when a fight begins. */
  monsterVoice: string;
}

/** An effect, when it begins, its draw order, where it hangs, and 1 when it loops. */
export type TrapEffect = readonly string[];

export interface TrapRow {
  id: string;
  /** 0 shows what is added, 2 what lies above and below it, 1 nothing. */
  disType: number;
  disPar1: number;
  disPar2: number;
  topLoop: number;
  bottomLoop: number;
  addEffect: readonly TrapEffect[];
  removeEffect: readonly TrapEffect[];
  topEffect: readonly TrapEffect[];
  bottomEffect: readonly TrapEffect[];
}

interface BuffRow {
  id: string;
  /** By how much its effect rises with whoever takes off, or sits up on a mount. */
  posHeight: number;
}

/** Something to gather. */
interface GatherableRow extends ModelRow {
  name: string;
  mainType: number;
  /** What it gives; empty: nothing to carry. */
  itemId: string;
}

export const creatureTable = table<CreatureRow>(DataFileName.MonsterData);
export const personTable = table<NpcRow & ModelRow>(DataFileName.Npc);
export const gatherableTable = table<GatherableRow>(DataFileName.CollectData);
export const trapTable = table<TrapRow>(DataFileName.TrapData);
export const buffTable = table<BuffRow>(DataFileName.BuffData);
export const gearTable = table<ItemRow & { mainType: number }>(DataFileName.Equip);
