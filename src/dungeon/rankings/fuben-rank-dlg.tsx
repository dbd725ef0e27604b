/*
 * Asks the server for the team ranking of one map and hands the answer to `TeamRanking`, which
 * draws it. `refresh` remembers the map id, because after a reconnect the same request has to be
 * sent again and the event handler passes on only what is stored here.
 */
import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogFrame } from '../../ui/kit/frame';
import { fubenTable } from '../tables';
import { TeamRanking } from './team-ranking';

/** Dialog with the ranking of teams in a dungeon of the great realm. */
export class FubenRankDlg extends BaseDialog<string> {
  private readonly ranking = make(TeamRanking, { ownRankLabel: 'My team:' });
  private readonly frame = make(DialogFrame, { onClose: this.onClickCloseBtn, children: this.ranking });
  private mapId = '';

  view = () => this.frame;

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.refresh(this.mapId));
  }

  override refresh(mapId = ''): void {
    this.mapId = mapId;
    this.frame.title = `${fubenTable.get(mapId)?.name ?? ''} Ranking`;
    // Set apart from the answer, since `show` gets only the ranking and doesn't set the map.
    this.ranking.mapId = mapId;
    queryServer(this, MsgId.C2S_804, { str: mapId }, (ranking) => this.ranking.show(ranking));
  }
}
