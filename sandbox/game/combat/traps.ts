import type { SkillDataRow } from '../../../src/combat/skills/skill-table.ts';
import { SkillStatus } from '../../../src/core/constants/codes.ts';
import type { Point } from '../../../src/world/geometry/thing-utils.ts';
import { Trap } from '../world/beings/items-and-traps.ts';
import { applySkill, skillHandlers } from './apply-skill.ts';
import { changeIn } from './changes.ts';
import { type Fighter, isCharacter, isFighter } from './fighter.ts';
import { reportCast } from './report-cast.ts';
import { areEnemies } from './sides.ts';
import { distanceBetween } from './targets.ts';

/** Pixels from a trap's middle in which an enemy triggers the trap. */
const TRIGGER_RADIUS = 50;
/** Milliseconds until a new trap works, and for which the end of the trap can be seen. */
const ARMING_MS = 1000;
const ENDING_MS = 900;
/** `source` in message 111 of a hit that comes from a trap. */
const TRAP_SOURCE = 3;

/** Trap that waits for the first enemy inside, and applies the trap's skill to this enemy. */
class SkillTrap extends Trap {
  private readonly radius: number;
  private sprungAt = 0;

  constructor(
    private readonly layer: Fighter,
    private readonly skill: SkillDataRow,
    cell: Point,
  ) {
    super(`trap${skill.realId}`, layer.id, cell, skill.realId);
    this.radius = TRIGGER_RADIUS * (1 + (isCharacter(layer) ? changeIn(layer.role, skill.id, 'range') : 0));
  }

  override update(now: number): void {
    if (this.sprungAt) {
      if (now > this.sprungAt + ENDING_MS) this.region.beings.delete(this);
      return;
    }
    super.update(now);
    if (now < this.bornAt + ARMING_MS || !this.region.beings.has(this)) return;
    const victim = [...this.region.beings]
      .filter(isFighter)
      .find((one) => !one.isDead && areEnemies(this.layer, one, now) && distanceBetween(this, one, now) <= this.radius);
    if (!victim) return;
    this.sprungAt = now;
    const { layer: caster, skill: row } = this;
    const hits = applySkill({ caster, row, targets: [victim], isSprung: true, now });
    reportCast({ caster, row, status: SkillStatus.Normal, target: victim, hits, source: TRAP_SOURCE, now });
  }
}

export function layTrap(layer: Fighter, skill: SkillDataRow, cell: Point): void {
  layer.region.add(new SkillTrap(layer, skill, cell));
}

skillHandlers.trap = layTrap;
