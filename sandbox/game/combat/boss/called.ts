import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import type { SummonedGroup } from '../../../tables/dungeons/moves.ts';
import { monsterRow } from '../../../tables/monsters.ts';
import { standingPathAt } from '../../world/beings/being.ts';
import { Summoned } from '../../world/beings/monsters.ts';
import { randomCellIn } from '../../world/strolling.ts';
import { endBuff, giveBuff } from '../buffs.ts';
import type { Temper } from '../temper.ts';
import type { Boss } from './boss.ts';
import { CirclingHealer, Stampede, WalkingHealer } from './healers-and-stampede.ts';

/** Buff that makes a boss immune while the monsters that the boss has called are alive. */
const WARD_BUFF = 'warded';
/** Cells around the boss in which called monsters appear. Monsters that have to walk to the boss start farther away. */
const SPAWN_RADIUS = 5;
const FAR_SPAWN_DISTANCE = { from: 6, to: 10 };
/** Factor for the health of called monsters in heroic dungeons, for each player who fights the boss. */
const HEALTH_PER_PLAYER = 0.6;

/** Monster that a boss has called. Such a monster dies when the boss's fight ends, and brings no rewards. */
export class Called extends Summoned {
  private leavesAt = 0;

  constructor(
    readonly call: SummonedGroup,
    readonly boss: Boss,
  ) {
    const { id, health } = call;
    super({ ...monsterRow(id), lv: boss.row.lv }, { centre: boss.goal, radius: SPAWN_RADIUS, rest: 0 }, boss.region);
    const maxHp = Math.round(this.maxHp * health * (boss.heads ? boss.heads * HEALTH_PER_PLAYER : 1));
    this.setFields({ maxHp, currHp: maxHp });
  }

  override get might(): number {
    return 0;
  }

  override get strength(): Summoned['strength'] {
    const { minAttack, maxAttack, ...rest } = super.strength;
    const { blows } = this.boss.force;
    return { ...rest, minAttack: minAttack * blows, maxAttack: maxAttack * blows };
  }

  override update(now: number): void {
    const { boss } = this;
    this.leavesAt ||= now + boss.force.help;
    if (!this.isDead && (!boss.isInFight || now >= this.leavesAt)) this.setDead(true);
    super.update(now);
  }
}

const withErrand = (Errand: new (...args: ConstructorParameters<typeof Temper>) => Temper) =>
  class extends Called {
    protected override makeBehaviour(): Temper {
      return new Errand(this, this.ground);
    }
  };

const kinds: Readonly<Record<SummonedGroup['does'], typeof Called>> = {
  fight: Called,
  heal: withErrand(CirclingHealer),
  walk: withErrand(WalkingHealer),
  run: withErrand(Stampede),
};

/**
 * Adds the monsters that a boss calls, and gives each monster an enemy. With `wards`, the boss is immune until all
 * these monsters are dead.
 */
export function callMonsters(boss: Boss, call: SummonedGroup, now: number): void {
  const called = Array.from({ length: call.count }, () => new kinds[call.does](call, boss));
  const foes = boss.rivals(now);
  for (const [i, one] of called.entries()) {
    if (call.does === 'walk' || call.does === 'run') one.path = standingPathAt(cellFarFrom(boss));
    boss.region.add(one);
    const foe = foes[i % foes.length];
    if (foe) one.fight.grudges.set(foe, 1);
  }
  if (!call.wards) return;
  giveBuff(boss, WARD_BUFF, undefined, boss, { now });
  boss.addEffect((at, isOver) => {
    if (!isOver && called.some(({ isDead }) => !isDead)) return true;
    endBuff(boss, WARD_BUFF, at);
    return false;
  });
}

function cellFarFrom({ goal, region }: Boss): Point {
  const isFar = ({ x, y }: Point) => Math.hypot(x - goal.x, y - goal.y) >= FAR_SPAWN_DISTANCE.from;
  return randomCellIn({ centre: goal, radius: FAR_SPAWN_DISTANCE.to, rest: 0 }, region.grid, isFar);
}
