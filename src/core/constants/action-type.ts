/** Names of the animations that a model has for what an entity does. */
export const ActionType = {
  STAND: 'idle',
  WALK: 'walk',
  FLY: 'fly',
  IDLE_FLY: 'idle_fly',
  DIE: 'die',
  APPEAR: 'appear',
  RELIVE: 'relive',
  TAKE_OFF: 'take_off',
  LANDING: 'landing',
  SPRINT: 'sprint',
  /** Stance of the hunter while he channels a skill, and walking in that stance. */
  LIAN_CHUO: 'lian_chuo',
  LIAN_CHUO_RUN: 'lian_chuo_run',
  /** Phases of a cast: the first hit, the part that repeats until the cast ends, and the end. */
  SKILL: 'skill',
  SKILL1: 'skill1',
  SKILL3: 'skill3',
  ONE_HANDED: 'one_handed',
  /** Attacks of the hunter: shots with the bow, and a hit at close range. */
  BOW: 'bow',
  BOW2: 'bow2',
  YUAN2JIN: 'yuan2jin',
  /** Channelling a skill, and gathering. */
  SPELL: 'spell',
  DRAGON_FIRE: 'dragon_fire',
  GRIDBLOCK: 'gridblock',
  MENGCI: 'mengci',
  SHIELD_STRIKE: 'shield_strike',
} as const;
export type ActionType = (typeof ActionType)[keyof typeof ActionType];
