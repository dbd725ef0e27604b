import { hasPrey } from '../combat/own';
import { EventCenter } from '../core/events/event-center';
import { EventType } from '../core/events/event-type';
import { answer } from '../core/questions';
import { SvrTimeUtils } from '../core/time/svr-time-utils';
import { uiServices } from '../ui/services';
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

answer(uiServices, {
  isWorldSeen: () => !!MainUI.instance && !MainUI.instance.isBehindPage,
  isFighting: () => SvrTimeUtils.clientTime - lastBlow < PEACE * 1000,
  hasEnemy: hasPrey,
  isBossThere: () => !!TargetHeadView.instance?.hasLord,
});
