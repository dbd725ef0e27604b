import type { Point } from '../geometry/thing-utils';

const MAX_SPARE_ACTIONS = 20;

/** An action of an entity. Don't use one after passing it to an entity, because it is recycled for another action. */
export class ActionData {
  private static readonly spare: ActionData[] = [];
  /** Name of the animation. */
  type = '';
  /** One of `DIR`. */
  dir = 0;
  time = -1;
  /** Cell of the destination. */
  cPos?: Point;
  /** Destination in pixels of the map. */
  pos?: Point;
  /** Whether this is a dash, which is three times as fast as walking. */
  isChong = false;
  startFrame = 0;
  endFrame = -1;

  static create(): ActionData {
    return ActionData.spare.pop() ?? new ActionData();
  }

  free(): void {
    Object.assign(this, { type: '', dir: 0, time: -1, cPos: undefined, pos: undefined, isChong: false });
    Object.assign(this, { startFrame: 0, endFrame: -1 });
    if (ActionData.spare.length < MAX_SPARE_ACTIONS && !ActionData.spare.includes(this)) ActionData.spare.push(this);
  }
}
