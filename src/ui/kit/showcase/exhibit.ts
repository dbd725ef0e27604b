import type { IconName } from '../icon-names';
import type { ShelfContent } from './shelf-cell';

/** What a showcase knows of a thing. */
export interface Exhibit extends ShelfContent {
  name: string;
  /** What stands on the stage, such as `monster/wolf`. */
  model: string;
  /** Of so many. */
  level?: readonly [level: number, most: number];
  /** Under the name, where neither stars nor a level stand. */
  note?: string;
}

/** One thing that can be said about a thing: how long it lasts, where it is found. */
export interface Fact {
  icon: IconName;
  text: string;
}
