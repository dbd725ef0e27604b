import { SkillStatus } from '../../../../src/core/constants/codes.ts';
import { behaviourOf } from '../../../tables/dungeons/behaviours.ts';
import { fate } from '../../../tables/dungeons/team-moves.ts';
import { attributes } from '../../characters/attributes.ts';
import { characterEvents } from '../../characters/events.ts';
import { endBuff, giveBuff, hasBuff } from '../buffs.ts';
import { killOf } from '../kills.ts';
import { reportCast } from '../report-cast.ts';
import type { Boss } from './boss.ts';

const FALLEN_BUFF = 'out_cold';
const RAGE_BUFF = 'bereaved';
/** Share of health with which a fallen boss gets up. */
const RISEN_HEALTH = 0.5;

/** Two bosses who fight together: the first to fall lies on the ground, and both die when the second falls too. */
export class Pair {
  private fallen?: Boss;
  private risesAt = 0;
  /** Seconds after which a fallen boss gets up; undefined if the other one rages instead. */
  private readonly rises?: number;

  constructor(
    private readonly first: Boss,
    readonly second: Boss,
  ) {
    this.rises = behaviourOf(first.row).twin?.rises;
  }

  isDown = (one: Boss): boolean => this.fallen === one;

  /**
   * Called when a boss has no health left. Returns whether the boss only lies on the ground, as the other boss still
   * fights.
   */
  catchFallen(one: Boss): boolean {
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
      if (fallen === first) characterEvents.killsMonster.tell(killOf(first));
      return;
    }
    if (fallen) this.updateFallen(fallen, other, now);
    this.shareEnemy();
    for (const one of [first, second]) {
      setBuff(one, FALLEN_BUFF, this.isDown(one), now);
      setBuff(one, RAGE_BUFF, !!this.fallen && !this.isDown(one) && !this.rises, now);
    }
  }

  /** Lets the two bosses change places. */
  swap(now: number): void {
    const { first, second } = this;
    if (this.fallen) return;
    const [here, there] = [first, second].map((one) => one.path.positionAt(now));
    for (const [one, place] of [
      [first, there!],
      [second, here!],
    ] as const) {
      one.standAt(place);
      one.halt(now);
    }
  }

  /** Lets the fallen boss get up when the fight is over, or when the time on the ground is up. */
  private updateFallen(fallen: Boss, other: Boss, now: number): void {
    const { rises = 0 } = this;
    if (rises && !this.risesAt) {
      this.risesAt = now + rises * 1000;
      const castingTime = rises * 1000;
      reportCast({ caster: fallen, row: fate, status: SkillStatus.StartSing, castingTime, hits: [], now });
    }
    const isLeft = !other.isInFight && !fallen.fight.isOn(now);
    if (!isLeft && !(rises && now >= this.risesAt)) return;
    this.fallen = undefined;
    if (isLeft) fallen.endFight();
    else fallen.change(attributes({ net_currHp: Math.round(fallen.maxHp * RISEN_HEALTH) }));
  }

  /** Makes both bosses fight as soon as one boss is attacked. */
  private shareEnemy(): void {
    const both = [this.first, this.second].filter(({ isDead }) => !isDead);
    const [enemy] = both.flatMap(({ fight }) => [...fight.grudges.keys()]);
    if (enemy) for (const { fight } of both) if (!fight.grudges.size) fight.grudges.set(enemy, 1);
  }
}

function setBuff(boss: Boss, buff: string, isOn: boolean, now: number): void {
  if (isOn === hasBuff(boss, buff) || boss.isDead) return;
  if (isOn) giveBuff(boss, buff, undefined, boss, { now });
  else endBuff(boss, buff, now);
}
