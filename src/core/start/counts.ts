import { motionCount } from '../../engine/motion';
import { Node } from '../../engine/node';
import { textureCount } from '../../engine/pictures/assets';
import { timerCount } from '../../engine/schedule';
import { EventCenter } from '../events/event-center';
import { TimeManager } from '../time/time-manager';
import { SingletonManager } from './singleton';

/** Numbers of objects that exist. Opening and closing something must leave them unchanged. */
export const countObjects = () => ({
  nodes: Node.count,
  listeners: EventCenter.instance.size,
  timers: timerCount() + (SingletonManager.find(TimeManager)?.size ?? 0),
  tweens: motionCount(),
  textures: textureCount(),
});
