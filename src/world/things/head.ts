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
  /** What its name and bars cover of the map, with the name even while it is hidden. */
  readonly area: Area;
  /** Its name shows only where there is room. */
  readonly givesWay: boolean;
  /** Now and then: whether there is room for its name. */
  notice(hasRoom: boolean): void;
}

export const isHead = (component: object): component is Head => 'setPos' in component && 'doSelected' in component;
