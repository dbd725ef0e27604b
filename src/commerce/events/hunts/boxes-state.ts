import type { EventProxy } from '../../../core/events/event-proxy';
import { EventType } from '../../../core/events/event-type';
import { table } from '../../../core/tables/table';
import { TimeManager } from '../../../core/time/time-manager';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { findGains } from '../lost-draws';
import { TicketState } from '../ticket-state';
import type { BoxesTab } from './tab';
import type { GradeRow } from './tables';
import type { BoxesWon } from './won-dlg';

/** For what boxes may hold, when an answer is lost. */
export const findInBoxes = (on: EventProxy, { grades }: BoxesTab): (() => void) =>
  findGains(
    on,
    table<GradeRow>(grades)
      .all()
      .flatMap(({ awards }) => awards),
  );

/** Seconds for which open boxes are looked at. */
const SEEN = 3.5;

export class BoxesState extends TicketState<'boxes'> {
  /** Until what was in boxes is listed. */
  private delayTimer = 0;

  override follow(on: EventProxy): void {
    const { name } = this.manager.feast;
    on.addEvent(EventType.APRILFOOLS_XUNBAO_AWARD, (won, feast) => feast === name && this.list(won));
  }

  override destroy(): void {
    TimeManager.clearTimer(this.delayTimer);
  }

  /** Lists what was in the boxes: after a while, as long as he looks at them. */
  list(won: BoxesWon): void {
    const { stage, won: list } = this.tab;
    TimeManager.clearTimer(this.delayTimer);
    const show = () => {
      LayerManager.instance?.closeDlg(stage);
      LayerManager.showDlgById(list, won);
    };
    this.delayTimer = TimeManager.doOnce(show, LayerManager.instance?.isOpened(stage) ? SEEN : 0);
  }
}
