import type { Point } from '../geometry/thing-utils';

const SPARE = 20;

/** Something that an entity does. Whoever gives one away must not touch it again: it is used for the next. */
export class ActionData {
  private static readonly spare: ActionData[] = [];
  /** The animation. */
  type = '';
  /** `DIR` */
  dir = 0;
  time = -1;
  /** The cell of the goal. */
  cPos?: Point;
  /** The goal in pixels of the map. */
  pos?: Point;
  /** A dash, three times as fast as walking. */
  isChong = false;
  startFrame = 0;
  endFrame = -1;

  static create(): ActionData {
    return ActionData.spare.pop() ?? new ActionData();
  }

  free(): void {
    Object.assign(this, { type: '', dir: 0, time: -1, cPos: undefined, pos: undefined, isChong: false });
    Object.assign(this, { startFrame: 0, endFrame: -1 });
    if (ActionData.spare.length < SPARE && !ActionData.spare.includes(this)) ActionData.spare.push(this);
  }
}
