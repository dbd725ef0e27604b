import type { Component } from '../../../engine/component';
import type { PlayerLook } from '../../model/user-model-comp';
import type { IconName } from '../icon-names';
import type { ShelfContent } from './shelf-cell';

/** Thing that a showcase shows, such as a mount or a title. */
export interface Exhibit extends ShelfContent {
  name: string;
  /**
   * Model on the stage, such as `monster/wolf`. In its place, `look` shows a character, and `portrait` is the URL of a
   * large portrait.
   */
  model?: string;
  /** Share of the stage that the model fills, or of the ring that the portrait fills. Default: 1. */
  size?: number;
  look?: PlayerLook;
  portrait?: string;
  /** Texts over the character's head: the name, and the URL of the title's picture. */
  overhead?: { name: string; title: string };
  /** Current level and highest possible level. */
  level?: readonly [level: number, most: number];
  /** Text under the name, if there are neither stars nor a level. */
  note?: string;
}

/** Short fact beside the name, such as how long the thing lasts or where it is found. */
export interface Fact {
  icon: IconName;
  /** Text, or a label if the text changes. */
  text: string | Component;
}
