import { hasMonsterTarget } from '../combat/own';
import { ThingType } from '../core/constants/codes';
import { provideServices } from '../core/declare-services';
import { EventCenter } from '../core/events/event-center';
import { EventType } from '../core/events/event-type';
import { NET_ATT } from '../core/record/net-att';
import { SvrTimeUtils } from '../core/time/svr-time-utils';
import { uiServices } from '../ui/services';
import type { Thing } from '../world/things/thing';
import { ThingManager } from '../world/things/thing-manager';
import { MainUI } from './main-ui';
import { TargetHeadView } from './target/target-head';
import '../combat/injuries';

/** Seconds without a hit after which a fight is over. */
const FIGHT_END_SECONDS = 3;

/** Time of the last hit that the player gave or took, in milliseconds. */
let lastHitTime = Number.NEGATIVE_INFINITY;

/** Called before a hit lands. `delay`: seconds until then. */
const recordHit = (delay: number): void => {
  lastHitTime = SvrTimeUtils.clientTime + delay * 1000;
};
EventCenter.instance.on(EventType.SELF_INJURY, recordHit);
EventCenter.instance.on(EventType.THING_INJURY, (_id, _health, delay) => recordHit(delay));

const isFighting = (): boolean => SvrTimeUtils.clientTime - lastHitTime < FIGHT_END_SECONDS * 1000;

/** Whether a living monster is hurt, and thus in a fight: monsters that are left alone heal. */
const isWounded = (monster: Thing): boolean => {
  const bag = monster.getData();
  return !monster.isDead() && bag.getNumber(NET_ATT.net_currHp) < bag.getNumber(NET_ATT.net_maxHp);
};

provideServices(uiServices, {
  isWorldSeen: () => !!MainUI.instance && !MainUI.instance.isBehindPage,
  isPageOpen: () => !!MainUI.instance?.isBehindPage,
  isFighting,
  isFightNear: () => isFighting() || ThingManager.instance.getThingByType(ThingType.THING_MONSTER).some(isWounded),
  hasEnemy: hasMonsterTarget,
  isBossThere: () => !!TargetHeadView.instance?.isBossPlateShown,
});
