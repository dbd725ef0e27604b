/*
 * Shows how many crystals can be claimed, how many have been claimed out of the total, and how
 * many further payments can still add. `draw` takes all three from the state's `info`. When the
 * claimable number falls, crystals fly from the heap to the balance while the number counts down;
 * otherwise the new number is set at once. The claim button only sends the request, and the
 * animation starts when `draw` sees the changed state.
 */
import { FAKE_ITEM } from '../../../core/constants/codes';
import { MyUtils } from '../../../core/my-utils';
import { TimeDisplay } from '../../../core/time/time-display';
import { make } from '../../../engine/make';
import { animate, stopMotions } from '../../../engine/motion';
import { MsgId } from '../../../net/message-proto';
import { sendRequest } from '../../../net/send-request';
import { ownedAmount } from '../../../ui/currencies/currencies';
import { motion } from '../../../ui/kit/appear';
import { ProgressBar } from '../../../ui/kit/bar';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Counter } from '../../../ui/kit/counter';
import { Foot } from '../../../ui/kit/frame';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Poster } from '../../../ui/kit/poster';
import { pourIcons } from '../../../ui/kit/pour';
import { Scene } from '../../../ui/kit/scene';
import { Seal } from '../../../ui/kit/seal';
import { textColor } from '../../../ui/kit/theme';
import { TimePill } from '../../../ui/offers/time-pill';
import { GemHeap } from '../../purchase/gem-heap';
import { FeastView } from '../feast-view';
import { attic } from './attic';
import type { InheritedPaymentsState } from './states';

const CRYSTAL_HEAP_SCALE = 1.9;
/** Seconds in which the number counts down. */
const AMOUNT_ANIMATION_SECONDS = 0.5;
const { ink, vellum } = textColor;

/**
 * Page that gives back what the player has paid on an old server: the more the player pays on this one, the more can be
 * claimed.
 */
export class ReturnActivityYJView extends FeastView<'attic', InheritedPaymentsState> {
  private readonly ground = make(Scene, { makeDrawing: attic });
  /**
   * A point rather than an area: the heap is drawn around it, and the flying crystals start from
   * it.
   */
  private readonly heapBox = make(Box, { style: { position: 'absolute', left: '50%', top: '72%' } });
  private readonly count = make(Label, { name: 'LQ_RichText', look: 'triumph', color: ink.gold });
  private readonly held = make(Counter, {});
  /**
   * Kept in a field because the crystals fly to it. It has to be declared after `held`, which it
   * contains.
   */
  private readonly purse = (
    <Row
      skin="pill"
      gap={6}
      style={{ position: 'absolute', left: 12, top: 12, height: 44, paddingLeft: 6, paddingRight: 16 }}
    >
      {[<Icon icon="originCrystal" size={36} />, <Label look="caption" color={ink.text} text="You have" />, this.held]}
    </Row>
  );
  private readonly bar = make(ProgressBar, { name: 'TXT_RichText', kind: 'energy', grow: 1 });
  private readonly promise = make(Label, { look: 'caption', visible: false });
  private readonly seal = make(Seal, { count: 0, visible: false });
  private readonly btnClaim = make(Button, {
    name: 'getBtn',
    text: 'Claim',
    grow: 1,
    onTap: (button) => sendRequest(button, MsgId.C2S_1350, {}),
    children: this.seal,
  });
  /**
   * Number now shown below the heap, which can be a fraction during the animation. It isn't the
   * `left` in `draw`, which counts crystals that still have to be earned.
   */
  private left = 0;
  /**
   * The `info` drawn last. It is compared by identity, so new numbers are noticed only if they
   * come in a new object.
   */
  private shown?: InheritedPaymentsState['info'];

  view = () => [
    <Box style={{ flexGrow: 1, flexBasis: 0, flexDirection: 'column' }}>
      {this.ground}
      <Poster over={[this.ground]} src={this.bannerUrl('yuanjingfanli')} />
      {this.heapBox}
      <Column align="center" style={{ position: 'absolute', left: 0, right: 0, bottom: 18 }}>
        {this.count}
        <Label look="nameTag" color={ink.text} text="Claimable Origin Crystals" />
      </Column>
      {this.purse}
      <TimePill timer={this.timer} at={{ right: 12, top: 12 }} />
    </Box>,
    <Row gap={14} style={{ marginHorizontal: 8 }}>
      <Label look="heavy" text="Claimed:" />
      {this.bar}
    </Row>,
    <Column align="center" gap={6}>
      {this.promise}
      <Label look="small" color={vellum.muted} text="Server-shared event reward. One for all your characters here." />
    </Column>,
    <Foot>{this.btnClaim}</Foot>,
  ];

  override onLoad(): void {
    super.onLoad();
    this.timer.init('Ends in {0}', 'Event closed', TimeDisplay.DISPLAY_SPECIAL_1);
    this.heapBox.node.scale.set(CRYSTAL_HEAP_SCALE);
  }

  /** Number of crystals that can be claimed, shown below the heap. */
  get claimable(): number {
    return this.left;
  }
  /**
   * The animation sets this property step by step, so each step also rewrites the label. Only the
   * text is rounded.
   */
  set claimable(claimable: number) {
    this.left = claimable;
    this.count.text = MyUtils.formatNum2(Math.round(claimable));
  }

  override refresh(): void {
    // Sets the balance without counting up. After a claim it is the landing of the crystals that
    // runs the counter to the new amount.
    this.held.amount = ownedAmount(FAKE_ITEM.YUANJING);
    super.refresh();
  }

  protected draw(): void {
    const { info } = this.state;
    const { it1: claimed = 0, it2: total = 0, it3: claimable = 0 } = info ?? {};
    // For example, 64 in total with 10 claimed and 4 claimable leaves 50 to be earned.
    const left = total - claimed - claimable;
    // Has to come before the early return: the event can end while `info` stays the same, and the
    // promise must then disappear.
    this.promise.visible = this.manager.isOn && left > 0;
    this.promise.text = `Each Dollar you pay on this server adds 1 crystal, up to ${MyUtils.formatNum2(left)}`;
    // Other changes of the event don't stop the animation.
    if (!info || info === this.shown) return;
    this.shown = info;
    // An animation still running would go on overwriting the number that is set next.
    stopMotions(this);
    // On the first draw the shown number is 0, so opening the page never pours crystals. A fall
    // from 4 to 0 pours 4.
    if (claimable < this.left) this.pourCrystals(claimable);
    else this.claimable = claimable;
    this.fill(this.heapBox, claimable > 0, (isFull) => (
      <GemHeap src={isFull ? 'heap_5' : 'heap_0'} gem="originCrystal" />
    ));
    // A total of 0 gives 0 here instead of the `NaN` of 0 / 0.
    this.bar.part = total && claimed / total;
    this.bar.text = `${MyUtils.formatNum2(claimed)}/${MyUtils.formatNum2(total)}`;
    this.seal.visible = claimable > 0;
    this.btnClaim.look = claimable > 0 ? 'primary' : 'secondary';
  }

  /** Lets the claimed crystals fly to the player's balance. */
  private pourCrystals(claimable: number): void {
    const { heapBox, purse, held } = this;
    // Half the height in both directions is the middle of the pill's round left end, where the
    // icon is: (22, 22) at a height of 44.
    const to = { node: purse.node, x: purse.node.height / 2, y: purse.node.height / 2 };
    // The page may be closed before the crystals land. The balance is read only then, so that it
    // is as recent as possible.
    const land = () => held.isValid && held.runTo(ownedAmount(FAKE_ITEM.YUANJING));
    pourIcons('originCrystal', { node: heapBox.node, x: 0, y: 0 }, to, land, this.left - claimable);
    animate<ReturnActivityYJView>(this)
      .to(motion.isReduced ? 0 : AMOUNT_ANIMATION_SECONDS, { claimable })
      .start();
  }
}
