import { ThingType } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import type { NetData } from '../../core/record/net-data';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Thing } from '../../world/things/thing';
import { isEnemy } from '../own';

/** Shares of health: the character rests below the first one, until he reaches the second. */
const REST_BELOW_HEALTH_SHARE = 0.5;
const REST_UNTIL_HEALTH_SHARE = 0.9;
/** Milliseconds after a hit during which its attacker counts as still fighting. */
const ATTACK_PAUSE_MS = 3000;

/** Decides when the character rests between two fights to regain health. */
export class Respite {
  isOn = false;
  private health = 0;
  /** Time at which the resting character was last hurt by something that isn't an enemy, such as the ground. */
  private disturbedAt = Number.NEGATIVE_INFINITY;
  private readonly lastHits = new Map<Thing, number>();

  recordHit(attacker: Thing): void {
    if (attacker.type === ThingType.THING_MONSTER || isEnemy(attacker))
      this.lastHits.set(attacker, SvrTimeUtils.clientRealTime);
  }

  /** Enemy that still attacks the character, so that he can't rest. */
  get attacker(): Thing | undefined {
    for (const [thing, at] of this.lastHits) {
      if (thing.isValid && !thing.isDead() && SvrTimeUtils.clientRealTime - at < ATTACK_PAUSE_MS) return thing;
      this.lastHits.delete(thing);
    }
    return undefined;
  }

  /** Updates whether the character rests. After a death he always does. */
  update(bag: NetData, isFighting: boolean): void {
    const health = bag.getNumber(NET_ATT.net_currHp);
    const part = health / (bag.getNumber(NET_ATT.net_maxHp) || 1);
    const { clientRealTime: now } = SvrTimeUtils;
    if (this.isOn && health > 0 && health < this.health) this.disturbedAt = now;
    this.health = health;
    const isFree = !isFighting && !this.attacker && now - this.disturbedAt >= ATTACK_PAUSE_MS;
    this.isOn = health === 0 || (isFree && part < (this.isOn ? REST_UNTIL_HEALTH_SHARE : REST_BELOW_HEALTH_SHARE));
  }
}
