import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { keystone, LIT, LOCKED } from '../../../tables/dungeons/team-moves.ts';
import { monsterRow } from '../../../tables/monsters.ts';
import { shuffled } from '../../items/random.ts';
import { Summoned } from '../../world/beings/monsters.ts';
import { endBuff, giveBuff, hasBuff } from '../buffs.ts';
import type { Boss } from './boss.ts';

/** Milliseconds that a stone glows after a hit. */
const GLOW_MS = 5000;
const MAX_STONES = 3;
/** Cells between the stones and the walls. */
const WALL_DISTANCE = 3;
const STONE_HEALTH = 1_000_000;

/** Stone in a corner of a boss's room, which glows for a while after a hit and can't be destroyed. */
export class Keystone extends Summoned {
  /** Visible from the whole map, as players have to find the stone. */
  override readonly isLandmark = true;

  constructor(
    readonly boss: Boss,
    cell: Point,
  ) {
    super({ ...monsterRow(keystone.id), lv: boss.row.lv }, { centre: cell, radius: 0, rest: 0 }, boss.region);
    this.setFields({ currHp: STONE_HEALTH, maxHp: STONE_HEALTH, speed: 0 });
  }

  override get might(): number {
    return 0;
  }

  isLit(now: number): boolean {
    return now < this.fight.lastAttackAt + GLOW_MS;
  }

  override update(now: number): void {
    if (this.isDead) {
      super.update(now);
      return;
    }
    if (this.hp < STONE_HEALTH) this.setHealth(STONE_HEALTH);
    const isLit = this.isLit(now);
    if (isLit === hasBuff(this, LIT)) return;
    if (isLit) giveBuff(this, LIT, undefined, this, { now });
    else endBuff(this, LIT, now);
  }
}

/** Makes the boss immune until all stones in the corners of the room glow at the same time. */
export function lockBoss(boss: Boss, now: number): void {
  const { hall, region } = boss;
  const [aside, above] = [hall.width / 2 - WALL_DISTANCE, hall.height / 2 - WALL_DISTANCE];
  const corners = [-1, 1].flatMap((x) => [-1, 1].map((y) => ({ x: x * aside + hall.x, y: y * above + hall.y })));
  const stones = shuffled(corners)
    .slice(0, Math.min(MAX_STONES, boss.teamCount(now)))
    .map(({ x, y }) => new Keystone(boss, { x: Math.round(x), y: Math.round(y) }));
  for (const stone of stones) region.add(stone);
  giveBuff(boss, LOCKED, undefined, boss, { now });
  boss.addEffect((at, isOver) => {
    if (!isOver && !stones.every((stone) => stone.isLit(at))) return true;
    for (const stone of stones) stone.setDead(true);
    endBuff(boss, LOCKED, at);
    return false;
  });
}
