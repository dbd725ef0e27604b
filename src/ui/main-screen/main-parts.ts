import { Registry } from '../../core/registry';
import type { Component } from '../../engine/component';
import type { Area } from './areas';

/** Part of the main screen that is more than a button. */
export interface MainScreenPart {
  area: Area;
  /** Order among the other parts of the area, in steps of ten. */
  order: number;
  create: () => Component;
  /** The part is also visible on instance maps. */
  inDungeons?: boolean;
}

/** Parts of the main screen by name. Features add their own, and never change the main screen itself. */
export const mainParts = new Registry<string, MainScreenPart>();
