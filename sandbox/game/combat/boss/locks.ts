import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { keystone, LIT, LOCKED } from '../../../tables/dungeons/tricks.ts';
import { monsterRow } from '../../../tables/monsters.ts';
import { shuffled } from '../../items/luck.ts';
import { Summoned } from '../../world/beings/monsters.ts';
import { endBuff, giveBuff, hasBuff } from '../buffs.ts';
import type { Boss } from './boss.ts';

/** Milliseconds that a stone glows. */
const GLOW = 5000;
const MOST = 3;
/** Cells from the walls. */
const CORNER = 3;
const HEALTH = 1_000_000;

/** Glows for a while when somebody strikes it. Nothing else becomes of it. */
export class Keystone extends Summoned {
  /** All have to find it. */
  override readonly isLandmark = true;

  constructor(
    readonly boss: Boss,
    cell: Point,
  ) {
    super({ ...monsterRow(keystone.id), lv: boss.row.lv }, { centre: cell, radius: 0, rest: 0 }, boss.region);
    this.become({ currHp: HEALTH, maxHp: HEALTH, speed: 0 });
  }

  override get might(): number {
    return 0;
  }

  isLit(now: number): boolean {
    return now < this.fight.lastBlow + GLOW;
  }

  override live(now: number): void {
    if (this.isDead) {
      super.live(now);
      return;
    }
    if (this.hp < HEALTH) this.setHealth(HEALTH);
    const isLit = this.isLit(now);
    if (isLit === hasBuff(this, LIT)) return;
    if (isLit) giveBuff(this, LIT, undefined, this, { now });
    else endBuff(this, LIT, now);
  }
}

/** Stones in the corners keep him from all harm, until they glow together. */
export function lock(boss: Boss, now: number): void {
  const { hall, region } = boss;
  const [aside, above] = [hall.width / 2 - CORNER, hall.height / 2 - CORNER];
  const corners = [-1, 1].flatMap((x) => [-1, 1].map((y) => ({ x: x * aside + hall.x, y: y * above + hall.y })));
  const stones = shuffled(corners)
    .slice(0, Math.min(MOST, boss.teams(now)))
    .map(({ x, y }) => new Keystone(boss, { x: Math.round(x), y: Math.round(y) }));
  for (const stone of stones) region.add(stone);
  giveBuff(boss, LOCKED, undefined, boss, { now });
  boss.addLasting((at, isOver) => {
    if (!isOver && !stones.every((stone) => stone.isLit(at))) return true;
    for (const stone of stones) stone.setDead(true);
    endBuff(boss, LOCKED, at);
    return false;
  });
}
