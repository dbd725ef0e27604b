import { SkillStatus } from '../../../../src/core/constants/codes.ts';
import { natureOf } from '../../../tables/dungeons/natures.ts';
import { fate } from '../../../tables/dungeons/tricks.ts';
import { attributes } from '../../characters/attributes.ts';
import { moments } from '../../characters/moments.ts';
import { endBuff, giveBuff, hasBuff } from '../buffs.ts';
import { killOf } from '../kills.ts';
import { tellCast } from '../telling.ts';
import type { Boss } from './boss.ts';

const COLD = 'out_cold';
const BEREAVED = 'bereaved';
/** The part of his health with which somebody gets up. */
const RISEN = 0.5;

/** Two who are one boss: whoever falls first lies there, and they are dead when both have fallen. */
export class Pair {
  private fallen?: Boss;
  private risesAt = 0;
  /** Seconds after which he gets up; else the other one rages. */
  private readonly rises?: number;

  constructor(
    private readonly first: Boss,
    readonly second: Boss,
  ) {
    this.rises = natureOf(first.row).twin?.rises;
  }

  isDown = (one: Boss): boolean => this.fallen === one;

  /** One has no health left. Tells whether there is another one for whom he waits. */
  catches(one: Boss): boolean {
    if (this.fallen) return this.fallen === one;
    this.fallen = one;
    this.risesAt = 0;
    return true;
  }

  live(now: number): void {
    const { first, second, fallen } = this;
    const other = fallen === first ? second : first;
    if (fallen && other.isDead) {
      this.fallen = undefined;
      fallen.setDead(true);
      if (fallen === first) moments.strikesDown.tell(killOf(first));
      return;
    }
    if (fallen) this.wait(fallen, other, now);
    this.share();
    for (const one of [first, second]) {
      keep(one, COLD, this.isDown(one), now);
      keep(one, BEREAVED, !!this.fallen && !this.isDown(one) && !this.rises, now);
    }
  }

  /** Each goes where the other was. */
  swap(now: number): void {
    const { first, second } = this;
    if (this.fallen) return;
    const [here, there] = [first, second].map((one) => one.way.placeAt(now));
    for (const [one, place] of [
      [first, there!],
      [second, here!],
    ] as const) {
      one.standAt(place);
      one.halt(now);
    }
  }

  /** Nobody fights them any more, or there was time enough. */
  private wait(fallen: Boss, other: Boss, now: number): void {
    const { rises = 0 } = this;
    if (rises && !this.risesAt) {
      this.risesAt = now + rises * 1000;
      const castingTime = rises * 1000;
      tellCast({ caster: fallen, row: fate, status: SkillStatus.StartSing, castingTime, hits: [], now });
    }
    const isLeft = !other.isAngry && !fallen.fight.isOn(now);
    if (!isLeft && !(rises && now >= this.risesAt)) return;
    this.fallen = undefined;
    if (isLeft) fallen.recover();
    else fallen.change(attributes({ net_currHp: Math.round(fallen.maxHp * RISEN) }));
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
