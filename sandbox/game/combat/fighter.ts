import type { SkillDataRow } from '../../../src/combat/skills/skill-table.ts';
import type { Point } from '../../../src/world/geometry/thing-utils.ts';
import type { BuffKind } from '../../tables/buffs.ts';
import type { Being } from '../world/beings/being.ts';
import type { Character } from '../world/beings/characters.ts';
import type { Monster } from '../world/beings/monsters.ts';
import type { ActiveBuff } from './buffs.ts';
import type { Strength } from './rules.ts';

/** Milliseconds after the last attack until a fight is over. */
const FIGHT_TIMEOUT_MS = 4000;

/** Fight state of a character or monster. */
export class Fight {
  /** Time of the last attack by or against this fighter. */
  lastAttackAt = Number.NEGATIVE_INFINITY;
  /** Damage that each enemy has done to this fighter. */
  readonly harmBy = new Map<Fighter, number>();
  /**
   * How much this fighter wants to attack each enemy: the highest value decides a monster's target. Damage raises an
   * enemy's value, and so does healing.
   */
  readonly grudges = new Map<Fighter, number>();
  /** Active buffs, by the ids of the buffs' table rows. */
  readonly buffs = new Map<string, ActiveBuff>();

  isOn(now: number): boolean {
    return now < this.lastAttackAt + FIGHT_TIMEOUT_MS;
  }

  forgetEnemies(): void {
    this.harmBy.clear();
    this.grudges.clear();
  }
}

/** Character or monster that can fight. */
export interface Fighter extends Being {
  readonly fight: Fight;
  readonly strength: Strength & { defence: number };
  readonly hp: number;
  /** Fighter who has summoned this one. Both are on the same side. */
  readonly master?: Fighter;
  /** Whether nothing can damage the fighter now. */
  readonly isImmune?: boolean;
  /** Pixels by which attacks on the fighter reach farther, for large monsters. */
  readonly extraReach?: number;
  /** The fighter's strength against a skill, if the defence depends on the type of damage. */
  strengthAgainst?(row: SkillDataRow): Fighter['strength'];
  /** The fighter's strength for a skill used on `target`, if the strength differs between targets. */
  strengthFor?(target: Fighter, row: SkillDataRow): Fighter['strength'];
  /** Share of the damage from this position that gets past the fighter's shield. */
  damageShareFrom?(from: Point): number;
  /** Whether the dead fighter will get up again in a moment. */
  willGetUp?(now: number): boolean;
  /** Whether the buff has no effect on the fighter now. */
  resists?(buff: BuffKind): boolean;
  /** Sets the health; 0 is death. Sends nothing, as players learn the new health from the message about the attack. */
  setHealth(hp: number): void;
}

export const isFighter = (being: Being | undefined): being is Fighter => being !== undefined && 'fight' in being;

export const isCharacter = (fighter: Fighter): fighter is Character => fighter.kind === 'player';

/** Whether `being` is a wild monster, and wasn't summoned by another fighter. */
export const isMonster = (being: Being): being is Monster => 'might' in being && isFighter(being) && !being.master;
