import { moments } from '../../characters/moments.ts';
import { endBuff, giveBuff, hasBuff } from '../buffs.ts';
import { killOf } from '../kills.ts';
import type { Boss } from './boss.ts';

const COLD = 'out_cold';
const BEREAVED = 'bereaved';

/** Two who are one boss: whoever is left alone rages, and the first is only dead when both have fallen. */
export class Pair {
  /** The first lies on the ground, and waits for the other. */
  isDown = false;

  constructor(
    private readonly first: Boss,
    readonly second: Boss,
  ) {}

  live(now: number): void {
    const { first, second, isDown } = this;
    if (isDown && second.isDead) {
      this.isDown = false;
      first.setDead(true);
      moments.strikesDown.tell(killOf(first));
      return;
    }
    if (isDown && !second.isAngry && !first.fight.isOn(now)) {
      this.isDown = false;
      first.recover();
    }
    this.share();
    keep(first, COLD, this.isDown, now);
    keep(first, BEREAVED, second.isDead, now);
    keep(second, BEREAVED, this.isDown, now);
  }

  /** Each goes where the other was. */
  swap(now: number): void {
    const { first, second } = this;
    if (this.isDown || second.isDead) return;
    const [here, there] = [first, second].map((one) => one.way.placeAt(now));
    for (const [one, place] of [
      [first, there!],
      [second, here!],
    ] as const) {
      one.standAt(place);
      one.halt(now);
    }
  }

  /** Whoever strikes one of them has to do with both. */
  private share(): void {
    const both = [this.first, this.second].filter(({ isDead }) => !isDead);
    const [enemy] = both.flatMap(({ fight }) => [...fight.grudges.keys()]);
    if (enemy) for (const { fight } of both) if (!fight.grudges.size) fight.grudges.set(enemy, 1);
  }
}

function keep(boss: Boss, buff: string, isOn: boolean, now: number): void {
  if (isOn === hasBuff(boss, buff) || boss.isDead) return;
  if (isOn) giveBuff(boss, buff, undefined, boss, { now });
  else endBuff(boss, buff, now);
}
