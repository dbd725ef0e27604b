import { ThingType } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import type { NetData } from '../../core/record/net-data';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Thing } from '../../world/things/thing';
import { isEnemy } from '../own';

/** Parts of his health: when he has less he rests, until he has so much again. */
const TIRED = 0.5;
const RESTED = 0.9;
/** Milliseconds after a blow in which the next one will come. */
const PAUSE = 3000;

/** Between two enemies the character gets his breath back: else he would hunt until he falls. */
export class Respite {
  isOn = false;
  private health = 0;
  /** When something that isn't an enemy has hurt him while he rested, such as the ground that he lies on. */
  private disturbedAt = Number.NEGATIVE_INFINITY;
  private readonly blows = new Map<Thing, number>();

  noteBlow(attacker: Thing): void {
    if (attacker.type === ThingType.THING_MONSTER || isEnemy(attacker))
      this.blows.set(attacker, SvrTimeUtils.clientRealTime);
  }

  /** Somebody who won't let him rest. */
  get attacker(): Thing | undefined {
    for (const [thing, at] of this.blows) {
      if (thing.isValid && !thing.isDead() && SvrTimeUtils.clientRealTime - at < PAUSE) return thing;
      this.blows.delete(thing);
    }
    return undefined;
  }

  /** Whoever has died needs it too. */
  update(bag: NetData, isFighting: boolean): void {
    const health = bag.getNumber(NET_ATT.net_currHp);
    const part = health / (bag.getNumber(NET_ATT.net_maxHp) || 1);
    const { clientRealTime: now } = SvrTimeUtils;
    if (this.isOn && health > 0 && health < this.health) this.disturbedAt = now;
    this.health = health;
    const isFree = !isFighting && !this.attacker && now - this.disturbedAt >= PAUSE;
    this.isOn = health === 0 || (isFree && part < (this.isOn ? RESTED : TIRED));
  }
}
