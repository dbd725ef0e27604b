import type { NetData } from '../../core/record/net-data';
import type { Component } from '../../engine/component';
import type { Area } from './thing-base';

/** Name plate above an entity, as far as the entity uses it. It comes from a pool, and is reused for other entities. */
export interface Head extends Component {
  /** Height of the plate above the model. */
  readonly height: number;
  dataSource: NetData | undefined;
  /** Moves the plate. `x`, `y`: feet of the entity in pixels of the map; `height`: distance of the plate above them. */
  setPos(x: number, y: number, height?: number): void;
  /** Called when an attribute has changed. `dataSource` contains the new value already. */
  updateAttValue(key: number, newValue: unknown, oldValue: unknown): void;
  doSelected(isSelected: boolean): void;
  readonly isSelected: boolean;
  /** Whether the name can be hidden where there is no room for it. */
  readonly canHideName: boolean;
  /** How much of the plate is shown. */
  detail: PlateDetail;
  /** Area of the map that the plate covers at a level of detail. */
  areaAt(detail: PlateDetail): Area;
}

/**
 * How much of a name plate is shown. In a crowd, titles and badges are hidden first, then the name. The health bar
 * stays, except for other teams in a raid.
 */
export const PlateDetail = { none: 0, bars: 1, name: 2, all: 3 } as const;
export type PlateDetail = (typeof PlateDetail)[keyof typeof PlateDetail];

export const isHead = (component: object): component is Head => 'setPos' in component && 'doSelected' in component;
