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
  /** How strong it is: 10001 is common, 10004 a boss. */
  mainType: number;
  lv: number;
  /** Its picture in `images/monsterhead/`. */
  monsteHead: string;
  /** What the ribbon says before it rushes; nothing in particular when it is empty. */
  rushTip: string;
}

/** An effect, when it begins, its draw order, where it hangs, and 1 when it loops. */
export type TrapEffect = readonly string[];

export interface TrapRow {
  id: string;
  /** 0 shows what is added, 2 what lies above and below it, 1 nothing. */
  disType: number;
  disPar1: number;
  disPar2: number;
  /** 1: it goes along with whoever has laid it. */
  followOwner: number;
  /** 1: it lies in a place of its own, else where its owner stands. */
  releaseRule: number;
  /** What whoever has laid it does when it goes off. */
  action?: readonly string[];
  /** 1: its effects appear here and there. */
  topLoop: number;
  bottomLoop: number;
  addEffect: readonly TrapEffect[];
  removeEffect: readonly TrapEffect[];
  topEffect: readonly TrapEffect[];
  bottomEffect: readonly TrapEffect[];
}

/** An effect, the milliseconds until it begins, its draw order, where on the body it hangs, and 1 when it loops. */
export type BuffEffectEntry = readonly string[];

/** Something that lasts on somebody: a curse, a shield, a shape. */
export interface BuffRow {
  id: string;
  name: string;
  desc: string;
  /** In `images/bufficon/`. */
  icon: string;
  /** 1: whoever has it has a tile for it. */
  iconSwitch: number;
  /** 1: it helps him, 0: it harms him. */
  causeType: number;
  /** Milliseconds; -1: the client never ends it by itself. */
  lastTime: number;
  skillId: number;
  /** Flags at the places of `BUFFTAG` and `OTHER_BUFFTAG`; that of `COLOR` is the colour itself. */
  pars: readonly (number | string)[];
  pars_0: readonly (number | string)[];
  /** Of several colours, the highest is shown. */
  showlv: number;
  buffEffect: readonly BuffEffectEntry[];
  hitEffect: readonly BuffEffectEntry[];
  removeEffect: readonly BuffEffectEntry[];
  /** 1: a beam to somebody else. */
  effectType: number;
  buffAct: readonly string[];
  removeAct: readonly string[];
  removeGm: string;
  addedMagic: readonly string[];
  /** Skills that aren't cast automatically while the player has it. */
  withheldSkills?: readonly (number | string)[];
  /** 1: its effect turns with the body. */
  updateDir: number;
  /** By how much its effect rises with whoever takes off, or sits up on a mount. */
  posHeight: number;
  /** Percent for each time it lies on him: of his attack, of his spells, and of the harm that he is spared. */
  perLayer?: readonly number[];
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
export const gearTable = table<ItemRow & { mainType: number; subType: number }>(DataFileName.Equip);
