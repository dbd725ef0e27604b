import { Continent } from './continent';

/** The western continent. */
export class MapBuLuoView extends Continent {
  protected override readonly side = 'west';
}
