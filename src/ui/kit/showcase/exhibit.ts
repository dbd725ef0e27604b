import type { Component } from '../../../engine/component';
import type { PlayerLook } from '../../model/user-model-comp';
import type { IconName } from '../icon-names';
import type { ShelfContent } from './shelf-cell';

/** What a showcase knows of a thing. */
export interface Exhibit extends ShelfContent {
  name: string;
  /** What stands on the stage, such as `monster/wolf`; or a character, or a large portrait by its address. */
  model?: string;
  /** How much of the stage the model fills; 1 without it. */
  size?: number;
  look?: PlayerLook;
  portrait?: string;
  /** What others read over the character: his name, and the address of his title. */
  overhead?: { name: string; title: string };
  /** Of so many. */
  level?: readonly [level: number, most: number];
  /** Under the name, where neither stars nor a level stand. */
  note?: string;
}

/** One thing that can be said about a thing: how long it lasts, where it is found. */
export interface Fact {
  icon: IconName;
  /** A label of its own where it changes. */
  text: string | Component;
}
