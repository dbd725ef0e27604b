import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import type { Node } from '../../engine/node';
import { BuffTiles } from './buff-tiles';

/** Width of the player's plate above the buffs. */
const PLATE_WIDTH = 344;

/** Row of the player's own buffs on the main screen, below his plate. */
export class MainBuffsView extends BuffTiles {
  override maxTiles = 6;

  constructor(node?: Node) {
    super(node);
    this.style = { width: PLATE_WIDTH, maxWidth: '100%', flexWrap: 'wrap' };
  }

  override onLoad(): void {
    super.onLoad();
    this.owner = GlobalData.selfId;
    this.on.addEvent(EventType.MAP_ENTER, () => {
      this.owner = GlobalData.selfId;
    });
  }
}
