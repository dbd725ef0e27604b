/*
 * Shows the sign-in calendar and the track of rewards for the total of days, and sends the claims
 * for both. `refresh` queries the sign-in list and draws what `TBActivityManager` has;
 * `TB_QIANDAO_UPDATE` draws again. `draw` joins the states from the server with the rows of the
 * reward tables. After a claim, the callback asks for the whole list again, so the page never
 * changes a state by itself.
 */
import { COST_MONEY_TYPE } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { HtmlUtils } from '../../core/html-utils';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { queryServer } from '../../net/query-server';
import { sendRequest } from '../../net/send-request';
import { BaseView } from '../../ui/dialogs/base-view';
import { Column } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { RichText } from '../../ui/kit/rich-text';
import { textColor } from '../../ui/kit/theme';
import { dayStateOf, SignCalendar, type SignDay } from '../../ui/offers/sign-days';
import { type SignSum, SignTrack } from '../../ui/offers/sign-track';
import { PopManager } from '../../ui/popups/pop-manager';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { fillIfChanged } from '../../ui/widgets/fill';
import { BellStrip } from './bell-strip';
import { eventTextOf, signSumTable, signTable } from './tables';
import { TBActivityManager } from './tb-activity-manager';

/**
 * Sent as `intValue` of `C2S_1202`, to tell a claim on time from a late one.
 */
const [IN_TIME, LATE] = [0, 1];
/** Width of seven days in the calendar. */
const WEEK_WIDTH = 658;
const BRONZE_COLOR = '#8A5530';

/** Page of the event dialog with a reward for each sign-in day. All characters on the same server share the rewards. */
export class TBSignView extends BaseView {
  /** Calendar of two weeks, one below the other. */
  private readonly days = make(Column, { style: { alignSelf: 'center', width: WEEK_WIDTH } });
  private readonly sums = make(Column, {});
  private readonly late = make(RichText, { look: 'small', align: 'center', style: { marginTop: -10 } });

  view = () => {
    this.style = { flexGrow: 1, flexBasis: 0, flexDirection: 'column', gap: 18 };
    return [
      <BellStrip />,
      <Label
        look="small"
        color={textColor.vellum.muted}
        align="center"
        text="All roles in same server share Sign-in reward."
      />,
      this.late,
      this.days,
      this.sums,
    ];
  };

  override onLoad(): void {
    drawnBy(this, () => this.draw(), { on: [EventType.TB_QIANDAO_UPDATE] });
  }

  override refresh(): void {
    queryServer(this, MsgId.C2S_1201);
    this.draw();
  }

  private draw(): void {
    const manager = TBActivityManager.getInstance();
    const days = manager.getSignInfoList().flatMap(({ qdIndex: day, state }): SignDay[] => {
      const row = signTable.get(`${day}`);
      // A day that isn't in the table is left out, since it has no reward to show. `id` is the key
      // of the table row and `day` the number from the server.
      return row ? [{ id: row.id, day, items: [row.award], state: dayStateOf(state) }] : [];
    });
    // The price line is visible as long as at least one day in the calendar is missed.
    this.late.visible = days.some(({ state }) => state === 'missed');
    this.late.text = `Late Sign for a missed day: ${lateSignInPrice()}`;
    // The days are passed as the value to compare, so the calendar needn't be built again when an
    // event brings the same states.
    fillIfChanged(this.days, days, () => (
      <SignCalendar
        days={days}
        colour={BRONZE_COLOR}
        size="twoWeeks"
        late={{ icon: 'boundGems', text: eventTextOf('lateCost') }}
        onSign={signInForDay}
      />
    ));
    const sums = manager.getSignRewardInfoList().flatMap(({ id, state }): SignSum[] => {
      const row = signSumTable.get(id);
      const known = dayStateOf(state);
      // A total can't be signed late, so the state 'missed' is shown as 'open'.
      return row ? [{ id, count: row.days, item: row.award, state: known === 'missed' ? 'open' : known }] : [];
    });
    // `loginDays` is part of the value, so a change in the count alone also updates the track.
    fillIfChanged(this.sums, { count: manager.loginDays, sums }, (track) => (
      <SignTrack {...track} onClaim={claimTotalReward} />
    ));
  }
}

/**
 * Returns markup with an image, so it belongs in rich text, such as `late` or the question in the
 * popup.
 */
const lateSignInPrice = () => HtmlUtils.addImg(GameUtils.getMoneyImg(COST_MONEY_TYPE.GOLD_B)) + eventTextOf('lateCost');

/** Requests the whole list, since the answers to claims don't have the new state. */
const requestSignInDays = () => NetClient.sendMsg(MsgId.C2S_1201);

function signInForDay({ id: strValue, day, state }: SignDay, leaf: Component): void {
  // Both ways of claiming end here and differ in `intValue` alone.
  const claimDay = (intValue: number) => sendRequest(leaf, MsgId.C2S_1202, { strValue, intValue }, requestSignInDays);
  // A late sign-in costs money, so it is sent only from the callback of the question. Each other
  // state is sent at once as `IN_TIME`.
  if (state === 'missed')
    PopManager.showPop(`Sign in late for day ${day}, for ${lateSignInPrice()}?`, () => claimDay(LATE));
  else claimDay(IN_TIME);
}

function claimTotalReward({ id: str }: SignSum, prize: Component): void {
  sendRequest(prize, MsgId.C2S_1203, { str }, requestSignInDays);
}
