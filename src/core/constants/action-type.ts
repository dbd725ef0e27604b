/** The animations of a model, by what an entity does. */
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
  /** The hunter's stance while he channels, and walking in it. */
  LIAN_CHUO: 'lian_chuo',
  LIAN_CHUO_RUN: 'lian_chuo_run',
  /** Phases of a cast: the first blow, what is repeated until it ends, and the end. */
  SKILL: 'skill',
  SKILL1: 'skill1',
  SKILL3: 'skill3',
  ONE_HANDED: 'one_handed',
  /** The hunter's shots, and his blow at close range. */
  BOW: 'bow',
  BOW2: 'bow2',
  YUAN2JIN: 'yuan2jin',
  /** Channelling and gathering. */
  SPELL: 'spell',
  DRAGON_FIRE: 'dragon_fire',
  GRIDBLOCK: 'gridblock',
  MENGCI: 'mengci',
  SHIELD_STRIKE: 'shield_strike',
} as const;
export type ActionType = (typeof ActionType)[keyof typeof ActionType];
