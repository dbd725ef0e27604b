import type { EventProxy } from '../../../core/events/event-proxy';
import { EventType } from '../../../core/events/event-type';
import { table } from '../../../core/tables/table';
import { TimeManager } from '../../../core/time/time-manager';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { makeLostDrawHandler } from '../lost-draws';
import { TicketState } from '../ticket-state';
import type { BoxesTab } from './tab';
import type { GradeRow } from './tables';
import type { BoxesWon } from './won-dlg';

/** Returns a function to call when the answer to a draw is lost: it finds out what was in the boxes. */
export const findBoxGains = (on: EventProxy, { grades }: BoxesTab): (() => void) =>
  makeLostDrawHandler(
    on,
    table<GradeRow>(grades)
      .all()
      .flatMap(({ awards }) => awards),
  );

/** Seconds for which open boxes stay visible. */
const OPEN_BOXES_SECONDS = 3.5;

export class BoxesState extends TicketState<'boxes'> {
  /** Timer until the rewards are listed. */
  private delayTimer = 0;

  override subscribe(on: EventProxy): void {
    const { name } = this.manager.feast;
    on.addEvent(EventType.APRILFOOLS_XUNBAO_AWARD, (won, feast) => feast === name && this.listRewards(won));
  }

  override destroy(): void {
    TimeManager.clearTimer(this.delayTimer);
  }

  /** Lists the rewards: after some seconds if the player is looking at the open boxes, else at once. */
  listRewards(won: BoxesWon): void {
    const { stage, won: list } = this.tab;
    TimeManager.clearTimer(this.delayTimer);
    const show = () => {
      LayerManager.instance?.closeDlg(stage);
      LayerManager.showDlgById(list, won);
    };
    this.delayTimer = TimeManager.doOnce(show, LayerManager.instance?.isOpened(stage) ? OPEN_BOXES_SECONDS : 0);
  }
}
