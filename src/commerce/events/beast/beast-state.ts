import type { EventProxy } from '../../../core/events/event-proxy';
import { EventType } from '../../../core/events/event-type';
import type { Body } from '../../../net/bodies';
import { NetClient } from '../../../net/net-client';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { TabState } from '../tab-state';
import { isHuntingPhase } from './timeline';

export class BeastState extends TabState<'beast', Body<'NianShouInfo'>> {
  /** Players who have dealt the most damage. */
  ranking?: Body<'ArenaRankInfo'>;

  override subscribe(on: EventProxy): void {
    const { state, ranking, map } = this.tab;
    on.handleMessage(state, (info) => this.updateInfo(info));
    on.handleMessage(ranking, (info) => {
      this.ranking = info;
      this.manager.emitChange();
    });
    on.addEvent(EventType.MAP_WILL_CHANGE, (mapId) => {
      if (mapId !== map) return;
      LayerManager.instance?.closeDlg(this.manager.feast.hub);
      // Entering the hunting map uses up one of the player's visits, so the number of visits is requested again.
      this.requestState();
    });
  }

  override requestState(): void {
    NetClient.sendMsg(this.tab.state);
  }

  override isLit(): boolean {
    const { timeType = 0, enterCount = 0 } = this.info ?? {};
    return isHuntingPhase(timeType) && enterCount > 0;
  }
}
