/*
 * Shows the beast's current phase and lets the player act on it: donate meals while it feeds, join
 * the hunt while it is out, or wait while it rests. Requests go to the server, the answers land in
 * the tab's state, and draw copies that state onto the controls. The phase decides which part of
 * the foot is visible, and later steps of draw read that visibility back, so their order matters.
 * The price is also drawn on its own, as it depends on the checkbox and the player's items too.
 */
import { EventType } from '../../../core/events/event-type';
import { StringUtils } from '../../../core/string-utils';
import { LanguageConst } from '../../../core/texts/language-const';
import { TimeDisplay } from '../../../core/time/time-display';
import { make } from '../../../engine/make';
import { type Price, priceOf } from '../../../items/widgets/prices';
import { queryServer } from '../../../net/query-server';
import { sendRequest } from '../../../net/send-request';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { ProgressBar } from '../../../ui/kit/bar';
import { Box, Column, fillParent, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { EdgeButton } from '../../../ui/kit/edge-button';
import { Checkbox } from '../../../ui/kit/form';
import { Foot } from '../../../ui/kit/frame';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Panel } from '../../../ui/kit/panel';
import { PriceTag } from '../../../ui/kit/price-tag';
import { RichText } from '../../../ui/kit/rich-text';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { TimePill } from '../../../ui/offers/time-pill';
import { PopManager } from '../../../ui/popups/pop-manager';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { TimerComp } from '../../../ui/widgets/timer-comp';
import { FeastView } from '../feast-view';
import { nowInSeconds } from '../time-windows';
import { type BeastMood, BeastStage } from './beast-stage';
import type { BeastState } from './beast-state';
import { huntHours, isFeedingPhase, isHuntingPhase } from './timeline';

const { muted } = textColor.vellum;
/** Percentage of the needed meals at which the sleeping beast stirs, and at which players can't donate any more. */
const [STIRRING_PERCENT, FULL_PERCENT] = [80, 100];
/** Seconds between two requests for the state of the beast, which other players change, too. */
const REFRESH_SECONDS = 5;

/**
 * The bar is passed in ready-made because the view keeps it in a field and goes on updating it
 * after the layout is built.
 */
const ServerWideBar = ({ text, bar }: { text: string; bar: ProgressBar }) => (
  <Column gap={6}>
    <Row justify="space-between">
      <Label look="heavy" text={text} />
      <Label look="caption" color={muted} text="(Server-wide)" />
    </Row>
    {bar}
  </Column>
);

/** Page of an event in which all players of a server feed a beast until it comes out, and then chase it away. */
export class BeastView extends FeastView<'beast', BeastState> {
  private readonly bottomTimer = make(TimerComp, { name: 'bottomTimer' });
  private readonly stage = make(BeastStage, { grow: 1 });
  private readonly health = make(ProgressBar, { name: 'nianShowHpPro', kind: 'health' });
  private readonly food = make(ProgressBar, { name: 'juanxianPro', kind: 'energy' });
  private readonly hint = make(Label, {
    look: 'caption',
    color: muted,
    align: 'center',
    text: 'At 100% you can fight the beast in the open hours.',
    style: { marginTop: -6 },
  });
  private readonly lbOpenTime = make(Label, { name: 'lbOpenTime', look: 'caption', color: muted });
  private readonly togSel = make(Checkbox, { name: 'tog_sel', onChange: () => this.showPrice() });
  /**
   * Lies inside the donate button. Its content is replaced by showPrice, so the button itself
   * never has to be built again.
   */
  private readonly price = make(Row, { style: fillParent });
  private readonly btnFeed = make(Button, {
    name: 'button_juanxian',
    text: 'Donate',
    look: 'primary',
    grow: 1,
    onTap: (button) => this.donateMeals(button),
    onRefuse: () => MsgManager.showText('The New Year Beast can’t eat any more'),
  });
  private readonly lbJoin = make(RichText, { name: 'lbJoin', look: 'button', ground: 'map' });
  private readonly btnJoin = make(Button, {
    name: 'button_join',
    text: '',
    look: 'primary',
    grow: 1,
    visible: false,
    onTap: (button) => this.joinHunt(button),
  });
  private readonly next = make(Label, { look: 'heavy', color: muted });
  private readonly rest = make(Row, {
    name: 'nextSpawn',
    skin: 'row',
    grow: 1,
    gap: 10,
    justify: 'center',
    visible: false,
    style: { height: 76 },
    children: [this.next, this.bottomTimer],
  });
  /** Time until the beast comes out, shown while players feed it. */
  private readonly countdown = make(TimerComp, { name: 'countdown', color: muted });
  /**
   * The data drawn last. It is compared by identity, so a new object counts as new data even if
   * its values are the same.
   */
  private shownInfo?: BeastState['info'];

  view = () => {
    this.btnFeed.children = this.price;
    this.btnJoin.children = (
      <Row justify="center" style={fillParent}>
        {this.lbJoin}
      </Row>
    );
    // The label and the donated amount come from the same getter, so the checkbox can't promise
    // another number than the one that is sent.
    this.togSel.text = `${this.mealsAtOnce} times`;
    this.bottomTimer.init('in {0}', '00:00:00', TimeDisplay.DISPLAY_SPECIAL_1);
    this.countdown.init('in {0}', 'once it is full', TimeDisplay.DISPLAY_SPECIAL_1);
    return [
      <Box grow={1} style={{ flexDirection: 'column' }}>
        {this.stage}
        <TimePill timer={this.timer} />
        <Column style={{ position: 'absolute', right: 12, top: 14 }}>
          <EdgeButton
            name="button_rank"
            icon="ranking"
            text="Rank"
            onTap={() => LayerManager.showDlgById(this.tab.list)}
          />
        </Column>
      </Box>,
      <Panel style={{ gap: 14, paddingVertical: 14 }}>
        <ServerWideBar text="NY Beast Remaining HP" bar={this.health} />
        <ServerWideBar text="Donation Progress" bar={this.food} />
        {this.hint}
      </Panel>,
      <Foot
        line={
          <Row justify="space-between" style={{ height: 52, paddingHorizontal: 10, marginBottom: 14 }}>
            <Row gap={8}>
              <Icon icon="time" size={34} />
              {this.lbOpenTime}
              {this.countdown}
            </Row>
            {this.togSel}
          </Row>
        }
      >
        {[this.btnFeed, this.btnJoin, this.rest]}
      </Foot>,
    ];
  };

  override onLoad(): void {
    super.onLoad();
    // Items can change without any news of the beast, so the price needs this trigger besides draw
    // and the checkbox.
    drawnBy(this, () => this.showPrice(), { on: [EventType.ITEM_CHANGE] });
    // After the event nothing needs to be requested any more.
    this.schedule(() => this.visible && this.manager.isOn && this.requestState(), REFRESH_SECONDS);
  }

  /**
   * Asks for the ranking along with the state, so that the three hunters on the stage are renewed
   * at the same pace as the bars.
   */
  protected override requestState(): void {
    super.requestState();
    queryServer(this, this.tab.ranking);
  }

  protected draw(): void {
    const { info, ranking } = this.state;
    this.stage.showBest(ranking?.arenaRankPlayer ?? []);
    this.showPrice();
    // Until the first answer arrives, only the hunters and the price can be drawn. Everything
    // below needs the data of the beast.
    if (!info) return;
    const { timeType, donate, nianshouHp, time, enterCount } = info;
    // Both are false while the beast rests. The time is in seconds and counts from now: if it is
    // 1000 now and 600 seconds remain, an event that ends at 1600 is over for the beast, while one
    // that ends at 1601 is not.
    const [isHungry, isOut] = [isFeedingPhase(timeType), isHuntingPhase(timeType)];
    // The event ends before the beast would come out again.
    const isOver = !isHungry && !isOut && this.end <= nowInSeconds() + time;
    this.lbOpenTime.text = isOver ? 'The last hunt is over' : `Open: ${huntHours(timeType)}`;
    this.next.text = isOver ? 'Back next year' : 'Next Spawn';
    this.bottomTimer.visible = this.hint.visible = !isOver;
    this.btnFeed.visible = this.togSel.visible = this.countdown.visible = isHungry;
    // At 99 the player can still donate, at 100 no longer.
    this.btnFeed.active = donate < FULL_PERCENT;
    this.btnJoin.visible = isOut;
    // The feeding and hunting phases don't overlap, so exactly one of the two buttons and this row
    // is visible. The health bar and the mood below rely on this value being set already.
    this.rest.visible = !isHungry && !isOut;
    // The timers start anew only with new data of the beast, and not with every change of the event.
    if (info !== this.shownInfo) for (const timer of [this.bottomTimer, this.countdown]) timer.startTimer(time * 1000);
    // Must come after the comparison above. If it were set earlier, the timers would never start.
    this.shownInfo = info;
    this.showPercent(this.food, donate);
    // While the beast rests the bar shows 0%, whatever health the server reports.
    this.showPercent(this.health, this.rest.visible ? 0 : nianshouHp);
    // Safe to repeat on every draw, as the stage ignores a mood that it already shows and the
    // animation runs on.
    this.stage.showMood(this.moodFor(donate));
    const colour = enterCount > 0 ? '#2eef15' : '#FF5A75';
    this.lbJoin.text = StringUtils.formatStr(
      LanguageConst.txt_10,
      colour,
      enterCount,
      this.manager.constant(this.tab.visits),
    );
  }

  /**
   * Reads the phase from the visibility that draw has just set, so it must not be called before
   * that. While players feed the beast, it sleeps at 79 percent and dozes from 80.
   */
  private moodFor(donate: number): BeastMood {
    if (this.rest.visible) return 'rest';
    if (this.btnJoin.visible) return 'roar';
    return donate >= STIRRING_PERCENT ? 'dozing' : 'asleep';
  }

  /**
   * The bar takes a fraction and the text a percentage: 45 moves the bar to 0.45 and writes "45%".
   */
  private showPercent(bar: ProgressBar, percent: number): void {
    bar.runTo(percent / 100);
    bar.text = `${percent}%`;
  }

  /** Number of meals that the player can donate at once. */
  private get mealsAtOnce(): number {
    // A constant that is missing, zero or not a number counts as 1, so a donation is never empty.
    return Number(this.manager.constant(this.tab.meals)) || 1;
  }

  private get mealsToDonate(): number {
    return this.togSel.on ? this.mealsAtOnce : 1;
  }

  /**
   * The constant holds the item's id and the count for one meal, separated by a comma. With
   * "7001,2" and ten meals at once, the price is 20 of item 7001. Without a count, one item makes
   * a meal. The price is worked out anew at each read, so it follows the checkbox.
   */
  private get cost(): Price {
    const [id = '', count = '1'] = this.manager.constant(this.tab.meal).split(',');
    return priceOf(id, Number(count) * this.mealsToDonate);
  }

  private showPrice(): void {
    const { have, need, picture } = this.cost;
    // A lack of items changes only the look. The button can still be tapped, and donateMeals then
    // deals with the outcome.
    this.btnFeed.look = have < need ? 'secondary' : 'primary';
    this.price.replaceChildren(<PriceTag picture={picture} text={`${have}/${need}`} isShort={have < need} />);
  }

  /** Donates meals. The server decides whether the player has enough of them. */
  private donateMeals(button: Button): void {
    // The answer carries the new progress, which goes onto the bar at once. The full state is
    // requested as well, since the button and the mood depend on it. The call through super leaves
    // out the ranking, which a donation doesn't affect.
    const fed = ({ it }: { it: number }) => {
      this.showPercent(this.food, it);
      super.requestState();
    };
    sendRequest(button, this.tab.feed, { it: this.mealsToDonate }, fed, () => {
      // The price is read again here because the player's items may have changed since the tap.
      // The tip appears only if items are short and the page is still visible, so other failures
      // bring up no tip here.
      const { id, have, need } = this.cost;
      if (have < need && this.visible) PopManager.showItemNotEnoughTip(id);
    });
  }

  private joinHunt(button: Button): void {
    // Without data, or with no visits left, nothing is sent and the player gets a message instead.
    // On the last day it doesn't mention tomorrow. The hub closes only once the server has
    // answered, so it stays open if the request fails.
    if (this.state.info?.enterCount)
      sendRequest(button, this.tab.enter, {}, () => LayerManager.instance?.closeDlg(this.feast.hub));
    else MsgManager.showErrorText(this.isLastDay ? 'No attempts left' : 'No attempts left - try tomorrow');
  }
}
