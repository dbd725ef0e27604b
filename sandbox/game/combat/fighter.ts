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
  lastBlow = Number.NEGATIVE_INFINITY;
  /** Damage that each enemy has done to this fighter. */
  readonly harmBy = new Map<Fighter, number>();
  /**
   * How much this fighter wants to attack each enemy: a monster's target has the highest value. It grows with damage,
   * and with healing for others.
   */
  readonly grudges = new Map<Fighter, number>();
  /** Active buffs, by the ids of their table rows. */
  readonly buffs = new Map<string, ActiveBuff>();

  isOn(now: number): boolean {
    return now < this.lastBlow + FIGHT_TIMEOUT_MS;
  }

  forget(): void {
    this.harmBy.clear();
    this.grudges.clear();
  }
}

/** A character or a monster. */
export interface Fighter extends Being {
  readonly fight: Fight;
  readonly strength: Strength & { defence: number };
  readonly hp: number;
  /** Fighter who has summoned this one, and for whom it fights. */
  readonly master?: Fighter;
  /** Whether nothing can damage it now. */
  readonly isImmune?: boolean;
  /** Pixels by which attacks on it reach farther, as it is large. */
  readonly extraReach?: number;
  /** Its strength against this skill, where its defence depends on the type of damage. */
  strengthAgainst?(row: SkillDataRow): Fighter['strength'];
  /** Its strength when it uses this skill on that target, where it differs between them. */
  strengthFor?(target: Fighter, row: SkillDataRow): Fighter['strength'];
  /** Share of the damage from this position that gets past its shield. */
  damageShareFrom?(from: Point): number;
  /** Whether it will get up again in a moment, though it is dead. */
  willRise?(now: number): boolean;
  /** Whether this buff has no effect on it now. */
  resists?(buff: BuffKind): boolean;
  /** Sets the health; 0 is death. Sends nothing: players who see the attack learn it from the attack's message. */
  setHealth(hp: number): void;
}

export const isFighter = (being: Being | undefined): being is Fighter => being !== undefined && 'fight' in being;

export const isCharacter = (fighter: Fighter): fighter is Character => fighter.kind === 'player';

/** Whether it is a wild monster, not one that somebody has summoned. */
export const isMonster = (being: Being): being is Monster => 'might' in being && isFighter(being) && !being.master;
