import type { NetData } from '../../core/record/net-data';
import type { Component } from '../../engine/component';
import type { Area } from './thing-base';

/** The name plate over an entity, as the entity sees it. It comes from a pool and serves one after another. */
export interface Head extends Component {
  /** How far it reaches up from the model. */
  readonly height: number;
  dataSource: NetData | undefined;
  /** The feet of the entity in pixels of the map, and how high over them it hangs. */
  setPos(x: number, y: number, height?: number): void;
  /** The bag holds the new value already. */
  updateAttValue(key: number, newValue: unknown, oldValue: unknown): void;
  doSelected(isSelected: boolean): void;
  readonly isSelected: boolean;
  /** Its name shows only where there is room. */
  readonly givesWay: boolean;
  /** How much of it there is room for. */
  room: Room;
  /** What it covers of the map, or would cover with so much room. */
  areaAt(room: Room): Area;
}

/**
 * What shows of a plate: in a crowd it loses honours and badges first, then the name. Its bar stays, but for those of
 * other teams in a raid.
 */
export const Room = { none: 0, bars: 1, name: 2, all: 3 } as const;
export type Room = (typeof Room)[keyof typeof Room];

export const isHead = (component: object): component is Head => 'setPos' in component && 'doSelected' in component;
