/*
 * Shows the reward days as a calendar and lets the player claim them. `draw` joins the rows of the
 * day table with the awards in the state, picks the day that the two buttons stand for, and writes
 * the note below the calendar. A claim from a button or from the calendar ends in `claimDay`, in
 * some cases after a video ad. The callback of that request asks for the state again, so the page
 * doesn't mark a day as claimed by itself.
 */
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { MsgId } from '../../../net/message-proto';
import { sendRequest } from '../../../net/send-request';
import { Box, Column } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Foot } from '../../../ui/kit/frame';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Poster } from '../../../ui/kit/poster';
import { Scene } from '../../../ui/kit/scene';
import { Seal } from '../../../ui/kit/seal';
import { textColor } from '../../../ui/kit/theme';
import { UserModelComp } from '../../../ui/model/user-model-comp';
import { dayStateOf, SignCalendar, type SignDay, signNote } from '../../../ui/offers/sign-days';
import { TimePill } from '../../../ui/offers/time-pill';
import { AdManager, LATE_SIGN_AD } from '../../welfare/ad-manager';
import VipManager, { VipIds } from '../../welfare/vip-manager';
import { FeastView } from '../feast-view';
import { porch, STREET_SHARE } from './porch';
import type { ReturnSignState } from './states';
import { dayTable } from './tables';

/** Values of `intValue` in `C2S_1333`: claim a day, claim a missed day, or claim a day twice. */
const ClaimKind = { PLAIN: 0, LATE: 1, TWICE: 2 } as const;
const WEEK_WIDTH = 658;
/**
 * `x` is a share of the width of the stage: at a width of 600 the figure stands at 144.
 */
const FIGURE_POSITION = { x: 0.24, scale: 1.5 } as const;

/** Page with a reward for each of the first days after the player's return. */
export class ReturnActivityQDView extends FeastView<'porch', ReturnSignState> {
  private readonly figure = new UserModelComp();
  private readonly stage = make(Box, { style: { flexGrow: 1, flexBasis: 0 } });
  /** Calendar with two weeks, one below the other. */
  private readonly days = make(Column, { style: { alignSelf: 'center', width: WEEK_WIDTH } });
  private readonly note = make(Label, { look: 'small', color: textColor.vellum.muted, align: 'center' });
  private readonly adBtn = make(Button, {
    name: 'adBtn',
    text: '2x Claim',
    grow: 1,
    gap: 6,
    children: <Icon icon="film" size={40} />,
    // Reads `today` at the tap: it is still empty when the button is made, and each `draw` sets it
    // anew.
    onTap: (button) => this.claimAfterVideo(button, ClaimKind.TWICE, this.today),
  });
  private readonly lqBtn = make(Button, {
    name: 'lqBtn',
    text: 'Claim now',
    look: 'primary',
    grow: 1,
    children: make(Seal, { count: 0 }),
    onTap: (button) => this.claimDay(button, ClaimKind.PLAIN, this.today),
  });
  /** Row id of the day that can be claimed. Empty: none. */
  private today = '';

  view = () => {
    const scene = <Scene makeDrawing={porch} />;
    this.stage.children = [
      scene,
      this.figure,
      <Poster over={[scene, this.figure]} src={this.bannerUrl('qiandao')} />,
      <TimePill timer={this.timer} at={{ left: 12, top: 12 }} />,
    ];
    // The figure is placed by numbers and not by the layout, so it has to be moved whenever the
    // stage gets another size.
    this.stage.onResize = (width, height) => {
      this.figure.node.position.set(width * FIGURE_POSITION.x, height * STREET_SHARE + 34);
      this.figure.node.scale.set(FIGURE_POSITION.scale);
    };
    return [this.stage, this.days, this.note, <Foot>{[this.adBtn, this.lqBtn]}</Foot>];
  };

  override onLoad(): void {
    super.onLoad();
    this.figure.showPlayer();
  }

  protected draw(): void {
    const { awards = [] } = this.state.info ?? {};
    const days = dayTable.all().map(({ id, day, item }): SignDay => {
      // A day without an award counts as state 0, and so does every day while `info` is missing.
      const state = dayStateOf(awards.find(({ qdIndex }) => qdIndex === day)?.state ?? 0);
      return { id, day, items: item, state };
    });
    // If several days are claimable, the buttons take the last: with days 2 and 3 open, `today` is
    // the row id of day 3. An empty id hides both buttons.
    this.today = days.findLast(({ state }) => state === 'claimable')?.id ?? '';
    for (const button of [this.adBtn, this.lqBtn]) button.visible = !!this.today;
    // VIP status changes only the note here. The tap on the button goes through `AdManager` either
    // way.
    const hasVideo = !!this.today && !VipManager.getInstance().isActive(VipIds.BaiyinVIP);
    this.note.text = `${signNote(days)}${hasVideo ? '\n2x Claim: watch a video ad first' : ''}`;
    // A tap on a missed day leads to a video and a `LATE` claim. Any other day is claimed as
    // `PLAIN`, with its own id and not with `today`.
    this.fill(this.days, days, () => (
      <SignCalendar
        size="twoWeeks"
        days={days}
        colour={this.feast.cloth}
        onSign={({ id, state }, leaf) =>
          state === 'missed' ? this.claimAfterVideo(leaf, ClaimKind.LATE, id) : this.claimDay(leaf, ClaimKind.PLAIN, id)
        }
      />
    ));
  }

  /**
   * The button or calendar leaf that was tapped may be gone when the ad ends. Then the page itself
   * becomes the asker of the request.
   */
  private claimAfterVideo(asker: Component, kind: number, day: string): void {
    AdManager.getInstance().showAd(LATE_SIGN_AD, () => this.claimDay(asker.isValid ? asker : this, kind, day));
  }

  private claimDay(asker: Component, intValue: number, strValue: string): void {
    sendRequest(asker, MsgId.C2S_1333, { intValue, strValue }, () => this.requestState());
  }
}
