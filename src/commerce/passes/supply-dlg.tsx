/*
 * Shows the dialogs of the two supply passes, which share one class and differ only in a data
 * object. On opening, the dialog draws the progress it holds, then asks the server; each answer
 * replaces `info` and redraws the ladder and the buttons together. Claims and level purchases
 * never change `info` themselves: they request the progress again, so what is drawn comes from the
 * server. That request goes through `SupplyPasses`, which also updates the red dot.
 */
import { COST_MONEY_TYPE } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { ConfigManager } from '../../core/tables/config-manager';
import { rechargeTable } from '../../core/tables/packs';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeDisplay } from '../../core/time/time-display';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { DialogFrame, Foot } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { PriceTag } from '../../ui/kit/price-tag';
import { textColor } from '../../ui/kit/theme';
import { Ladder, type RewardTrack } from '../../ui/offers/ladder';
import { LadderWay } from '../../ui/offers/ladder-way';
import { hasClaimable, nextRequirement, type Rung, rewardsOf, rungsOf } from '../../ui/offers/rungs';
import { PopManager } from '../../ui/popups/pop-manager';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { buyLabel } from '../purchase/buy-label';
import { RechargeManager } from '../purchase/recharge-manager';
import type { FundRow } from '../welfare/tables';
import { AnimatedScene, type SceneOptions } from '../widgets/animated-scene';
import { SupplyPasses } from './supply-passes';
import { BUY_LEVELS_TRACK, LEVEL_PRICE, SupplyPass } from './tables';

/**
 * All that differs between the two passes. `type` selects the table rows, the end time and the
 * server requests.
 */
interface SupplyPassInfo {
  type: SupplyPass;
  title: string;
  words: string;
  /** Text for the progress that leads from level to level. */
  counts: string;
  note: string;
  /**
   * Key into `rechargeTable` for the price on the button, and the id with which the purchase is
   * started.
   */
  rechargeId: string;
  play: SceneOptions;
}

/**
 * `people` completes the model path: 'human' gives 'monster/npc_human_hunter'.
 */
const hunterActor = (people: string, x: number, looksLeft = false) => ({
  model: `monster/npc_${people}_hunter`,
  x,
  up: 30,
  scale: 1.1,
  looksLeft,
});
const npcActor = (figure: string, x: number) => ({ model: `monster/npc_${figure}`, x, up: 30, scale: 1.1 });

const hunterPass: SupplyPassInfo = {
  type: SupplyPass.hunters,
  title: 'Hunter Supply',
  words: 'All your hunters count',
  counts: 'Monsters defeated by your hunters',
  note: 'Shared across server Roles (Hunter only)',
  rechargeId: '2102',
  play: {
    place: { sky: ['#2C5A6E', '#5C9A8C', '#E6E2A8'], hill: '#4F8A66', ground: '#2F664E', sun: 0.78 },
    actors: [hunterActor('human', 0.62), hunterActor('sylvan', 0.76), hunterActor('dwarf', 0.91, true)],
  },
};
const careerPass: SupplyPassInfo = {
  type: SupplyPass.career,
  title: 'Career Supply',
  words: 'All your characters count',
  counts: 'Total level of all your characters',
  note: 'Shared across server Roles',
  rechargeId: '2103',
  play: {
    place: { sky: ['#3A3468', '#8A5A86', '#F0B878'], hill: '#6E4A6E', ground: '#4A3256', sun: 0.74 },
    actors: [npcActor('human_paladin', 0.62), npcActor('sylvan_mage', 0.76), npcActor('dwarf_warrior', 0.89)],
  },
};

const { ink, vellum } = textColor;

/** Dialog of a supply pass, whose progress counts for all characters of the account. */
class SupplyDlg extends BaseDialog {
  /**
   * Empty progress lets `showProgress` run before the first answer; `hasProgress` tells it apart
   * from a real count of 0.
   */
  private info: Body<'FundInfo'> = { status: 0, count: 0, list: [] };
  /** Whether the server has sent the player's progress. */
  private hasProgress = false;
  private readonly timer = make(TimerComp, { look: 'nameTag', color: ink.text });
  private readonly way = new LadderWay();
  private readonly ladder = make(Ladder, {
    isToldBelow: true,
    onClaim: (rung, track, prize) => this.claim(rung, track, prize),
  });
  /**
   * A tap opens a confirmation with the price; the request is sent from there.
   */
  private readonly btnLevel = make(Button, {
    name: 'button_buyDeng',
    text: 'Lv to buy',
    grow: 1,
    children: <PriceTag icon="diamonds" text={`${LEVEL_PRICE} · next reward`} />,
    onTap: (button: Button) => this.buyLevel(button),
  });
  private readonly btnBuy = make(Button, {
    name: 'button_buy',
    grow: 1.3,
    children: <PriceTag text="Unlock Hyper" />,
    // `kindOf` is read on tap, because field initializers may run before the constructor has
    // assigned it.
    onTap: (button: Button) => RechargeManager.sendRechargeById(this.kindOf.rechargeId, null, button),
  });
  /**
   * Takes the place of `btnBuy` once the pass is paid; `showProgress` shows exactly one of the
   * two.
   */
  private readonly sold = (
    <Row grow={1} justify="center">
      <Label look="heading" color={vellum.good} text="Sold" />
    </Row>
  );

  constructor(private readonly kindOf: SupplyPassInfo) {
    super();
  }

  view = () => {
    const { title, words, note, play } = this.kindOf;
    return (
      <DialogFrame title={title} onClose={this.onClickCloseBtn} pageStyle={{ gap: 12 }}>
        <Box style={{ flexDirection: 'column' }}>
          {make(AnimatedScene, { play, style: { height: 240 } })}
          <Column gap={8} style={{ position: 'absolute', left: 24, top: 34, width: 320 }}>
            <Label look="title" color={ink.title} text={words} wrap maxLines={2} />
            <Row gap={8}>
              <Icon icon="time" size={32} />
              {this.timer}
            </Row>
          </Column>
        </Box>
        {[this.way, this.ladder]}
        <Foot
          line={
            <Row justify="center" style={{ height: 56, paddingBottom: 20 }}>
              <Label look="small" color={vellum.muted} text={note} />
            </Row>
          }
        >
          {[this.btnLevel, this.btnBuy, this.sold]}
        </Foot>
      </DialogFrame>
    );
  };

  override onLoad(): void {
    super.onLoad();
    this.way.counts = this.kindOf.counts;
    this.timer.init('Ends in {0}', 'Ended', TimeDisplay.DISPLAY_SPECIAL_1);
    // If the purchase is not in the table, the label is made for a price of 0 instead of failing.
    this.btnBuy.text = buyLabel(rechargeTable.get(this.kindOf.rechargeId)?.rmb ?? 0);
    // A purchase can change the paid status, and a lost connection can swallow an answer, so both
    // events ask again. They pass false, as the dialog is already open.
    for (const event of [EventType.RECHARGE_SUCCESS, EventType.SOCKET_RECONNECT_SUCCEED] as const)
      this.on.addEvent(event, () => this.requestProgress(false));
  }

  /**
   * Draws first with the progress at hand, so that the dialog is not empty while the request is
   * under way.
   */
  override refresh(): void {
    const end = SupplyPasses.getInstance().endTimeOf(this.kindOf.type);
    // The timer takes the time left, not the end: an end of 5000 at server time 4400 gives 600. An
    // unknown end counts as 0 and gives a negative number.
    this.timer.startTimer(end - SvrTimeUtils.svrCurTime);
    this.showProgress(true);
    this.requestProgress(true);
  }

  override preClose(): void {
    this.timer.stop();
  }

  private get rows(): readonly Readonly<FundRow>[] {
    return ConfigManager.getJiJinByType<FundRow>(this.kindOf.type);
  }

  /**
   * Passes the dialog as the viewer of the query. `opens` is handed on to the ladder: true for the
   * request made on opening, false for later updates.
   */
  private requestProgress(opens: boolean): void {
    SupplyPasses.getInstance().requestProgress(this.kindOf.type, this, (info) => {
      // Both fields must be set before the redraw, which reads them to fill the ladder and to
      // enable the buttons.
      this.info = info;
      this.hasProgress = true;
      this.showProgress(opens);
    });
  }

  /**
   * Single place that turns `info` into what is visible, so every change of progress has to end
   * here.
   */
  private showProgress(opens: boolean): void {
    const { rows, info } = this;
    // Status 1 means that the paid track is unlocked.
    const isPaid = info.status === 1;
    this.ladder.show(rungsOf(rows, info), isPaid, opens);
    const { nextLevel } = this;
    const canClaim = hasClaimable(info);
    // While a reward waits to be claimed, the purchase button gives up the primary look.
    this.btnBuy.look = canClaim ? 'secondary' : 'primary';
    this.way.show(rows, info.count, canClaim);
    // Both buttons stay inactive until the first answer. Before it the count is 0, so the next
    // level could be wrong and a paid pass would look unpaid.
    this.btnLevel.active = this.btnBuy.active = this.hasProgress;
    // Hidden when no further requirement is found, as there is then no level to buy.
    this.btnLevel.visible = !!nextLevel;
    this.btnBuy.visible = !isPaid;
    this.sold.visible = isPaid;
  }

  /**
   * Computed on each read, so the question in `buyLevel` names the level that fits the latest
   * count.
   */
  private get nextLevel(): number | undefined {
    return nextRequirement(this.rows, this.info.count);
  }

  /**
   * Shows the rewards that the answer lists, then asks for the progress again. Only that second
   * answer updates the ladder and the red dot.
   */
  private claim({ id }: Rung, track: RewardTrack, prize: Component): void {
    const { type } = this.kindOf;
    sendRequest(prize, MsgId.C2S_932, { it1: type, it2: id, it3: track }, ({ intValue2, strs }) => {
      PopManager.showRewardPanel(rewardsOf(this.rows, strs, intValue2 === 1));
      this.requestProgress(false);
    });
  }

  /**
   * Uses the same message as a claim; the track number `BUY_LEVELS_TRACK` in `it3` marks it as a
   * purchase. The request is passed to the popup as a callback, so the tap alone spends nothing.
   */
  private buyLevel(button: Button): void {
    const buy = () =>
      sendRequest(button, MsgId.C2S_932, { it1: this.kindOf.type, it2: 1, it3: BUY_LEVELS_TRACK }, () =>
        this.requestProgress(false),
      );
    // The popup gets the cost as an item with a text id: 20 diamonds.
    const cost = { tempId: `${COST_MONEY_TYPE.GOLD}`, count: LEVEL_PRICE };
    PopManager.showPop(`Skip ahead to ${this.nextLevel} and unlock its reward?`, buy, null, { cost });
  }
}

/** Supply pass for monsters that the account's hunters defeat. */
export class HunterSupplyDlg extends SupplyDlg {
  constructor() {
    super(hunterPass);
  }
}

/** Supply pass for the total level of all characters. */
export class CareerStationOrderDlg extends SupplyDlg {
  constructor() {
    super(careerPass);
  }
}
