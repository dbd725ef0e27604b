/*
 * Shows one fund at a time, with its scene, its price and its ladder of rewards. Selecting a tab
 * sets `tabIndex`, clears the old progress and asks the server for the new one, and `showProgress`
 * draws each answer. Purchases, claims and reconnects lead to the same request, so the view never
 * works out progress by itself. `funds`, `fundStates` and `fundStages` are all read by tab index
 * and must keep the same order.
 */
import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { EventType } from '../../core/events/event-type';
import { ConfigManager } from '../../core/tables/config-manager';
import { rechargeTable } from '../../core/tables/packs';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { sendRequest } from '../../net/send-request';
import { BaseView } from '../../ui/dialogs/base-view';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Foot } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { PriceTag } from '../../ui/kit/price-tag';
import { textColor } from '../../ui/kit/theme';
import { Ladder, type RewardTrack } from '../../ui/offers/ladder';
import { LadderWay } from '../../ui/offers/ladder-way';
import { hasClaimable, rewardsOf, rungsOf } from '../../ui/offers/rungs';
import { PopManager } from '../../ui/popups/pop-manager';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { Tab } from '../../ui/widgets/tab';
import { buyLabel } from '../purchase/buy-label';
import { RechargeManager } from '../purchase/recharge-manager';
import { AnimatedScene } from '../widgets/animated-scene';
import { fundStages } from './fund-stages';
import { canClaim, fundStates } from './huo-dong-dlg';
import type { FundRow } from './tables';

type FundInfo = Body<'FundInfo'>;

const { growup_jijin, lieren_jijin, fuben_jijin, huozhan_jijin, buji_jijin } = RedPointId;
/** Funds in the order of their tabs. Messages count them from 1. `counts` says what fills the fund. */
// biome-ignore format: a table, one row to a line
const funds = [
  { text: 'Growth', rechargeId: '2106', rule: 'jijin_chengzhang', dot: growup_jijin, counts: 'Your level' },
  { text: 'Hunting', rechargeId: '2107', rule: 'jijin_lieren', dot: lieren_jijin, counts: 'Rare bosses defeated' },
  { text: 'Dungeon', rechargeId: '2108', rule: 'jijin_fuben', dot: fuben_jijin, counts: 'Dungeons cleared', unit: '%' },
  { text: 'Market', rechargeId: '2109', rule: 'jijin_huozhan', dot: huozhan_jijin, counts: 'Gear orders completed' },
  { text: 'Supply', rechargeId: '2110', rule: 'jijin_buji', dot: buji_jijin, counts: 'Meals eaten' },
] as const;

const SCENE_HEIGHT = 224;
/** Value in place of a level in the request, with which all rewards of a track are claimed at once. */
const ALL_LEVELS = -1;
const { ink, vellum } = textColor;

/** Tab of the welfare dialog with the funds. A fund is bought once, and pays rewards as the player progresses. */
export class JiJinView extends BaseView {
  /**
   * Counts from 0, while messages and the fund table count from 1: the Dungeon tab is 2 here and 3
   * in a request. It outlives a refresh, so the view can return to the last fund.
   */
  private tabIndex = 0;
  /**
   * Last answer for the selected fund. It is undefined from the choice of a tab until its first
   * answer, which is how `requestProgress` recognises that answer.
   */
  private fdData?: FundInfo;
  private readonly picture = make(AnimatedScene, { style: { height: SCENE_HEIGHT } });
  private readonly words = make(Column, { gap: 8, style: { position: 'absolute', left: 24, top: 38, width: 300 } });
  private readonly tabs = make(Tab, {
    look: 'inner',
    isDense: true,
    tabs: funds.map(({ text, dot }) => ({ text, redPoints: [dot] })),
  });
  private readonly way = new LadderWay();
  private readonly ladder = make(Ladder, {
    isToldBelow: true,
    // The rung does not matter, because a claim takes everything that is ready in the track.
    onClaim: (_rung, track, prize) => this.claim(track, prize),
  });
  private readonly btnBuy = make(Button, {
    name: 'btn_cz',
    grow: 1,
    children: <PriceTag text="Unlock Hyper" />,
    // Looks up the fund when tapped, since one button serves all tabs.
    onTap: (button) => RechargeManager.sendRechargeById(this.fund.rechargeId, null, button),
  });
  private readonly sold = (
    <Row name="txt_ygm" grow={1} justify="center" style={{ height: 80 }}>
      <Label look="heading" color={vellum.good} text="Sold" />
    </Row>
  );

  view = () => {
    this.style = { flexDirection: 'column', flexGrow: 1, flexBasis: 0, gap: 12 };
    return [
      <Box style={{ flexDirection: 'column' }}>{[this.picture, this.words]}</Box>,
      this.tabs,
      this.way,
      this.ladder,
      <Foot>{[this.btnBuy, this.sold]}</Foot>,
    ];
  };

  /**
   * The handler must be bound before `refresh` selects a tab, as that selection is what fills the
   * view.
   */
  override onLoad(): void {
    this.tabs.bindSelectHandler((tab) => this.selectFund(tab));
    for (const event of [EventType.RECHARGE_SUCCESS, EventType.SOCKET_RECONNECT_SUCCEED] as const)
      this.on.addEvent(event, () => this.requestProgress());
  }

  /** Opens the first fund with a reward to claim, or the one that the player looked at last. */
  override refresh(): void {
    // The position in `fundStates` serves directly as the tab index. If nothing can be claimed,
    // the result is -1 and the last tab is kept.
    const first = fundStates.findIndex(([type]) => canClaim(type));
    this.tabs.selectIndexWithNotify(first < 0 ? this.tabIndex : first);
  }

  readonly explain = (): void => this.onRuleBtnEvent(this.fund.rule);

  private get fund(): (typeof funds)[number] {
    return funds[this.tabIndex]!;
  }

  private get rows(): readonly Readonly<FundRow>[] {
    return ConfigManager.getJiJinByType<FundRow>(this.tabIndex + 1);
  }

  /**
   * Sets `tabIndex` first, because `fund`, `rows` and the request all depend on it.
   */
  private selectFund(tab: number): void {
    this.tabIndex = tab;
    this.fdData = undefined;
    const { rechargeId } = this.fund;
    // A fund without a row in the recharge table gets price 0 and an empty description instead of
    // an error.
    const { rmb = 0, desc = '' } = rechargeTable.get(rechargeId) ?? {};
    const { words, actors } = fundStages[tab]!;
    const path = DownLoadUtils.getImgUrl(`jijin_ad_${tab}`, 'png', IMG_URL_TYPE.HUODONG_IMG);
    this.picture.play = { place: DownLoadManager.getRemoteUrl(path), actors };
    // A stage without words also hides the description. The unit is appended only for funds that
    // have one, so a description of 50 would read 50% for Dungeon.
    this.words.replaceChildren(
      words && [
        <Label look="title" color={ink.title} text={words} wrap maxLines={3} />,
        <Label look="motto" color={ink.gold} text={`${desc}${'unit' in this.fund ? this.fund.unit : ''}`} />,
      ],
    );
    this.way.counts = this.fund.counts;
    this.btnBuy.text = buyLabel(rmb);
    // Draws the fund as unsold and without progress until the answer comes, so that the state of
    // the previous fund does not remain on screen.
    this.showProgress({ status: 0, count: 0, list: [] });
    this.requestProgress();
  }

  private requestProgress(): void {
    queryServer(this, MsgId.C2S_491, { it: this.tabIndex + 1 }, (info) => {
      // True for the first answer after a tab is chosen, and false for updates after a purchase or
      // claim. It must be read before `fdData` is set.
      const isNew = !this.fdData;
      this.fdData = info;
      this.showProgress(info, isNew);
    });
  }

  private showProgress(info: Pick<FundInfo, 'status' | 'count' | 'list'>, isNew = false): void {
    const isSold = info.status === 1;
    // Hides the imported `canClaim` within this method: here it concerns the progress just
    // received, not the states behind the red dots.
    const canClaim = hasClaimable(info);
    // The buy button steps back while a reward is waiting, so that claiming stands out.
    this.btnBuy.look = canClaim ? 'secondary' : 'primary';
    this.btnBuy.visible = !isSold;
    this.sold.visible = isSold;
    this.ladder.show(rungsOf(this.rows, info), isSold, isNew);
    this.way.show(this.rows, info.count, canClaim);
  }

  private claim(track: RewardTrack, prize: Component): void {
    sendRequest(
      prize,
      MsgId.C2S_492,
      { it1: this.tabIndex + 1, it2: ALL_LEVELS, it3: track },
      ({ intValue, intValue2, strs }) => {
        // Uses the fund number from the answer, not `tabIndex`, because the player may have
        // changed tabs in the meantime.
        const rows = ConfigManager.getJiJinByType<FundRow>(intValue);
        PopManager.showRewardPanel(rewardsOf(rows, strs, intValue2 === 1));
        // Asks again so that the ladder shows the claimed rewards as the server now reports them.
        this.requestProgress();
      },
    );
  }
}
