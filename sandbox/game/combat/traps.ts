import type { SkillDataRow } from '../../../src/combat/skills/skill-table.ts';
import { SkillStatus } from '../../../src/core/constants/codes.ts';
import type { Point } from '../../../src/world/geometry/thing-utils.ts';
import { Trap } from '../world/beings/leavings.ts';
import { changeIn } from './changes.ts';
import { calls, strike } from './deeds.ts';
import { type Fighter, isCharacter, isFighter } from './fighter.ts';
import { areEnemies } from './sides.ts';
import { distanceBetween } from './targets.ts';
import { tellCast } from './telling.ts';

/** Pixels from its middle. */
const RADIUS = 50;
/** Milliseconds until it is sharp, and that its end is seen. */
const ARMING = 1000;
const ENDING = 900;
/** `source` of what a trap does. */
const TRAP = 3;

/** Waits for the first enemy who steps into it, and does to him what its skill does. */
class SkillTrap extends Trap {
  private readonly radius: number;
  private sprungAt = 0;

  constructor(
    private readonly layer: Fighter,
    private readonly skill: SkillDataRow,
    cell: Point,
  ) {
    super(`trap${skill.realId}`, layer.id, cell, skill.realId);
    this.radius = RADIUS * (1 + (isCharacter(layer) ? changeIn(layer.role, skill.id, 'range') : 0));
  }

  override live(now: number): void {
    if (this.sprungAt) {
      if (now > this.sprungAt + ENDING) this.region.beings.delete(this);
      return;
    }
    super.live(now);
    if (now < this.bornAt + ARMING || !this.region.beings.has(this)) return;
    const victim = [...this.region.beings]
      .filter(isFighter)
      .find((one) => !one.isDead && areEnemies(this.layer, one, now) && distanceBetween(this, one, now) <= this.radius);
    if (!victim) return;
    this.sprungAt = now;
    const { layer: caster, skill: row } = this;
    const hits = strike({ caster, row, targets: [victim], isSprung: true, now });
    tellCast({ caster, row, status: SkillStatus.Normal, target: victim, hits, source: TRAP, now });
  }
}

export function layTrap(layer: Fighter, skill: SkillDataRow, cell: Point): void {
  layer.region.add(new SkillTrap(layer, skill, cell));
}

calls.trap = layTrap;
