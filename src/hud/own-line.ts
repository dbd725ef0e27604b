import { MainBuffsView } from '../combat/buffs/main-buffs-view';
import { EventType } from '../core/events/event-type';
import { GameUtils } from '../core/game-utils';
import { MyComponent } from '../core/start/my-component';
import type { Style } from '../engine/flex';
import { make } from '../engine/make';
import { PurseStrip } from '../ui/currencies/currency-strip';
import { uiServices } from '../ui/services';

/** Positions of the buffs: below the player's plate, or beside it in two lines while the plate of a boss is there. */
const STYLE_BELOW_PLATE: Style = { position: 'relative', left: 0, top: 0, width: 'auto' };
const STYLE_BESIDE_PLATE: Style = { position: 'absolute', left: 354, top: -116, width: 236 };

/**
 * Line below the player's plate with money, or with buffs if there are any. In dungeons nobody shops, so there is no
 * money.
 */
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
    this.style = isBeside ? STYLE_BESIDE_PLATE : STYLE_BELOW_PLATE;
  }

  private refresh(): void {
    this.purse.visible = !this.buffs.visible && !GameUtils.isInstanceMap();
  }
}
