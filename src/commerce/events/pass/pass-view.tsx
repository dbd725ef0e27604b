/*
 * Draws the page of an event's pass and sends its claims and purchases. `refresh` sets the price,
 * and `draw` derives the ladder and both buttons from the state's info and the table of levels.
 * The pass itself is bought through RechargeManager, while a reward is claimed with the tab's
 * `claim` message, whose success requests the state anew. Points are bought in a separate dialog,
 * which gets the event as its argument.
 */
import { ConfigManager } from '../../../core/tables/config-manager';
import { rechargeTable } from '../../../core/tables/packs';
import { table } from '../../../core/tables/table';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { sendRequest } from '../../../net/send-request';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Button } from '../../../ui/kit/button';
import { Foot } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { Ladder, type RewardTrack } from '../../../ui/offers/ladder';
import { LadderWay } from '../../../ui/offers/ladder-way';
import { type Rung, rewardsOf, rungsOf } from '../../../ui/offers/rungs';
import { PopManager } from '../../../ui/popups/pop-manager';
import { confirmDuplicates } from '../../purchase/confirm-duplicates';
import { RechargeManager } from '../../purchase/recharge-manager';
import { FeastHead } from '../feast-head';
import { FeastView } from '../feast-view';
import type { FeastLevelRow } from '../tables';
import type { PassState } from './pass-state';

/** Page with the pass of an event: daily points lead up a ladder with two tracks of rewards. */
export class PassView extends FeastView<'pass', PassState> {
  private readonly head = make(FeastHead, {
    scene: this.scene,
    banner: this.pageImageUrl('', 'pass'),
    timer: this.timer,
  });
  private readonly ladderHead = make(LadderWay, { counts: 'Points from daily tasks' });
  private readonly ladder = make(Ladder, { onClaim: (rung, track, prize) => this.claimReward(rung, track, prize) });
  private readonly btnBuy = make(Button, {
    name: 'button_buy',
    look: 'primary',
    style: { width: 270 },
    onTap: (button) => this.buyPass(button),
  });
  private readonly btnLevels = make(Button, {
    name: 'button_buyDeng',
    text: 'Lv to buy',
    look: 'primary',
    style: { width: 270 },
    onTap: () => LayerManager.showDlgById(DialogName.SpringBuyVitDlg, this.feast),
  });
  /**
   * True from a refresh until the first draw that has info, so the ladder is still told of a fresh
   * page if the answer comes late.
   */
  private isNew = true;

  view = () => [
    this.head,
    this.ladderHead,
    this.ladder,
    <Foot>
      <Label
        look="caption"
        color={textColor.vellum.muted}
        wrap
        text="All roles in same server share Pass."
        style={{ flexGrow: 1, flexBasis: 0, alignSelf: 'center' }}
      />
      {[this.btnBuy, this.btnLevels]}
    </Foot>,
  ];

  override refresh(): void {
    this.isNew = true;
    const price = ConfigManager.replaceHaiWaiPrice(rechargeTable.get(this.tab.rechargeId)?.rmb ?? 0);
    this.btnBuy.text = `Buy · ${price}`;
    super.refresh();
  }

  protected draw(): void {
    const { info } = this.state;
    // Before the first answer, these defaults draw an unpaid pass with 0 points.
    const { count = 0, status = 0, list = [] } = info ?? {};
    // The last level is taken as the highest, so the table must be in ascending order. If its
    // `conditionPara` is 900, a paid pass with 850 points still shows `btnLevels`, and one with
    // 900 hides it.
    const most = Number(this.levels.at(-1)?.conditionPara ?? 0);
    this.ladderHead.show(this.levels, count);
    this.ladder.show(rungsOf(this.levels, { count, list }), status === 1, this.isNew);
    // Must come after `ladder.show`, which still needs the old value.
    this.isNew &&= !info;
    this.btnBuy.visible = !status;
    this.btnLevels.visible = status === 1 && count < most;
  }

  private get levels(): readonly Readonly<FeastLevelRow>[] {
    return table<FeastLevelRow>(this.tab.table).all();
  }

  private buyPass(button: Component): void {
    const goods = this.levels.flatMap(({ superRewards }) => superRewards);
    // The `superRewards` of all levels are passed, not just of those reached. The purchase is a
    // callback, so `confirmDuplicates` decides when it runs.
    confirmDuplicates(goods, () => RechargeManager.sendRechargeById(this.tab.rechargeId, null, button));
  }

  private claimReward({ id }: Rung, track: RewardTrack, prize: Component): void {
    sendRequest(prize, this.tab.claim, { it1: id, it2: track }, ({ id: paid, strs }) => {
      // `paid` is the `id` field of the answer, which serves as a flag here: it is compared with 1
      // and has nothing to do with the `id` of the rung.
      PopManager.showRewardPanel(rewardsOf(this.levels, strs, Number(paid) === 1));
      this.requestState();
    });
  }
}
