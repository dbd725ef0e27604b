import { MainBuffsView } from '../combat/buffs/main-buffs-view';
import { EventType } from '../core/events/event-type';
import { GameUtils } from '../core/game-utils';
import { MyComponent } from '../core/start/my-component';
import { make } from '../engine/make';
import { PurseStrip } from '../ui/currencies/currency-strip';

/** What the player owns. Nobody shops in a fight or a dungeon: then it is what lasts on him. */
export class OwnLine extends MyComponent {
  private readonly purse = new PurseStrip();
  private readonly buffs = make(MainBuffsView, { name: 'MainBuffsView', onChange: () => this.refresh() });

  override view = () => [this.buffs, this.purse];

  override onLoad(): void {
    this.on.addEvent(EventType.MAP_ENTER, this.refresh, this);
    this.refresh();
  }

  private refresh(): void {
    this.purse.visible = !this.buffs.visible && !GameUtils.isInstanceMap();
  }
}
