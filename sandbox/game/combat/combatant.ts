import type { ChangedSkill } from '../../../src/combat/skills/changed-skill.ts';
import { SkillStatus, SkillType } from '../../../src/core/constants/codes.ts';
import { ATK_BASE_DISTANCE } from '../../../src/core/constants/const.ts';
import type { Point } from '../../../src/world/geometry/thing-utils.ts';
import { AStarPath } from '../../../src/world/grid/a-star-path.ts';
import { Refusal } from '../server/refusals.ts';
import type { Being } from '../world/beings/being.ts';
import { Wanderer } from '../world/beings/wanderers.ts';
import { casterOf } from './caster.ts';
import type { Fighter } from './fighter.ts';
import { distanceBetween } from './targets.ts';

const { StartSing, EndSing, InterSing, Interrupted } = SkillStatus;

/** Simulated player who fights. The same rules apply to the skills of simulated and real players. */
export abstract class Combatant extends Wanderer {
  private spell?: { row: ChangedSkill; target: Fighter; end: number; nextTick: number };

  /** Returns the fighters whom a skill may hit besides the target. */
  protected abstract bystanders(): readonly Being[];

  protected get isCasting(): boolean {
    return this.spell !== undefined;
  }

  protected castSkill(row: ChangedSkill, target: Fighter, now: number): void {
    const { castingTime = 0, startSing } = this.requestCast(row, target, StartSing, now);
    if (startSing === StartSing) this.spell = { row, target, end: now + castingTime, nextTick: now + row.interval };
  }

  protected continueCasting(now: number): void {
    const { spell } = this;
    if (!spell) return;
    const { row, target, end, nextTick } = spell;
    if (row.interval && !target.isDead && now >= nextTick && now <= end) {
      spell.nextTick += row.interval;
      this.requestCast(row, target, InterSing, now);
    }
    if (now < end) return;
    this.spell = undefined;
    if (!row.interval) this.requestCast(row, target, EndSing, now);
  }

  interruptCast(now: number): void {
    const { spell } = this;
    this.spell = undefined;
    if (spell) this.requestCast(spell.row, spell.target, Interrupted, now);
  }

  /** Returns the first skill that is ready, else a basic attack; undefined if the fighter has to wait. */
  protected chooseSkill(target: Fighter, now: number): ChangedSkill | undefined {
    const caster = casterOf(this);
    const { automatic, blow } = caster.book;
    const [ready] = automatic.filter((row) => caster.whyCastIsRefused(row, [target], now, 0) === 0);
    const strike = caster.book.find(blow)!;
    if (ready) return ready;
    // Spells reach farther than attacks with a staff: a caster waits for the next spell, rather than walk closer.
    const isWaiting = automatic.some(
      ({ skillType, distance }) => skillType === SkillType.YINGCHANG && distance > strike.distance,
    );
    return !isWaiting && caster.whyCastIsRefused(strike, [target], now, 0) === 0 ? strike : undefined;
  }

  protected reaches({ needTarget, distance }: ChangedSkill, target: Fighter, now: number): boolean {
    return !needTarget || distanceBetween(this, target, now) <= distance * ATK_BASE_DISTANCE;
  }

  protected isFree({ x, y }: Point): boolean {
    const isThere = (one: Being) => one !== this && one.kind === 'player' && one.goal.x === x && one.goal.y === y;
    return !this.region.grid.isBlocked(x, y) && ![...this.region.beings].some(isThere);
  }

  protected walkToPoint(cell: Point, now: number): void {
    const turns = AStarPath.find(this.cellAt(now), cell, this.region.grid) ?? [];
    // The fighter may already be on that cell, but not in the middle of the cell.
    this.startPath(turns.length ? turns : [this.cellAt(now)], now);
  }

  private requestCast(row: ChangedSkill, target: Fighter, startSing: number, now: number) {
    const targets = [target.id, ...this.bystanders().map(({ id }) => id), this.id];
    try {
      return casterOf(this).requestCast({ skillId: row.realId, targets, startSing }, now);
    } catch (error) {
      if (error instanceof Refusal) return {};
      throw error;
    }
  }
}
