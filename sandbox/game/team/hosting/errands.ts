import { MINUTE } from '../../../../src/core/time/time-display.ts';
import type { Role } from '../../characters/role.ts';
import { svrTime } from '../../server/clock.ts';
import { Refusal } from '../../server/refusals.ts';
import { regionOf } from '../../world/region.ts';
import { payFare, placeNearBoss } from '../../world/travel/maps.ts';
import { RareBoss } from '../rare/rare-boss.ts';
import { SLEEP, type Sleeper, sleepersFor } from '../rare/sleepers.ts';
import type { Deputy } from './deputy.ts';
import type { Journal } from './journal.ts';
import { priceOf } from './pace.ts';
import { drink } from './potions.ts';

/** He hunts for so long before he goes to see the first boss, and so long between two of them. */
const SETTLING = 3 * MINUTE;
const PAUSE = 15 * MINUTE;
/** For how long he is away when nobody sees him. */
const JOURNEY = 2.5 * MINUTE;
/** Potions that such a fight takes, and how many times his own health it may cost him: more, and mostly he falls. */
const THIRST = 2;
const DEAREST = 3;

/** His journeys to the rare bosses that his player has chosen. */
export class Errands {
  private next = svrTime() + SETTLING;
  /** To whom he has gone. */
  private host?: Sleeper;
  /** Who has beaten him isn't asked again before he has slept. */
  private readonly masters = new Set<Sleeper>();
  /** While nobody looks, the bosses' own clocks stand at its end: here they sleep by his. */
  private readonly wakesAt = new Map<Sleeper, number>();

  constructor(
    private readonly role: Role,
    private readonly deputy: Deputy,
    private readonly journal: Journal,
  ) {}

  get isDue(): boolean {
    return !!this.host || (svrTime() >= this.next && !!this.role.extension.guaJiSet?.monsterId.length);
  }

  /** Sets out when one is awake, and comes home when it is over. */
  go(): void {
    const { host, deputy } = this;
    if (host) {
      if (!host.isAwake || this.masters.has(host)) this.comeHome(svrTime());
      return;
    }
    const sleeper = this.choose(svrTime(), ({ isAwake }) => isAwake);
    if (!sleeper) return;
    this.host = sleeper;
    const isFar = sleeper.boss.haunt.mapId !== deputy.spot.mapId;
    deputy.challenge(() => sleeper.being, isFar ? placeNearBoss(sleeper.id) : undefined);
  }

  /** He has fallen. */
  lose(): void {
    if (this.host) this.masters.add(this.host);
  }

  /** What he was about when the last one looked away. Tells how long it has taken. */
  finish(time: number): number {
    const { host } = this;
    if (!host) return 0;
    this.comeHome(time + JOURNEY);
    if (host.isAwake) this.meet(host, time);
    return JOURNEY;
  }

  /** A journey that nobody sees, if there is one at that time. Tells how long it takes. */
  imagine(time: number): number {
    const sleeper = this.choose(time, (one) => (this.wakesAt.get(one) ?? one.wakesAt) <= time);
    if (!sleeper) return 0;
    this.next = time + JOURNEY + PAUSE;
    this.meet(sleeper, time);
    return JOURNEY;
  }

  /** Somebody looks again, or time goes on as it does. */
  wake(): void {
    this.wakesAt.clear();
  }

  /** So much time is to pass for him alone. */
  hasten(time: number): void {
    this.next -= time;
    for (const one of sleepersFor(this.role.race)) this.wakesAt.set(one, one.wakesAt - time);
  }

  private comeHome(time: number): void {
    this.host = undefined;
    this.next = time + PAUSE;
    this.deputy.goHome();
  }

  /** The first of them whom he can meet and hasn't beaten yet, when he has paid for the way. */
  private choose(time: number, isUp: (sleeper: Sleeper) => boolean): Sleeper | undefined {
    if (time < this.next) return undefined;
    for (const one of this.masters) if (!one.isAwake) this.masters.delete(one);
    const { record, extension } = this.role;
    const ids = extension.guaJiSet?.monsterId ?? [];
    const isOpen = (one: Sleeper) =>
      ids.includes(one.id) && !this.masters.has(one) && !this.journal.hasBeaten(one.id) && isUp(one);
    const sleeper = sleepersFor(record.race).find(isOpen);
    if (!sleeper) return undefined;
    if (!this.paysFor(sleeper)) {
      this.next = time + PAUSE;
      return undefined;
    }
    this.journal.note('boss', sleeper.boss.row.name);
    return sleeper;
  }

  private paysFor({ boss }: Sleeper): boolean {
    if (boss.haunt.mapId === this.deputy.spot.mapId) return true;
    try {
      payFare(this.role);
      return true;
    } catch (error) {
      if (error instanceof Refusal) return false;
      throw error;
    }
  }

  private meet(sleeper: Sleeper, time: number): void {
    const { row, haunt } = sleeper.boss;
    const { body } = this.deputy;
    const region = regionOf(haunt.mapId);
    const monster = Object.assign(new RareBoss(row, haunt, region), { region });
    if (priceOf(body, monster).loss > DEAREST) {
      this.masters.add(sleeper);
      this.journal.note('falls', row.name);
      return;
    }
    for (let i = 0; i < THIRST; i++) drink(this.role, !!this.role.extension.guaJiSet?.autoBuyDrug);
    this.journal.fells(monster, body);
    if (time + SLEEP > svrTime()) sleeper.fall();
  }
}
