import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import type { Call } from '../../../tables/dungeons/moves.ts';
import { monsterRow } from '../../../tables/monsters.ts';
import { standingOn } from '../../world/beings/being.ts';
import { Summoned } from '../../world/beings/monsters.ts';
import { anyPlace } from '../../world/strolling.ts';
import { endBuff, giveBuff } from '../buffs.ts';
import type { Temper } from '../temper.ts';
import type { Boss } from './boss.ts';
import { Devotion, Homesickness, Stampede } from './errands.ts';

/** Nothing hurts whoever has it. */
const WARD = 'warded';
/** Cells round him in which they appear; who has to come to him is farther away. */
const AROUND = 5;
const FAR = { from: 6, to: 10 };
/** For each who fights there, they have so many times the health. */
const PARTY = 0.6;

/** Somebody whom a boss has called: he falls with him, and is worth nothing. */
export class Called extends Summoned {
  private leavesAt = 0;

  constructor(
    readonly call: Call,
    readonly boss: Boss,
  ) {
    const { id, health } = call;
    super({ ...monsterRow(id), lv: boss.row.lv }, { centre: boss.goal, radius: AROUND, rest: 0 }, boss.region);
    const maxHp = Math.round(this.maxHp * health * (boss.heads ? boss.heads * PARTY : 1));
    this.become({ maxHp, currHp: maxHp });
  }

  override get might(): number {
    return 0;
  }

  override get strength(): Summoned['strength'] {
    const { minAttack, maxAttack, ...rest } = super.strength;
    const { blows } = this.boss.force;
    return { ...rest, minAttack: minAttack * blows, maxAttack: maxAttack * blows };
  }

  override live(now: number): void {
    const { boss } = this;
    this.leavesAt ||= now + boss.force.help;
    if (!this.isDead && (!boss.isAngry || now >= this.leavesAt)) this.setDead(true);
    super.live(now);
  }
}

const sentFor = (Errand: new (...args: ConstructorParameters<typeof Temper>) => Temper) =>
  class extends Called {
    protected override makeTemper(): Temper {
      return new Errand(this, this.ground);
    }
  };

const kinds: Readonly<Record<Call['does'], typeof Called>> = {
  fight: Called,
  heal: sentFor(Devotion),
  walk: sentFor(Homesickness),
  run: sentFor(Stampede),
};

/** They come, and each finds an enemy of his own. */
export function callFor(boss: Boss, call: Call, now: number): void {
  const called = Array.from({ length: call.count }, () => new kinds[call.does](call, boss));
  const foes = boss.rivals(now);
  for (const [i, one] of called.entries()) {
    if (call.does === 'walk' || call.does === 'run') one.way = standingOn(farFrom(boss));
    boss.region.add(one);
    const foe = foes[i % foes.length];
    if (foe) one.fight.grudges.set(foe, 1);
  }
  if (!call.wards) return;
  giveBuff(boss, WARD, undefined, boss, { now });
  boss.addLasting((at, isOver) => {
    if (!isOver && called.some(({ isDead }) => !isDead)) return true;
    endBuff(boss, WARD, at);
    return false;
  });
}

function farFrom({ goal, region }: Boss): Point {
  const isFar = ({ x, y }: Point) => Math.hypot(x - goal.x, y - goal.y) >= FAR.from;
  return anyPlace({ centre: goal, radius: FAR.to, rest: 0 }, region.grid, isFar);
}
