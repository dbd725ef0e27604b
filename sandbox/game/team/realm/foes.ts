import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { STAGE } from '../../../tables/illusion-grounds.ts';
import type { Floor } from '../../../tables/illusion-realm.ts';
import type { WildRow } from '../../../tables/monsters.ts';
import { Boss } from '../../combat/boss/boss.ts';
import type { Fighter } from '../../combat/fighter.ts';
import { type Monster, Summoned } from '../../world/beings/monsters.ts';
import type { Region } from '../../world/region.ts';

/** The part of the garden in which a boss fights. */
const ROOM = { x: 16, y: 15, width: 20, height: 13 };
/** Cells from the middle of those who wait to the last one. */
const RADIUS = 3.5;

/** One of those who wait on a floor: the more they are, the less each of them can do. */
class Reflection extends Summoned {
  constructor(
    row: WildRow,
    centre: Point,
    region: Region,
    private readonly share: Floor['share'],
  ) {
    super(row, { centre, radius: RADIUS, rest: 6000 }, region);
    const maxHp = Math.round(this.maxHp * share.health);
    this.become({ maxHp, currHp: maxHp });
  }

  override get strength(): Fighter['strength'] {
    const { minAttack, maxAttack, ...rest } = super.strength;
    const { harm } = this.share;
    return { ...rest, minAttack: minAttack * harm, maxAttack: maxAttack * harm };
  }
}

/** Brings all of them to their place. */
export function populate(region: Region, { mode, monsters, hasBoss, hardness, share }: Floor): readonly Monster[] {
  region.hardness = hardness;
  const heads = mode > 1 ? mode : 0;
  const foes = monsters.map((row) =>
    hasBoss
      ? new Boss(row, { ...ROOM, ...STAGE, boss: row.id }, region, heads)
      : new Reflection(row, STAGE, region, share),
  );
  for (const foe of foes) region.add(foe);
  return foes;
}

/** Whoever strikes one of them has them all against him. */
export function rally(foes: readonly Monster[]): void {
  const living = foes.filter((foe) => !foe.isDead && !foe.isImmune);
  const enemy = living.flatMap(({ fight }) => [...fight.grudges.keys()]).find(({ isDead }) => !isDead);
  if (enemy) for (const { fight } of living) if (!fight.grudges.size) fight.grudges.set(enemy, 1);
}
