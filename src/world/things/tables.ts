import { DataFileName } from '../../core/tables/data-file-name';
import type { ItemRow, NpcRow } from '../../core/tables/rows';
import { table } from '../../core/tables/table';

interface ModelRow {
  id: string;
  name: string;
  /** Name of the model in `spine/monster/`. */
  resId: string;
}

/** A monster, a pet, or a creature that was summoned. */
export interface CreatureRow extends ModelRow {
  scale: number;
  /** 0: the model has no animation for its death. */
  isDeadAct: number;
  /** Sound that is played when a fight begins. */
  monsterVoice: string;
  /** Strength: 10001 is common, 10004 is a boss. */
  mainType: number;
  lv: number;
  /** Name of the portrait in `images/monsterhead/`. */
  monsteHead: string;
  /** Text of the warning before the creature rushes forward. Empty: a general text. */
  rushTip: string;
}

/** An effect: its id, when it begins, draw order, position, and 1 if it loops. */
export type TrapEffect = readonly string[];

export interface TrapRow {
  id: string;
  /** 0: `addEffect` is shown; 2: `topEffect` and `bottomEffect`; 1: nothing. */
  disType: number;
  disPar1: number;
  disPar2: number;
  /** 1: the trap moves with the character who has set it. */
  followOwner: number;
  /** 1: the trap has a position of its own. Otherwise it is where its owner stands. */
  releaseRule: number;
  /** Animations of the owner when the trap is triggered. */
  action?: readonly string[];
  /** 1: the effects appear at changing positions. */
  topLoop: number;
  bottomLoop: number;
  addEffect: readonly TrapEffect[];
  removeEffect: readonly TrapEffect[];
  topEffect: readonly TrapEffect[];
  bottomEffect: readonly TrapEffect[];
}

/** An effect: its id, milliseconds until it begins, draw order, position on the body, and 1 if it loops. */
export type BuffEffectEntry = readonly string[];

/** A lasting effect on an entity, such as a curse, a shield or a transformation. */
export interface BuffRow {
  id: string;
  name: string;
  desc: string;
  /** Name of the icon in `images/bufficon/`. */
  icon: string;
  /** 1: the buff is shown with an icon. */
  iconSwitch: number;
  /** 1: the buff helps the entity; 0: it harms the entity. */
  causeType: number;
  /** Duration in milliseconds. -1: only the server ends the buff. */
  lastTime: number;
  skillId: number;
  /** Flags, with the indexes in `BUFFTAG` and `OTHER_BUFFTAG`. At `COLOR`, there is a colour instead. */
  pars: readonly (number | string)[];
  pars_0: readonly (number | string)[];
  /** Priority of the buff's colour. If several buffs have one, the highest `showlv` decides. */
  showlv: number;
  buffEffect: readonly BuffEffectEntry[];
  hitEffect: readonly BuffEffectEntry[];
  removeEffect: readonly BuffEffectEntry[];
  /** 1: the effect is a beam to another entity. */
  effectType: number;
  buffAct: readonly string[];
  removeAct: readonly string[];
  removeGm: string;
  addedMagic: readonly string[];
  /** Skills that aren't cast automatically while the player has the buff. */
  withheldSkills?: readonly (number | string)[];
  /** 1: the effect turns with the entity. */
  updateDir: number;
  /** Pixels by which the effect moves up when the entity takes off or mounts. */
  posHeight: number;
  /** Percent for each stack of the buff: more attack, more spell power, and less damage taken. */
  perLayer?: readonly number[];
}

/** An object that can be gathered. */
interface GatherableRow extends ModelRow {
  name: string;
  mainType: number;
  /** Id of the item that the player gets. Empty: none. */
  itemId: string;
}

export const creatureTable = table<CreatureRow>(DataFileName.MonsterData);
export const npcTable = table<NpcRow & ModelRow>(DataFileName.Npc);
export const gatherableTable = table<GatherableRow>(DataFileName.CollectData);
export const trapTable = table<TrapRow>(DataFileName.TrapData);
export const buffTable = table<BuffRow>(DataFileName.BuffData);
export const gearTable = table<ItemRow & { mainType: number; subType: number }>(DataFileName.Equip);
