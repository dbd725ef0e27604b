import { EventType } from '../../../core/events/event-type';
import { ask } from '../../../net/ask';
import { look } from '../../../net/look';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogFrame } from '../../../ui/kit/frame';
import type { IconButton } from '../../../ui/kit/icon-button';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { ArenaPkManager } from '../../fights/arena-pk-manager';
import { DayLog } from '../../fights/day-log';
import type { Arena } from '../arenas';
import { type Fought, foughtOf } from '../fought';
import { FightRow } from './fight-row';
import './icons';

/** Whom the player has fought, who has come for him, and what it has cost or brought. */
export class ArenaRiZhiDlg extends BaseDialog<readonly Fought[] | undefined> {
  private readonly log = new DayLog<Fought>((fight) => (
    <FightRow fight={fight} onReplay={(button) => this.replay(button, fight)} />
  ));

  constructor(private readonly arena: Arena) {
    super();
  }

  view = () => (
    <DialogFrame title="Log" onClose={this.onClickCloseBtn} pageStyle={{ gap: 12, paddingTop: 22, paddingBottom: 20 }}>
      {this.log}
      <Label look="caption" color={textColor.vellum.muted} align="center" text="20 records in 7d" />
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.list());
  }

  /** Whoever knows the fights tells them. */
  override refresh(fights?: readonly Fought[]): void {
    if (fights) this.log.entries = fights;
    else this.list();
  }

  private list(): void {
    look(this, this.arena.asks.log, {}, ({ singleLog }) => {
      this.log.entries = singleLog.map(foughtOf);
    });
  }

  private replay(button: IconButton, { id }: Fought): void {
    ArenaPkManager.getInstance().lookRiZhi = true;
    ask(button, this.arena.asks.replay, { str: id });
  }
}
