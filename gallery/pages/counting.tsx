/*
 * Shows three countdowns, a number input with a price that follows it, a button with a cooldown,
 * and scrolling text and cells. The view only places the widgets; they get their formats, limits
 * and starting values when the page loads. After that the stepper's callback drives the price, and
 * taps drive the chest's timer and the search counter.
 */
import { TimeDisplay } from '../../src/core/time/time-display';
import { make } from '../../src/engine/make';
import { DialogName } from '../../src/ui/dialogs/dialog-name';
import { LayerManager } from '../../src/ui/dialogs/layer-manager';
import { Column, Row } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import { CostLine } from '../../src/ui/kit/cost';
import { Label } from '../../src/ui/kit/label';
import { Heading, Panel } from '../../src/ui/kit/panel';
import { Strip } from '../../src/ui/kit/strip';
import { textColor } from '../../src/ui/kit/theme';
import { GiftCells } from '../../src/ui/rewards/gift-cells';
import { AutoScrollLabel } from '../../src/ui/widgets/auto-scroll-label';
import { CdButton } from '../../src/ui/widgets/cd-button';
import { NumberStepper } from '../../src/ui/widgets/number-stepper';
import { TimerComp } from '../../src/ui/widgets/timer-comp';
import '../bag';
import type { Page } from '../page';
import { sampleItems } from '../sample-items';

/**
 * The timers on this page are started with milliseconds, so their lengths are multiples of this.
 */
const SECOND = 1000;
const DAY = 86_400 * SECOND;
const MAX_COUNT = 99;
const PRICE = 120;

/** Countdowns, and inputs for numbers. */
class Counting extends Column {
  private readonly event = make(TimerComp, { name: 'event' });
  private readonly shop = make(TimerComp, { name: 'shop' });
  private readonly chest = make(TimerComp, { name: 'chest' });
  private readonly stepper = make(NumberStepper, { name: 'stepper', showMax: true });
  private readonly price = make(Row, { justify: 'center' });
  private readonly searches = make(Label, {
    name: 'searches',
    color: textColor.vellum.muted,
    text: 'Nothing found yet',
  });
  private searched = 0;

  view = () => {
    this.gap = 16;
    const line = (text: string, timer: TimerComp) => (
      <Row justify="space-between">
        <Label color={textColor.vellum.muted} text={text} />
        {timer}
      </Row>
    );
    return [
      <Heading text="Countdowns" />,
      <Panel style={{ gap: 16 }}>
        {line('The event ends in', this.event)}
        {line('New goods', this.shop)}
        {line('The chest', this.chest)}
      </Panel>,
      <Row gap={24}>
        <Button text="Lock the chest" grow={1} onTap={() => this.chest.startTimer(5 * SECOND)} />
        <Button
          text="Wait 3 seconds"
          grow={1}
          onTap={() => LayerManager.instance?.showDlg(DialogName.CommonTimerBlockDlg, 3)}
        />
      </Row>,
      <Heading text="How many?" />,
      <Row justify="center">{this.stepper}</Row>,
      this.price,
      <Heading text="A button that rests">{this.searches}</Heading>,
      <CdButton name="btnSearch" text="Search again" look="primary" cdTime={5} onClickCallback={() => this.search()} />,
      <Heading text="Longer than its place" />,
      <Panel style={{ gap: 12 }}>
        <AutoScrollLabel text="The bridge at Fernhollow is down again. Take the long way round by the mill, or you will swim." />
        <AutoScrollLabel text="Short enough to stand still." />
      </Panel>,
      <GiftCells items={sampleItems(12)} />,
      <Strip ground="page">
        <GiftCells items={sampleItems(12)} scrolls />
      </Strip>,
    ];
  };

  onLoad(): void {
    this.event.init('{0}', 'Ended', TimeDisplay.DISPLAY_SPECIAL_1);
    // One day plus 3661 seconds is 1 day, 1 hour, 1 minute and 1 second, so no unit of the
    // countdown starts at zero.
    this.event.startTimer(DAY + 3661 * SECOND);
    // The last argument starts the same timer again, so the refresh countdown repeats every 90
    // seconds instead of stopping at its end text.
    this.shop.init('Refreshes in {0}', 'Now', TimeDisplay.Display_3, () => this.shop.startTimer(90 * SECOND));
    this.shop.startTimer(90 * SECOND);
    this.chest.init('Opens in {0} s', 'Open', TimeDisplay.Display_9);
    // Starts with no time left; the button that locks the chest later starts it again with 5
    // seconds.
    this.chest.startTimer(0);
    this.stepper.setText(1);
    this.stepper.init(MAX_COUNT, 1, 1);
    this.stepper.resgiterCallBack(this.onCount, this);
    // The first price is drawn here directly, without waiting for a change of the number.
    this.showPrice();
  }

  /**
   * Cuts the number to a whole one from 1 to MAX_COUNT: 2.7 becomes 2, 0 becomes 1 and 120 becomes
   * 99. The stepper must get the corrected number first, because showPrice reads its value from
   * there.
   */
  private onCount(count: number): void {
    this.stepper.setText(Math.min(Math.max(Math.trunc(count), 1), MAX_COUNT));
    this.showPrice();
  }

  /**
   * Replaces the whole cost line on each change. A count of 40 needs 4800, exactly what the player
   * has; 41 needs 4920 and is more than he can pay.
   */
  private showPrice(): void {
    for (const node of this.price.node.nodes) node.destroy();
    const need = this.stepper.value * PRICE;
    this.price.children = <CostLine text="Price" costs={[{ icon: 'coins', have: 4800, need }]} />;
  }

  private search(): void {
    this.searches.text = `Searches: ${++this.searched}`;
  }
}

export const page: Page = { title: 'Counting', place: 12, make: () => <Counting /> };
