/*
 * Shows the past fights of one arena, which the constructor receives. The fights come either from
 * the caller or from the server, and both ways end in showFights, which fills the list and shows
 * or hides the legend. A replay only starts with a request here: the log stays open until the
 * handler of the answer closes it.
 */
import { EventType } from '../../../core/events/event-type';
import { make } from '../../../engine/make';
import { queryServer } from '../../../net/query-server';
import { sendRequest } from '../../../net/send-request';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Row } from '../../../ui/kit/box';
import { DialogFrame } from '../../../ui/kit/frame';
import type { IconButton } from '../../../ui/kit/icon-button';
import { ArenaPkManager } from '../../fights/arena-pk-manager';
import { DayLog } from '../../fights/day-log';
import { LogLength } from '../../fights/log-length';
import { Total } from '../../fights/total';
import type { Arena } from '../arenas';
import { type FightSummary, summarizeFight } from '../fight-summary';
import { ATTACK_ICON, DEFENSE_ICON, FightRow } from './fight-row';
import './icons';

/** Dialog with the log of arena fights: opponents, results, and changes in rank and points. */
export class ArenaRiZhiDlg extends BaseDialog<readonly FightSummary[] | undefined> {
  private readonly log = new DayLog<FightSummary>((fight) => (
    <FightRow fight={fight} onReplay={(button) => this.replay(button, fight)} />
  ));

  /** Explains the icons in the rows. */
  private readonly legend = make(Row, {
    gap: 20,
    justify: 'center',
    visible: false,
  });

  constructor(private readonly arena: Arena) {
    super();
    // The legend depends on the arena: power is explained only where a side is a single fighter.
    // For teams the first child is false, which draws nothing.
    this.legend.children = [
      arena.team === 1 && <Total icon="power" text="Power" />,
      <Total icon="ranking" text="Rank" />,
      <Total icon="honour" text="Points" />,
      <Total icon={ATTACK_ICON} text="Attack" />,
      <Total icon={DEFENSE_ICON} text="Defense" />,
    ];
  }

  view = () => (
    <DialogFrame title="Log" onClose={this.onClickCloseBtn} pageStyle={{ gap: 12, paddingTop: 22, paddingBottom: 20 }}>
      {[this.log, this.legend]}
      <LogLength />
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    // An answer can be lost with the connection, which would leave the list empty.
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.requestLog());
  }

  /** Shows the given fights, or requests the log. */
  override refresh(fights?: readonly FightSummary[]): void {
    // An empty array counts as given and shows an empty log; only undefined leads to a request.
    if (fights) this.showFights(fights);
    else this.requestLog();
  }

  private requestLog(): void {
    queryServer(this, this.arena.asks.log, {}, ({ singleLog }) => {
      this.showFights(singleLog.map(summarizeFight));
    });
  }

  private showFights(fights: readonly FightSummary[]): void {
    this.log.entries = fights;
    this.legend.visible = fights.length > 0;
  }

  private replay(button: IconButton, { id }: FightSummary): void {
    // Marks the coming fight as a replay from the log. It is set before the server answers and
    // stays true after a refusal; the result dialog sets it back to false.
    ArenaPkManager.getInstance().lookRiZhi = true;
    sendRequest(button, this.arena.asks.replay, { str: id });
  }
}
