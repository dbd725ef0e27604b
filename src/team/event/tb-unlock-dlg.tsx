/*
 * Explains for one dungeon row what a player needs to enter and counts down to the opening. All
 * content comes from the row given to `refresh`: its id picks the scene, its name and levels fill
 * the text, and its type finds the opening time in `TBActivityManager`.
 */
import { StringUtils } from '../../core/string-utils';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeDisplay } from '../../core/time/time-display';
import { PlaceScene } from '../../dungeon/places/place-scene';
import { type FubenRow, minLevelFor } from '../../dungeon/tables';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Box, Row } from '../../ui/kit/box';
import { Popup } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { RichText } from '../../ui/kit/rich-text';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { eventTextOf } from './tables';
import { TBActivityManager } from './tb-activity-manager';

const DIALOG_WIDTH = 630;

/** Dialog that says how and when a group of raids unlocks. */
export class TBUnlockDlg extends BaseDialog<FubenRow> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly scene = new PlaceScene();
  private readonly text = make(RichText, { name: 'text', maxWidth: DIALOG_WIDTH });
  private readonly left = make(TimerComp, { name: 'left', look: 'heading' });

  view = () => (
    <Popup
      title="Unlock Conditions"
      onClose={this.onClickCloseBtn}
      style={{ width: 706 }}
      pageStyle={{ alignItems: 'stretch', gap: 16, padding: 26 }}
    >
      <Box style={{ height: 200 }}>{this.scene}</Box>
      {this.text}
      <Row gap={10} justify="center" style={{ minHeight: 44 }}>
        <Icon icon="time" size={36} />
        {this.left}
      </Row>
    </Popup>
  );

  override refresh(row?: FubenRow): void {
    // Without a row the dialog keeps what it showed before.
    if (!row) return;
    const info = TBActivityManager.getInstance().getTBOpenInfoById(row.mainType!, row.isTuanBenSy);
    this.scene.dungeonId = row.id;
    // The values fill the text by position: name, minimum level, equipment level. A new order here
    // needs the same change in the text.
    this.text.text = StringUtils.formatStr(
      eventTextOf('unlock'),
      row.mainTypeName ?? row.name,
      minLevelFor(row),
      row.equipLv ?? 0,
    );
    this.left.init('Opens in {0}', 'Any moment now', TimeDisplay.DISPLAY_SPECIAL_1);
    // The timer takes a duration, not a point in time: an end at 5000 and a server time of 4400
    // leave 600. Without `info` the result is negative.
    this.left.startTimer((info?.openEndTime ?? 0) - SvrTimeUtils.svrCurTime);
  }
}
