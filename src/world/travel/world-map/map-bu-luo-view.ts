import { Continent } from './continent';

/** The western continent on the world map. */
export class MapBuLuoView extends Continent {
  protected override readonly side = 'west';
}
