import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { MONSTER_CELL } from '../../../tables/illusion-grounds.ts';
import type { Floor } from '../../../tables/illusion-realm.ts';
import type { WildRow } from '../../../tables/monsters.ts';
import { Boss } from '../../combat/boss/boss.ts';
import type { Fighter } from '../../combat/fighter.ts';
import { type Monster, Summoned } from '../../world/beings/monsters.ts';
import type { Region } from '../../world/region.ts';

/** Area in which a boss fights, in cells. */
const BOSS_AREA = { x: 16, y: 15, width: 20, height: 13 };
/** Radius in cells of the area in which normal enemies stand. */
const ENEMY_RADIUS = 3.5;

/** Normal enemy of a floor. The more enemies there are, the weaker each enemy is. */
class RealmEnemy extends Summoned {
  constructor(
    row: WildRow,
    centre: Point,
    region: Region,
    private readonly share: Floor['share'],
  ) {
    super(row, { centre, radius: ENEMY_RADIUS, rest: 6000 }, region);
    const maxHp = Math.round(this.maxHp * share.health);
    this.setFields({ maxHp, currHp: maxHp });
  }

  override get strength(): Fighter['strength'] {
    const { minAttack, maxAttack, ...rest } = super.strength;
    const { harm } = this.share;
    return { ...rest, minAttack: minAttack * harm, maxAttack: maxAttack * harm };
  }
}

/** Adds the enemies of a floor to the map. */
export function addEnemies(region: Region, { mode, monsters, hasBoss, hardness, share }: Floor): readonly Monster[] {
  region.difficultyFactor = hardness;
  const heads = mode > 1 ? mode : 0;
  const foes = monsters.map((row) =>
    hasBoss
      ? new Boss(row, { ...BOSS_AREA, ...MONSTER_CELL, boss: row.id }, region, heads)
      : new RealmEnemy(row, MONSTER_CELL, region, share),
  );
  for (const foe of foes) region.add(foe);
  return foes;
}

/** Makes all enemies attack as soon as one enemy is attacked. */
export function makeAllAttack(foes: readonly Monster[]): void {
  const living = foes.filter((foe) => !foe.isDead && !foe.isImmune);
  const enemy = living.flatMap(({ fight }) => [...fight.grudges.keys()]).find(({ isDead }) => !isDead);
  if (enemy) for (const { fight } of living) if (!fight.grudges.size) fight.grudges.set(enemy, 1);
}
