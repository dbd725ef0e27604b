import { MainBuffsView } from '../combat/buffs/main-buffs-view';
import { EventType } from '../core/events/event-type';
import { GameUtils } from '../core/game-utils';
import { MyComponent } from '../core/start/my-component';
import type { Style } from '../engine/flex';
import { make } from '../engine/make';
import { PurseStrip } from '../ui/currencies/currency-strip';
import { uiServices } from '../ui/services';

/** A boss's plate takes the place below the player's own: what lasts on him stands beside it then, in two lines. */
const BELOW: Style = { position: 'relative', left: 0, top: 0, width: 'auto' };
const BESIDE: Style = { position: 'absolute', left: 354, top: -116, width: 236 };

/** What the player owns. Nobody shops in a fight or a dungeon: then it is what lasts on him. */
export class OwnLine extends MyComponent {
  private readonly purse = new PurseStrip();
  private readonly buffs = make(MainBuffsView, { name: 'MainBuffsView', onChange: () => this.refresh() });

  private isBeside = false;

  override view = () => [this.buffs, this.purse];

  override onLoad(): void {
    this.on.addEvent(EventType.MAP_ENTER, this.refresh, this);
    this.refresh();
  }

  override lateUpdate(): void {
    const isBeside = GameUtils.isInstanceMap() && uiServices.isBossThere();
    if (isBeside === this.isBeside) return;
    this.isBeside = isBeside;
    this.style = isBeside ? BESIDE : BELOW;
  }

  private refresh(): void {
    this.purse.visible = !this.buffs.visible && !GameUtils.isInstanceMap();
  }
}
