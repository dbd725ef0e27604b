/*
 * Draws the sign-in calendar and the rewards for signed days from the server's last message, and
 * sends the requests to sign or claim. Each S2C_451 message replaces the stored info and redraws
 * both parts. After a successful sign or claim, the rewards are shown and the info is requested
 * again, so the new state comes from the server and isn't worked out here. The number of the round
 * comes from a player attribute instead of this message.
 */
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { ConfigManager } from '../../core/tables/config-manager';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { queryServer } from '../../net/query-server';
import { sendRequest } from '../../net/send-request';
import { BaseView } from '../../ui/dialogs/base-view';
import { Column } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { dayStateOf, LATE_NOTE, SignCalendar, type SignDay } from '../../ui/offers/sign-days';
import { type SignSum, SignTrack } from '../../ui/offers/sign-track';
import { PopManager } from '../../ui/popups/pop-manager';
import { AnimatedScene } from '../widgets/animated-scene';
import { AdManager, LATE_SIGN_AD } from './ad-manager';
import { calendarThemes } from './calendar-themes';
import { type SignRow, signSumTable, signTable } from './tables';

const PICTURE_HEIGHT = 226;
/**
 * Values of intValue in the request to sign: 0 for today, 1 for a missed day.
 */
const [SIGN_TODAY, SIGN_LATE] = [0, 1];

/**
 * Tab of the welfare dialog for signing in each day: a calendar of four weeks, and rewards for the number of signed
 * days.
 */
export class QianDaoView extends BaseView {
  /**
   * Undefined until the first message arrives; showCalendar then draws all days as open and a
   * count of 0.
   */
  private info?: Body<'QDInfo'>;
  /**
   * Round for which the picture was last set. currentRound doesn't return 0, so the first drawing
   * sets the picture.
   */
  private round = 0;
  /** Scene above the calendar. Shrinks to make room for the note about missed days. */
  private readonly picture = make(AnimatedScene, { style: { height: PICTURE_HEIGHT, flexShrink: 1 } });
  private readonly listQianDao = make(Column, {});
  private readonly late = make(Label, {
    look: 'caption',
    color: textColor.vellum.muted,
    align: 'center',
    text: LATE_NOTE,
  });
  private readonly listReward = make(Column, { style: { marginTop: 'auto' } });

  view = () => {
    this.style = { flexDirection: 'column', flexGrow: 1, flexBasis: 0, gap: 14 };
    return [this.picture, this.listQianDao, this.late, this.listReward];
  };

  override onLoad(): void {
    this.on.handleMessage(MsgId.S2C_451, (info) => {
      this.info = info;
      this.showCalendar();
    });
    for (const event of [EventType.DAY_UPDATE, EventType.SOCKET_RECONNECT_SUCCEED] as const)
      this.on.addEvent(event, requestInfo);
    // Comparing the round keeps changes of other attributes from sending a request. The stored
    // round changes in showCalendar, so further events before the answer send the request again.
    this.on.addEvent(EventType.ATTR_CHANGE, () => {
      if (this.round !== currentRound()) requestInfo();
    });
  }

  override refresh(): void {
    queryServer(this, MsgId.C2S_451);
    this.showCalendar();
  }

  private showCalendar(): void {
    const round = currentRound();
    // Rounds start at 1 and the themes repeat. With 4 themes, round 5 would give (5 - 1) % 4 = 0,
    // the first theme again.
    const month = calendarThemes[(round - 1) % calendarThemes.length]!;
    // Redraws within the same round leave the scene alone.
    if (round !== this.round) this.picture.play = month;
    this.round = round;
    const { awards = [], leiJiAwards = [], loginDays = 0 } = this.info ?? {};
    const states = new Map(awards.map(({ qdIndex, state }) => [qdIndex, dayStateOf(state)]));
    const days = ConfigManager.getQianDaoDayRewaredByQi<SignRow>().map(({ id, day, rewards }): SignDay => {
      return { id, day, items: rewards, state: states.get(Number(id)) ?? 'open' };
    });
    this.listQianDao.replaceChildren(
      <SignCalendar days={days} colour={month.colour} onSign={(day, leaf) => this.signDay(day, leaf)} />,
    );
    this.late.visible = days.some(({ state }) => state === 'missed');
    const sums = signSumTable.all().map(({ id, days: count, rewards }): SignSum => {
      // A reward that the server doesn't list has state 0. The track has no missed rewards, so
      // that state is shown as open.
      const state = dayStateOf(leiJiAwards.find((one) => one.id === id)?.state ?? 0);
      return { id, count, item: rewards[0]!, state: state === 'missed' ? 'open' : state };
    });
    this.listReward.replaceChildren(
      <SignTrack count={loginDays} sums={sums} onClaim={(sum, prize) => claimSumReward(sum, prize)} />,
    );
  }

  private signDay({ id: strValue, state }: SignDay, leaf: Component): void {
    // The answer names rows of the table by id; an id without a row adds no reward.
    const claimDay = (intValue: number) =>
      sendRequest(leaf, MsgId.C2S_452, { intValue, strValue }, ({ strs }) =>
        showRewards(strs.flatMap((id) => signTable.get(id)?.rewards ?? [])),
      );
    // Signing a missed day costs a video ad: the request is sent from the callback of showAd.
    if (state === 'missed') AdManager.getInstance().showAd(LATE_SIGN_AD, () => claimDay(SIGN_LATE));
    else claimDay(SIGN_TODAY);
  }
}

const claimSumReward = ({ id }: SignSum, prize: Component) =>
  sendRequest(prize, MsgId.C2S_453, { str: id }, ({ strs }) =>
    showRewards(strs.flatMap((one) => signSumTable.get(one)?.rewards ?? [])),
  );

/**
 * A value of 0 counts as round 1, which keeps the theme index from becoming -1.
 */
const currentRound = (): number => GlobalData.playerData.getNetNumber(NET_ATT.net_qiandaolunshu) || 1;
const requestInfo = (): void => NetClient.sendMsg(MsgId.C2S_451);

function showRewards(rewards: SignRow['rewards']): void {
  PopManager.showRewardPanel(rewards);
  requestInfo();
}
