import { table } from '../../../core/tables/table';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { ScrollView } from '../../../engine/scroll/scroll-view';
import { Column } from '../../../ui/kit/box';
import { Label } from '../../../ui/kit/label';
import { addScrollMarks } from '../../../ui/kit/scroll';
import { textColor } from '../../../ui/kit/theme';
import { dayStateOf, SignCalendar, type SignDay, SignRows, signNote } from '../../../ui/offers/sign-days';
import { type SignSum, SignTrack } from '../../../ui/offers/sign-track';
import { PopManager } from '../../../ui/popups/pop-manager';
import { AdManager, LATE_SIGN_AD } from '../../welfare/ad-manager';
import { FeastHead } from '../feast-head';
import { FeastView } from '../feast-view';
import type { FeastDayRow } from '../tables';
import type { SignState } from './sign-state';

const [DAY, MILESTONE] = [0, 1];
/** Padding inside the scroll view, so that outlines and signs at the edges of a day aren't clipped. */
const SCROLL_PADDING = 12;
/** Height of the picture, which is low enough to show all days at once. */
const HEAD_HEIGHT = 226;
/** Height of the second line in the note below the days. */
const NOTE_LINE_HEIGHT = 26;

/** Page with a reward for each day. */
export class SignView extends FeastView<'sign', SignState> {
  private readonly head = make(FeastHead, {
    scene: this.scene,
    banner: this.bannerUrl('qiandao'),
    timer: this.timer,
    style: { height: HEAD_HEIGHT },
  });
  private readonly days = make(Column, {});
  private readonly sums = make(Column, {});
  private readonly scroller = make(ScrollView, {
    style: { flexGrow: 1, flexBasis: 0, margin: -SCROLL_PADDING },
    contentStyle: { flexDirection: 'column', padding: SCROLL_PADDING },
    children: this.days,
  });
  private readonly note = make(Label, {
    look: 'small',
    color: textColor.vellum.muted,
    align: 'center',
    style: { marginVertical: -7 },
  });
  private isNew = true;

  view = () => {
    addScrollMarks(this.scroller, 'page');
    return [
      this.head,
      this.scroller,
      this.sums,
      // A calendar needs the space, and its rules say the same.
      !this.tab.sums && this.note,
    ];
  };

  override refresh(): void {
    this.isNew = true;
    super.refresh();
  }

  protected draw(): void {
    const { awards = [], leiJiAwards = [], loginDays = 0 } = this.state.info ?? {};
    const { sums } = this.tab;
    // The server names the days of a calendar by number, and all others by row id.
    const states = new Map(awards.map(({ qdIndex, state }) => [qdIndex, dayStateOf(state)]));
    const days = table<FeastDayRow>(this.tab.table)
      .all()
      .map(({ id, day: row, item }, i): SignDay => {
        const day = sums ? row : i + 1;
        return { id, day, items: item, state: states.get(sums ? day : Number(id)) ?? 'open' };
      });
    this.note.text = signNote(days);
    const isLate = days.some(({ state }) => state === 'missed');
    this.head.style = { height: isLate && !sums ? HEAD_HEIGHT - NOTE_LINE_HEIGHT : HEAD_HEIGHT };
    const sign = (day: SignDay, button: Component) => this.claimDay(day, button);
    this.fill(this.days, days, () =>
      sums ? (
        <SignCalendar size="feast" days={days} colour={this.feast.cloth} onSign={sign} />
      ) : (
        <SignRows days={days} onSign={sign} />
      ),
    );
    const today = days.findLast(({ state }) => state !== 'open');
    const place = this.isNew && today && this.days.node.find(`day${today.id}`);
    if (place) {
      this.isNew = false;
      this.scroller.center({ node: place });
    }
    if (!sums) return;
    const list = table<FeastDayRow>(sums)
      .all()
      .map(({ id, day: count, item }): SignSum => {
        const state = dayStateOf(leiJiAwards.find((one) => one.id === id)?.state ?? 0);
        return { id, count, item: item[0]!, state: state === 'missed' ? 'open' : state };
      });
    this.fill(this.sums, { count: loginDays, sums: list }, (track) => (
      <SignTrack {...track} onClaim={({ id }, prize) => this.claimReward(id, MILESTONE, prize)} />
    ));
  }

  private claimDay({ id, state }: SignDay, button: Component): void {
    const isLate = state === 'missed';
    // After the video ad the list may have new buttons.
    const claim = () => this.claimReward(id, DAY, button.isValid ? button : this, isLate);
    if (isLate) AdManager.getInstance().showAd(LATE_SIGN_AD, claim);
    else claim();
  }

  private claimReward(row: string, kind: number, button: Component, isLate = false): void {
    const { table: days, sums } = this.tab;
    this.state.claim(button, { kind, row, isLate }, (claimed, ids) => {
      const rows = table<FeastDayRow>(claimed && sums ? sums : days);
      const gains = ids.map((one) => rows.get(one)?.item ?? []);
      PopManager.showRewardPanel(gains.flatMap((items) => (sums ? items.slice(0, 1) : items)));
      this.requestState();
    });
  }
}
