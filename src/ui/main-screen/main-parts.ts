import { Registry } from '../../core/registry';
import type { Component } from '../../engine/component';
import type { Area } from './areas';

/** A piece of the main screen that is more than a button. */
export interface MainPart {
  area: Area;
  /** Its place among the others of its area, in steps of ten. */
  order: number;
  create: () => Component;
  /** Stays on instance maps. */
  inDungeons?: boolean;
}

/** By their names. A feature adds its own, and no feature changes the main screen itself. */
export const mainParts = new Registry<string, MainPart>();
