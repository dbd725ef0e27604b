/*
 * Shows how far the server's players have raised the bell and leads on to the raids or the event
 * pages. `refresh` asks for the status and draws the manager's current data; the answer and later
 * updates draw it again through events, while the percentage is requested regularly. One flag of
 * the manager, `isOver`, switches the dialog between the running event and the countdown to the
 * next one. The buttons at the bottom close this dialog before they open their target.
 */
import { CmdUtils } from '../../core/cmd-utils';
import { EventType } from '../../core/events/event-type';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeDisplay } from '../../core/time/time-display';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { ProgressBar } from '../../ui/kit/bar';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { EdgeButton } from '../../ui/kit/edge-button';
import { DialogFrame, Foot } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Seal } from '../../ui/kit/seal';
import { textColor } from '../../ui/kit/theme';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { BellStage, type BellState } from './bell-stage';
import { currentBellState } from './current-bell-state';
import { hasAnyReward, rewardEvents } from './rewards';
import { eventTextOf } from './tables';
import { TBActivityManager } from './tb-activity-manager';

const { muted } = textColor.vellum;
/** The bell after the event: fully raised, without players at the ropes. */
const RAISED_BELL: BellState = { progress: 1, isOpen: true, looks: [] };

/** Dialog about the event in which all players of the server raise a bell, with their progress. */
export class TBMainDlg extends BaseDialog {
  private readonly frame = make(DialogFrame, { onClose: this.onClickCloseBtn, pageStyle: { gap: 14 } });
  private readonly guide = make(Label, {
    look: 'bar',
    color: textColor.ink.text,
    text: 'Gameplay Guide',
    wrap: true,
    align: 'center',
    style: { width: 100 },
  });
  private readonly stage = new BellStage();
  private readonly bar = make(ProgressBar, { kind: 'layerGold', text: '' });
  private readonly percent = make(Label, { name: 'percent', look: 'step' });
  private readonly left = make(TimerComp, { name: 'left', look: 'heavy' });
  /**
   * Mark on the event button that shows while any page of the event dialog has something to claim.
   */
  private readonly due = make(Seal, { count: 0 });
  private readonly btnEvent = make(Button, {
    name: 'btnEvent',
    text: 'Go to Event',
    look: 'primary',
    grow: 1.2,
    onTap: () => this.goToEvent(),
    children: this.due,
  });
  /**
   * Built once and kept as a field, so that `draw` can hide the heading, bar and countdown
   * together when the event is over.
   */
  private readonly progressArea = (
    <Column gap={14}>
      <Row justify="space-between" style={{ height: 44, paddingHorizontal: 6 }}>
        <Label look="heading" text="Server Contribution" />
        {this.percent}
      </Row>
      {this.bar}
      <Row justify="center" gap={6}>
        <Icon icon="time" size={28} />
        {this.left}
      </Row>
      <Label look="caption" color={muted} align="center" text="Champions, join in to save your land!" />
    </Column>
  );
  /** Countdown to the next event. After the event, it replaces the progress. */
  private readonly next = make(TimerComp, { name: 'next', look: 'heading', align: 'center' });

  view = () => {
    this.frame.children = [
      <Box grow={1}>
        {this.stage}
        <Column style={{ position: 'absolute', left: 8, top: 14 }}>
          <EdgeButton name="btnStory" icon="notice" text="Story" onTap={() => openEventText('story')} />
        </Column>
        <Column style={{ position: 'absolute', right: 12, top: 14 }}>
          <EdgeButton name="btnGuide" icon="info" text={this.guide} onTap={() => openEventText('guide')} />
        </Column>
      </Box>,
      this.progressArea,
      this.next,
      <Foot>
        <Button name="btnDungeon" text="Go to Dungeon" grow={1} onTap={() => this.goToRaids()} />
        {this.btnEvent}
      </Foot>,
    ];
    return this.frame;
  };

  override onLoad(): void {
    super.onLoad();
    // Both timers get their texts once here; `draw` only starts them again with the time that
    // remains.
    this.left.init('The door opens at 100%, or in {0}', 'The door is open', TimeDisplay.DISPLAY_SPECIAL_1);
    this.next.init('The bell is cast. The next event begins in {0}', 'Event closed', TimeDisplay.DISPLAY_SPECIAL_1);
    // Reward events are included because the seal on the event button depends on sign-in,
    // certificates, packs, ranking and held items. The status event covers the end of the event
    // and the time at which the door opens.
    drawnBy(this, () => this.draw(), { on: [...rewardEvents, EventType.TB_OPEN_INFO_UPDATE] });
    // Asks for the percentage every 10 seconds while this dialog exists. The ranking update that
    // follows is among `rewardEvents`, so the bell and bar move without a `refresh`.
    TBActivityManager.getInstance().watchContributionPercent(this);
  }

  override refresh(): void {
    // The answer emits `TB_OPEN_INFO_UPDATE`, which draws again. Until then the dialog shows what
    // the manager already knows.
    TBActivityManager.getInstance().requestStatus();
    this.draw();
  }

  private draw(): void {
    const manager = TBActivityManager.getInstance();
    const { contributionPercent: percent, isOver } = manager;
    this.frame.title = eventTextOf('title');
    // `isOver` is false until a status says otherwise, so the progress also shows before the first
    // answer, with 0% if no ranking is stored. The countdown below is visible in exactly the
    // opposite case.
    this.progressArea.visible = this.btnEvent.visible = !isOver;
    this.next.visible = isOver;
    // Timers take a remaining duration, while the manager stores points in time on the server's
    // clock. A `nextTime` of 0, which means unknown, therefore gives a negative duration.
    this.next.startTimer(manager.nextTime - SvrTimeUtils.svrCurTime);
    // After the event the stage gets the fixed raised bell, whatever percentage is still stored.
    this.stage.show(isOver ? RAISED_BELL : currentBellState());
    this.percent.text = `${percent}%`;
    // The manager holds a percentage and the bar takes a fraction: 45 shows as "45%" and fills
    // 0.45 of the bar.
    this.bar.runTo(percent / 100);
    // Without raids that unlock by contributions, `gateOpenTime` is 0 and the duration is
    // negative, as for a door whose time has passed.
    this.left.startTimer(manager.gateOpenTime - SvrTimeUtils.svrCurTime);
    this.due.visible = hasAnyReward();
  }

  private goToRaids(): void {
    this.close();
    // Once the door is open, the command names the group of raids behind it, such as "7" for a
    // `mainType` of 7. Before that the group is `undefined` and the general "tuanben" is used.
    CmdUtils.doCmdOption(['mainbottom', 0, 2, `${TBActivityManager.getInstance().contributionRaidGroup ?? 'tuanben'}`]);
  }

  private goToEvent(): void {
    this.close();
    // If the event has ended by then, the event dialog closes itself on `refresh` and opens this
    // one again.
    LayerManager.showDlgById(DialogName.TBActivityDlg);
  }
}

/** Opens the dialog with the story of the event or its rules. */
const openEventText = (key: 'story' | 'guide') =>
  LayerManager.showDlgById(DialogName.TBDescDlg, { title: eventTextOf(`${key}Title`), text: eventTextOf(key) });
