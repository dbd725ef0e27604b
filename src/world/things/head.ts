import type { NetData } from '../../core/record/net-data';
import type { Component } from '../../engine/component';

/** The name plate over an entity, as the entity sees it. It comes from a pool and serves one after another. */
export interface Head extends Component {
  /** How far it reaches up from the model. */
  readonly height: number;
  dataSource: NetData | undefined;
  /** The point over the model, in pixels of the map. */
  setPos(x: number, y: number): void;
  /** The bag holds the new value already. */
  updateAttValue(key: number, newValue: unknown, oldValue: unknown): void;
  doSelected(isSelected: boolean): void;
}

export const isHead = (component: object): component is Head => 'setPos' in component && 'doSelected' in component;
