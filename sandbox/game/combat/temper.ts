import type { SkillDataRow } from '../../../src/combat/skills/skill-table.ts';
import { BUFF_IDS, SkillStatus } from '../../../src/core/constants/codes.ts';
import { CELL_SIZE, g_cell_step, type Point } from '../../../src/world/geometry/thing-utils.ts';
import { AStarPath } from '../../../src/world/grid/a-star-path.ts';
import { levelId, MONSTER_ATTACK, skillRow } from '../../tables/skills.ts';
import type { Character } from '../world/beings/characters.ts';
import type { Monster } from '../world/beings/monsters.ts';
import { cellToPixels, type RoamingArea } from '../world/strolling.ts';
import { applySkill, enemiesOf } from './apply-skill.ts';
import { canDo, giveBuff, isHidden } from './buffs.ts';
import { type Fighter, isCharacter, isFighter, isMonster } from './fighter.ts';
import { reportCast } from './report-cast.ts';
import { distanceBetween, isInReach } from './targets.ts';

const BITE_SKILL = skillRow(levelId(MONSTER_ATTACK, 1))!;

/** Milliseconds between two attacks of a monster, and from the start of a fight to the first attack. */
const ATTACK_PAUSE_MS = 2000;
const FIRST_ATTACK_MS = 700;
/** Speed in fights, in hundredths of a pixel a second. */
const FIGHT_SPEED = 16_000;
/** Cells from home beyond which a monster follows nobody. */
const MAX_HOME_DISTANCE = 15;
/**
 * Monsters that attack players on sight: their models, the distance in cells, and the levels above the monster from
 * which a player is safe.
 */
const AGGRESSIVE_MODELS = /^(wolf|ogre|guard)/;
const SIGHT_CELLS = 4;
const SAFE_LEVELS_ABOVE = 5;
/** Share of health below which a player isn't attacked on sight, and has time to recover. */
const MIN_PREY_HEALTH = 0.9;

/**
 * Action that takes several steps. Returns whether the action goes on. `isBroken`: the action is interrupted, and has
 * to end.
 */
export type Spell = (now: number, isBroken: boolean) => boolean;

/** Behaviour of a monster in fights: whom the monster attacks, how far it follows, and when it goes home. */
export class Temper {
  isReturning = false;
  spell?: Spell;
  protected isFighting = false;
  private calmSpeed = 0;
  private nextBlow = 0;

  constructor(
    protected readonly monster: Monster,
    protected readonly ground: RoamingArea,
  ) {}

  protected get basicAttack(): SkillDataRow {
    return BITE_SKILL;
  }

  /** Continues the monster's spell, if there is one. Returns whether the spell goes on. */
  continueSpell(now: number): boolean {
    if (!this.spell?.(now, !canDo(this.monster, 'YINCHANG'))) this.spell = undefined;
    return !!this.spell;
  }

  /** Returns whether the monster is busy with a fight, and has no time to stroll. */
  live(now: number): boolean {
    const { monster } = this;
    if (this.isReturning) {
      if (monster.path.end <= now) this.endFight();
      return true;
    }
    const target = this.chooseTarget(now);
    const isOver = !target && !monster.fight.grudges.size;
    if (isOver || this.isTooFar(monster.cellAt(now))) {
      if (this.isFighting) this.goHome(now);
      else if (monster.fight.harmBy.size && !monster.fight.isOn(now)) monster.endFight();
      return this.isFighting;
    }
    if (!this.isFighting) this.startFight(now);
    if (target) this.attack(target, now);
    return true;
  }

  protected attack(target: Fighter, now: number): void {
    const isOnItsWay = !this.isNear(target, now) && this.approach(target, now);
    const isReady = !isOnItsWay && now >= this.nextBlow && canDo(this.monster, 'ATTACK');
    if (isReady && isInReach(this.monster, target, this.basicAttack, now)) this.attackOnce(target, now);
  }

  /** Whether the monster is near enough and stops. Most monsters go right beside the target. */
  protected isNear(_target: Fighter, _now: number): boolean {
    return false;
  }

  /** Whether a cell is too far from the monster's home to follow anybody there. */
  protected isTooFar({ x, y }: Point): boolean {
    const { centre } = this.ground;
    return Math.hypot(x - centre.x, y - centre.y) > MAX_HOME_DISTANCE;
  }

  /**
   * Returns the enemy whom the monster attacks, or a player who comes too near. A dead enemy who will get up again
   * isn't forgotten.
   */
  protected chooseTarget(now: number): Fighter | undefined {
    const { monster } = this;
    const { grudges } = monster.fight;
    const canFight = (one: Fighter) => !one.isDead && monster.region.beings.has(one) && !this.isSafe(one, now);
    for (const enemy of grudges.keys()) if (!canFight(enemy) && !enemy.willGetUp?.(now)) grudges.delete(enemy);
    const [worst] = [...grudges].filter(([enemy]) => !enemy.isDead).sort(([, a], [, b]) => b - a);
    if (worst) return worst[0];
    for (const one of monster.region.beings)
      if (isFighter(one) && isCharacter(one) && canFight(one) && this.startsFightWith(one, now)) {
        grudges.set(one, 1);
        return one;
      }
    return undefined;
  }

  /**
   * Whether a player is safe in a camp: a monster follows a player there only if the player has damaged the monster, or
   * if the monster lives in the camp.
   */
  protected isSafe(one: Fighter, now: number): boolean {
    const { region, fight } = this.monster;
    return region.isCamp(one.cellAt(now)) && !region.isCamp(this.ground.centre) && !fight.harmBy.has(one);
  }

  /** Whether the monster begins a fight with a player whose area skill has hit the monster, or who comes too near. */
  private startsFightWith(one: Character, now: number): boolean {
    const { fight, strength, row } = this.monster;
    const isNear =
      AGGRESSIVE_MODELS.test(row.resId) &&
      one.strength.lv < strength.lv + SAFE_LEVELS_ABOVE &&
      distanceBetween(this.monster, one, now) <= SIGHT_CELLS * CELL_SIZE;
    const isReason = !isHidden(one) && (isNear || fight.harmBy.has(one));
    // Only one monster at a time attacks a player on sight, and none attacks a weak player: nobody would survive a
    // herd.
    return isReason && one.hp >= one.maxHp * MIN_PREY_HEALTH && !enemiesOf(one).length;
  }

  protected startFight(now: number): void {
    this.isFighting = true;
    this.nextBlow = now + FIRST_ATTACK_MS;
    this.calmSpeed = this.monster.unbuffedSpeed;
    this.monster.setUnbuffedSpeed(FIGHT_SPEED);
    giveBuff(this.monster, BUFF_IDS.CombatStateMonster, undefined, this.monster, { now });
    if (this.monster.path.end > now) this.monster.halt(now);
  }

  /** Goes to a free cell beside the target. Returns whether the monster is on the way. */
  private approach(target: Fighter, now: number): boolean {
    const { monster } = this;
    const goal = target.cellAt(now);
    const own = monster.goal;
    const isBeside = Math.max(Math.abs(own.x - goal.x), Math.abs(own.y - goal.y)) <= 1;
    if (isBeside && this.isFree(own)) return monster.path.end > now;
    const here = monster.cellAt(now);
    const far = ({ x, y }: Point) => Math.hypot(x - here.x, y - here.y);
    const [spot] = g_cell_step
      .map(([dx, dy]) => ({ x: goal.x + dx, y: goal.y + dy }))
      .filter((cell) => this.isFree(cell))
      .sort((a, b) => far(a) - far(b));
    // When all cells are taken, the monster waits where it is.
    return spot ? this.runTo(spot, now) : monster.path.end > now;
  }

  private isFree({ x, y }: Point): boolean {
    const { monster } = this;
    if (monster.region.grid.isBlocked(x, y)) return false;
    return ![...monster.region.beings].some(
      (one) => one !== monster && isMonster(one) && !one.isDead && one.goal.x === x && one.goal.y === y,
    );
  }

  protected runTo(to: Point, now: number): boolean {
    const { monster } = this;
    const turns = AStarPath.find(monster.cellAt(now), to, monster.region.grid);
    if (!turns?.length || !monster.speed) return false;
    monster.walkAlong([monster.path.positionAt(now), ...turns.map(cellToPixels)], now);
    return true;
  }

  private attackOnce(target: Fighter, now: number): void {
    const { monster: caster, basicAttack: row } = this;
    this.nextBlow = now + ATTACK_PAUSE_MS;
    const hits = applySkill({ caster, row, targets: [target], now });
    reportCast({ caster, row, status: SkillStatus.Normal, target, hits, now });
  }

  private goHome(now: number): void {
    this.isReturning = true;
    this.monster.fight.forgetEnemies();
    this.runTo(this.ground.centre, now);
  }

  private endFight(): void {
    this.isReturning = this.isFighting = false;
    this.monster.setUnbuffedSpeed(this.calmSpeed);
    this.monster.endFight();
  }
}
