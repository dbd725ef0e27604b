import type { SkillDataRow } from '../../../src/combat/skills/skill-table.ts';
import type { Point } from '../../../src/world/geometry/thing-utils.ts';
import type { BuffKind } from '../../tables/buffs.ts';
import type { Being } from '../world/beings/being.ts';
import type { Character } from '../world/beings/characters.ts';
import type { Monster } from '../world/beings/monsters.ts';
import type { Lasting } from './buffs.ts';
import type { Strength } from './rules.ts';

/** Milliseconds after the last blow until a fight is over. */
const CALM = 4000;

/** Where somebody stands in his fights. */
export class Fight {
  /** When he has struck or was struck. */
  lastBlow = Number.NEGATIVE_INFINITY;
  /** How much harm each one has done to him. */
  readonly harmBy = new Map<Fighter, number>();
  /** How much it minds them: not the harm alone. */
  readonly grudges = new Map<Fighter, number>();
  /** What lasts on him, by the ids of their rows. */
  readonly buffs = new Map<string, Lasting>();

  isOn(now: number): boolean {
    return now < this.lastBlow + CALM;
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
  /** Who has called it, and on whose side it fights. */
  readonly master?: Fighter;
  /** Nothing can hurt it now. */
  readonly isImmune?: boolean;
  /** Pixels by which it can be struck from farther away. */
  readonly girth?: number;
  /** Where it minds some skills less than others. */
  strengthAgainst?(row: SkillDataRow): Fighter['strength'];
  /** What it strikes that one with, where each bears another one. */
  strengthFor?(target: Fighter, row: SkillDataRow): Fighter['strength'];
  /** The part of a blow from there that gets past his shield. */
  passing?(from: Point): number;
  /** He lies there for a moment only. */
  willRise?(now: number): boolean;
  /** Whether such a thing doesn't stay on him now. */
  withstands?(buff: BuffKind): boolean;
  /** 0 is death. Whoever sees the blow hears of it from that, so nobody else tells it. */
  setHealth(hp: number): void;
}

export const isFighter = (being: Being | undefined): being is Fighter => being !== undefined && 'fight' in being;

export const isCharacter = (fighter: Fighter): fighter is Character => fighter.kind === 'player';

/** Wild ones only. */
export const isMonster = (being: Being): being is Monster => 'might' in being && isFighter(being) && !being.master;
