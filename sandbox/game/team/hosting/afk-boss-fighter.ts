import { CELL_SIZE } from '../../../../src/world/geometry/thing-utils.ts';
import { Called } from '../../combat/boss/called.ts';
import { distanceBetween } from '../../combat/targets.ts';
import { Companion } from '../../dungeon/companions/companion.ts';
import type { Scene } from '../../dungeon/companions/scene.ts';
import type { Character } from '../../world/beings/characters.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import type { Region } from '../../world/region.ts';
import { REVIVE_MS } from './hunter.ts';

/** Distance in pixels at which an AFK character begins to fight the boss. */
const ATTACK_DISTANCE = 7 * CELL_SIZE;

/** AFK character who fights a rare boss. Fights like a partner, and so avoids the boss's special attacks. */
export class AfkBossFighter extends Companion {
  constructor(
    self: Character,
    region: Region,
    private readonly findBoss: () => Monster | undefined,
  ) {
    super({ role: self.role, skillSet: 0 }, self, region);
  }

  protected override act(now: number): boolean {
    const boss = this.findBoss();
    if (boss && !boss.isDead && !boss.fight.grudges.has(this)) {
      if (distanceBetween(this, boss, now) > ATTACK_DISTANCE) {
        const { x, y } = boss.cellAt(now);
        if (Math.hypot(this.goal.x - x, this.goal.y - y) > 1) this.walkToPoint({ x, y }, now);
        return false;
      }
      boss.fight.grudges.set(this, 1);
    }
    return super.act(now);
  }

  /** Ignores the fights of other characters nearby. */
  protected override observe(now: number): Scene {
    const scene = super.observe(now);
    const boss = this.findBoss();
    const isHis = (one: Monster) => one === boss || one instanceof Called || one.fight.grudges.has(this);
    const isAlly = (one: Character) => one === this || !!boss?.fight.harmBy.has(one);
    return { ...scene, foes: scene.foes.filter(isHis), friends: scene.friends.filter(isAlly) };
  }

  protected override canRevive(time: number): boolean {
    return time >= REVIVE_MS;
  }
}
