/*
 * Shows a daily ranking by time and leads to a second dialog with the rewards. A refresh only
 * sends the query; the page is filled when the answer comes in through the handler set up in
 * `onLoad`. Until then, `best` keeps what it showed before.
 */
import { EventType } from '../../../core/events/event-type';
import { DateUtils } from '../../../core/time/date-utils';
import { dailyResetTime } from '../../../core/time/periods';
import { make } from '../../../engine/make';
import { MsgId } from '../../../net/message-proto';
import { queryServer } from '../../../net/query-server';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { DialogFrame } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { BestOfDay } from './best-of-day';

/**
 * Used for the times of all players and for the player's own, so that both can be compared at a
 * glance. Expects milliseconds.
 */
const formatTime = (ms: number): string => DateUtils.formatLeftTime(ms, 'MM:SS:MS');

/** Dialog with today's fastest players of the game in which a cupboard has to be sorted. */
export class GuiNaRankDlg extends BaseDialog {
  private readonly best = make(BestOfDay, {});

  view = () => (
    <DialogFrame title="Speed Rank" onClose={this.onClickCloseBtn} pageStyle={{ gap: 12, paddingTop: 24 }}>
      <Label
        look="caption"
        align="center"
        color={textColor.vellum.muted}
        text="Fastest times today (minutes:seconds:hundredths)"
      />
      {this.best}
      <Row justify="space-between" style={{ height: 72 }}>
        <Label look="caption" color={textColor.vellum.muted} text={`Daily rewards sent at ${dailyResetTime()}`} />
        <Button
          name="btn_reward"
          text="Reward"
          size="small"
          onTap={() => LayerManager.showDlgById(DialogName.GuiNaShowReward)}
        />
      </Row>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    // Registered once on loading and not with each query, so every answer is shown, whether the
    // query came from opening the dialog or from a change of day.
    this.on.handleMessage(MsgId.S2C_662, (ranking) =>
      this.best.show(ranking, {
        write: formatTime,
        // A time of 0 means that there is no result yet. Without this case it would be formatted
        // like a real time, and a faster one than anybody could reach.
        own: (ms) => (ms ? `My time: ${formatTime(ms)}` : 'No time yet today'),
      }),
    );
    // A new day starts a new ranking, so an open dialog has to ask again.
    this.on.addEvent(EventType.DAY_UPDATE, () => this.refresh());
  }

  override refresh(): void {
    queryServer(this, MsgId.C2S_662);
  }
}
