import { hasPrey } from '../combat/own';
import { ThingType } from '../core/constants/codes';
import { EventCenter } from '../core/events/event-center';
import { EventType } from '../core/events/event-type';
import { answer } from '../core/questions';
import { NET_ATT } from '../core/record/net-att';
import { SvrTimeUtils } from '../core/time/svr-time-utils';
import { uiServices } from '../ui/services';
import type { Thing } from '../world/things/thing';
import { ThingManager } from '../world/things/thing-manager';
import { MainUI } from './main-ui';
import { TargetHeadView } from './target/target-head';
import '../combat/injuries';

/** Seconds without a blow, until a fight is over. */
const PEACE = 3;

/** In milliseconds: what he gives and what he takes. */
let lastBlow = Number.NEGATIVE_INFINITY;

/** It is known before it lands. */
const noteBlow = (delay: number): void => {
  lastBlow = SvrTimeUtils.clientTime + delay * 1000;
};
EventCenter.instance.on(EventType.SELF_INJURY, noteBlow);
EventCenter.instance.on(EventType.THING_INJURY, (_id, _health, delay) => noteBlow(delay));

const isFighting = (): boolean => SvrTimeUtils.clientTime - lastBlow < PEACE * 1000;

/** It was hit, and stands: whoever is left alone by all heals. */
const isWounded = (monster: Thing): boolean => {
  const bag = monster.getData();
  return !monster.isDead() && bag.getNumber(NET_ATT.net_currHp) < bag.getNumber(NET_ATT.net_maxHp);
};

answer(uiServices, {
  isWorldSeen: () => !!MainUI.instance && !MainUI.instance.isBehindPage,
  isPageOpen: () => !!MainUI.instance?.isBehindPage,
  isFighting,
  isFightNear: () => isFighting() || ThingManager.instance.getThingByType(ThingType.THING_MONSTER).some(isWounded),
  hasEnemy: hasPrey,
  isBossThere: () => !!TargetHeadView.instance?.hasLord,
});
