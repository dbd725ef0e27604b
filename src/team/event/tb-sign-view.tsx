import { EventType } from '../../core/events/event-type';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeDisplay } from '../../core/time/time-display';
import { make } from '../../engine/make';
import { ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { BaseView } from '../../ui/dialogs/base-view';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Foot } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { Heading, Panel } from '../../ui/kit/panel';
import { PriceTag } from '../../ui/kit/price-tag';
import { Seal } from '../../ui/kit/seal';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { type Day, DayCard, ordinal } from '../../ui/rewards/day-card';
import { Prize } from '../../ui/rewards/prize';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { BellStrip } from './bell-strip';
import { stateOf } from './gifts';
import { signSumTable, signTable, textOf } from './tables';
import { TBActivityManager } from './tb-activity-manager';

const { muted } = textColor.vellum;
const [IN_TIME, LATE] = [0, 1];

/** A thing for every day on which somebody of the family was here. */
export class TBSignView extends BaseView {
  private readonly count = make(Label, { name: 'count', look: 'caption', color: muted });
  private readonly left = make(TimerComp, { look: 'caption', color: muted });
  private readonly days = make(Box, { style: { flexWrap: 'wrap', gap: 6 } });
  private readonly sums = make(Row, { justify: 'space-between' });
  private readonly btnLate = make(Button, {
    name: 'btnLate',
    text: 'Late Sign',
    grow: 1,
    onTap: () => this.sign(LATE),
    children: (
      <Row style={{ position: 'absolute', left: 0, right: 0, top: 0 }}>
        <PriceTag icon="boundGems" text={textOf('lateCost')} />
      </Row>
    ),
  });
  private readonly due = make(Seal, { count: 0 });
  private readonly btnClaim = make(Button, {
    name: 'btnClaim',
    text: 'Claim',
    look: 'primary',
    grow: 1.4,
    onTap: () => this.claim(),
    children: this.due,
  });

  view = () => {
    this.style = { flexGrow: 1, flexBasis: 0, flexDirection: 'column', gap: 12 };
    return [
      <BellStrip />,
      <Row justify="space-between" style={{ height: 34 }}>
        <Label look="small" color={muted} text="All roles in same server share Sign-in reward." />
        {this.left}
      </Row>,
      this.days,
      <Heading text="Cumulative Rewards">{this.count}</Heading>,
      <Panel style={{ marginTop: -6 }}>{this.sums}</Panel>,
      <Foot>{[this.btnLate, this.btnClaim]}</Foot>,
    ];
  };

  override onLoad(): void {
    this.left.init('{0} ends', 'Event closed', TimeDisplay.DISPLAY_D_OR_H);
    this.btnClaim.onRefuse = () => MsgManager.showText('Nothing to claim today. See you tomorrow!');
    this.btnLate.onRefuse = () => MsgManager.showText('You have missed no day.');
    drawnBy(this, () => this.draw(), { on: [EventType.TB_QIANDAO_UPDATE] });
  }

  override refresh(): void {
    NetClient.sendMsg(MsgId.C2S_1201);
    this.left.startTimer(TBActivityManager.getInstance().activityEndTime - SvrTimeUtils.svrCurTime);
    this.draw();
  }

  private get list(): Day[] {
    return TBActivityManager.getInstance()
      .getSignInfoList()
      .flatMap(({ qdIndex, state }) => {
        const row = signTable.get(`${qdIndex}`);
        return row ? [{ id: row.id, text: `${ordinal(qdIndex)} day`, item: row.award, state: stateOf(state) }] : [];
      });
  }

  private get dueSum(): string | undefined {
    return TBActivityManager.getInstance()
      .getSignRewardInfoList()
      .find(({ state }) => stateOf(state) === 'claimable')?.id;
  }

  private draw(): void {
    const manager = TBActivityManager.getInstance();
    const days = this.list;
    this.count.text = `${manager.loginDays}/${days.length}`;
    this.days.refill(days.map((day) => <DayCard day={day} />));
    this.sums.refill(
      manager.getSignRewardInfoList().map(({ id, state }) => {
        const row = signSumTable.get(id);
        return (
          row && (
            <Column name={`sum${id}`} align="center" gap={6}>
              <Prize size={92} item={row.award} state={stateOf(state)} />
              <Label look="small" color={muted} text={`${row.days} days`} />
            </Column>
          )
        );
      }),
    );
    this.btnClaim.active = this.due.visible = !!this.dueSum || days.some(({ state }) => state === 'claimable');
    this.btnLate.active = days.some(({ state }) => state === 'missed');
  }

  /** Today, then what there is for so many days together. */
  private claim(): void {
    if (this.list.some(({ state }) => state === 'claimable')) this.sign(IN_TIME);
    else if (this.dueSum) ask(this.btnClaim, MsgId.C2S_1203, { str: this.dueSum }, again);
  }

  private sign(intValue: number): void {
    const wanted = intValue === LATE ? 'missed' : 'claimable';
    const day = this.list.find(({ state }) => state === wanted);
    const button = intValue === LATE ? this.btnLate : this.btnClaim;
    if (day) ask(button, MsgId.C2S_1202, { strValue: day.id, intValue }, again);
  }
}

/** What has changed is told by the whole list. */
const again = () => NetClient.sendMsg(MsgId.C2S_1201);
