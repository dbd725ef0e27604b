import type { SkillDataRow } from '../../../src/combat/skills/skill-table.ts';
import type { Figure } from './all-dungeons.ts';

/** Monster that only appears because of a boss. */
export interface Companion {
  id: string;
  figure: Figure;
  isLord?: true;
  /** Hint that players see while the monster runs. */
  tip?: string;
}

/**
 * Monsters that a boss summons. They fight; fly round the boss and heal him; walk to him and heal him; or run down all
 * players and vanish.
 */
export interface SummonedGroup extends Companion {
  count: number;
  /** Factor for the health of each monster, compared with a normal one. */
  health: number;
  does: 'fight' | 'heal' | 'walk' | 'run';
  /** Part of the boss's health that each monster restores when it reaches him. */
  gift?: number;
  /** The boss is invulnerable while one of these monsters lives. */
  wards?: true;
}

/** Area on the ground that stays, and takes effect once a second on players in it. */
export interface GroundArea {
  /** Id of the area's row among the traps. */
  look: string;
  skill: SkillDataRow;
  seconds: number;
}

/** One of the moves of a boss. Without further fields it is an attack with a warning. */
export interface BossMove {
  /** Skill whose name or hint tells players what to do. */
  skill: SkillDataRow;
  /** Text on the boss's card: what he does, and how players counter it. */
  text?: string;
  /** Chat message of a simulated player who knows the move. Default: the skill's name. */
  shout?: string;
  /** Seconds from one use of the move to the next. */
  every: number;
  /** The boss uses the move while he has at most the part `from` of his health, and more than the part `to`. */
  from?: number;
  to?: number;
  /** The boss uses the move only in heroic dungeons, which are for teams. */
  isHeroic?: true;
  /** The boss uses the move only in the abyss. */
  isAbyss?: true;
  /** Target of the move. Default: the player whom the boss fights. */
  whom?: 'all' | 'farthest' | 'loneliest';
  /** Players can interrupt the move by any stun, or by enough damage. */
  breaks?: true;
  /** Move that follows at once if this one wasn't interrupted. */
  next?: BossMove;

  calls?: SummonedGroup;
  /** The boss lands where the attack hits. */
  leaps?: true;
  /** The boss is invisible until the attack hits. */
  hides?: true;
  /** Area that stays where the attack has hit. */
  leaves?: GroundArea;
  /** The boss runs along a path that players have seen before. */
  rushes?: true;
  /** Part of his health that the boss gets back. */
  heals?: number;
  /** Debuff on one player, or on one player of each team, and the seconds until it bursts. */
  marks?: { buff: string; seconds: number; isForEachTeam?: true };
  /** Two players are tied to each other until they are far enough apart. */
  ties?: true;
  /** The boss holds a player and hits him again and again. */
  holds?: true;
  /** Players in the ring are pulled to the boss. */
  pulls?: true;
  /** The two bosses change places. */
  swaps?: true;
  /** All players in the ring share the damage. Each player outside takes all of it alone. */
  shares?: true;
  /** Hits one half of the room, then the other one, and so on: the number of hits. */
  floods?: number;
  /**
   * Hits the player whom the boss fights when the cast ends. The damage grows with that player's stacks of the weight
   * debuff.
   */
  weighs?: true;
  /** The boss is invulnerable until players have struck stones in the corners: one for each team, but at most three. */
  locks?: true;
}

/**
 * Part of each kind of damage that a raid boss resists, and his additional chances to hit, to dodge and to hit
 * critically.
 */
export type BossResistances = Partial<
  Record<'armor' | 'fire' | 'frost' | 'arcane' | 'nature' | 'shadow' | 'holy' | 'hit' | 'dodge' | 'critical', number>
>;

/** Behaviour and strength of a boss. */
export interface BossBehaviour {
  moves: readonly BossMove[];
  body?: BossResistances;
  /** Normal attack on players near a boss who fights several teams. Default: lightning. */
  blow?: SkillDataRow;
  /**
   * Factor for the boss's health in a normal dungeon, compared with other bosses. Lower if a single player often can't
   * attack him.
   */
  health?: number;
  /** The same factor in a heroic dungeon, where other players can take over. */
  heroicHealth?: number;
  /** Part of his health below which the boss goes berserk. */
  rages?: number;
  /**
   * Part of the damage from the front that gets past the boss's shield, in a normal and in a heroic dungeon. He turns
   * slowly.
   */
  shield?: number;
  heroicShield?: number;
  /** Look of the boss at half of his health. */
  halved?: Companion;
  /** Second boss. When one of the two dies, the other one goes berserk. */
  twin?: Companion & {
    /** Name of the first boss. */
    other: string;
    /** Seconds after which a dead boss revives. Then neither of them goes berserk. */
    rises?: number;
    /** Text about the two bosses on their card. */
    text?: string;
    /** Part of the first boss's health at which the second one appears. */
    from?: number;
  };
}

/** Behaviour of bosses, by their names. */
export type BossBehaviours = Readonly<Record<string, BossBehaviour>>;
