/*
 * Shows who has hired the player's company and lets the player claim the coins earned by it. The
 * data comes from YongbingManager: onLoad registers refresh for two events and then requests the
 * data, and refresh fills the list, the bar for friend coins and the shelf of rewards from what
 * the manager holds. The shelf and the claim button both depend on claimableItems, which reads the
 * manager afresh at each use. Claiming shows the reward panel on the answer and requests the data
 * again, so nothing is subtracted locally.
 */
import { COST_MONEY_TYPE } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { NET_ATT } from '../../core/record/net-att';
import { DateUtils } from '../../core/time/date-utils';
import { DateDisplay } from '../../core/time/time-display';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { ProgressBar } from '../../ui/kit/bar';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Foot, Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { ListRow } from '../../ui/kit/list-row';
import { EmptyState, Panel } from '../../ui/kit/panel';
import { Portrait } from '../../ui/kit/portrait';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { avatarPicture } from '../../ui/model/ui-player-head';
import { PopManager } from '../../ui/popups/pop-manager';
import { RedPointComp } from '../../ui/red-dots/red-point-comp';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { uiServices } from '../../ui/services';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { List } from '../../ui/widgets/list';
import './icons';
import { makeRaidHead } from './raid-head';
import { yongbingTable } from './tables';
import { YongbingManager } from './yongbing-manager';

type HireReward = Body<'SoldierRewardInfoList'>['list'][number];

const { muted } = textColor.vellum;

/** Time such as "Mar 7 09:05", in the player's time zone. */
export const hireTimeText = (ms: number): string =>
  `${DateUtils.formatDay(ms)} ${DateUtils.formatTime2Date(ms, DateDisplay.DISPLAY_7)}`;

/** Row for one hire: who has hired the company, for which raid, and when. */
class YongbingRewardItem extends ListRow<HireReward> {
  private readonly head = make(Portrait, { size: 66, color: 'Teal' });
  private readonly txtName = make(Label, { name: 'txtName', look: 'heavy', fit: true });
  private readonly txtTime = make(Label, { look: 'caption', color: muted });
  private readonly txtRaid = make(Label, { look: 'heavy' });
  private readonly raid = new Row();

  constructor(node?: Node) {
    super(node);
    this.style = { height: 92, gap: 14, paddingHorizontal: 14, paddingBottom: 4 };
  }

  view = () => [
    this.head,
    <Column grow={1} gap={5} style={{ minWidth: 0 }}>
      <Row gap={8}>
        <Label look="caption" color={muted} text="Hire by:" />
        {this.txtName}
      </Row>
      {this.txtTime}
    </Column>,
    this.txtRaid,
    this.raid,
  ];

  protected override updateByDataSource(): void {
    if (!this.dataSource) return;
    const { mapId, name, logTime, touxiangId } = this.dataSource;
    // The raid may have no row in yongbingTable. Its name is then left blank and makeRaidHead gets
    // undefined, while the hirer and the time are still shown.
    const row = yongbingTable.get(mapId);
    this.head.src = avatarPicture(touxiangId);
    this.txtName.text = GameUtils.getRealName(name);
    this.txtTime.text = hireTimeText(logTime);
    this.txtRaid.text = row?.mapName ?? '';
    // Replaces the head from the previous update, so that repeated updates of one row don't pile
    // up heads.
    this.raid.replaceChildren(makeRaidHead(row, 62));
  }
}

/** Dialog with the hires of the player's company, and its earnings. */
export class YongbingRewardDlg extends BaseDialog {
  override kind = 'popup' as const;
  private readonly list = new List({ name: 'hires', cell: YongbingRewardItem, gap: 8 });
  /**
   * Takes the place of the list when there are no hires. Both share one column of fixed height, so
   * the parts below don't move.
   */
  private readonly nothing = make(Column, {
    grow: 1,
    children: (
      <EmptyState
        icon="noHires"
        text="No Hire Record"
        hint="Sign your team up for raids, so that players can hire it"
      />
    ),
  });
  private readonly txtCount = make(Label, { name: 'txtCount', look: 'heavy' });
  private readonly bar = make(ProgressBar, { kind: 'energy', text: '' });
  private readonly rewards = make(Row, { gap: 12, justify: 'center', style: { minHeight: 96 } });
  private readonly shelf = <Panel>{this.rewards}</Panel>;
  private readonly btnClaim = make(Button, {
    name: 'btnClaim',
    text: 'Claim',
    look: 'primary',
    grow: 1,
    onTap: () => this.claim(),
    onRefuse: () => MsgManager.showText('You earn when players hire your team'),
    children: make(RedPointComp, { redPointIdList: [RedPointId.yongbing_reward] }),
  });

  view = () => (
    <Popup
      title="Commission"
      onClose={this.onClickCloseBtn}
      style={{ width: 706 }}
      pageStyle={{ gap: 14, padding: 26, paddingBottom: 8, alignItems: 'stretch' }}
    >
      <Column style={{ height: 392 }}>{[this.list, this.nothing]}</Column>
      <Row justify="space-between" style={{ height: 34, paddingHorizontal: 4 }}>
        <Label look="caption" color={muted} text="Weekly Friend coin cap" />
        {this.txtCount}
      </Row>
      {this.bar}
      {this.shelf}
      <Foot>{this.btnClaim}</Foot>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    const on = [EventType.YONGBING_REWARD_INFO_CHANGE, EventType.YONGBING_INFO_CHANGE];
    // The redraw is registered before the request below, so that events raised by its answer
    // already find it in place.
    drawnBy(this, () => this.refresh(), { on });
    YongbingManager.getInstance().requestAll();
  }

  override refresh(): void {
    const { soldierRewardInfoList, friendCoin, ybFriendCoinMax } = YongbingManager.getInstance();
    // Until the info is there it counts as no hires, so the empty state is shown.
    const hires = soldierRewardInfoList?.list ?? [];
    this.list.visible = hires.length > 0;
    this.nothing.visible = !hires.length;
    this.list.setData(hires);
    this.txtCount.text = `Orders done: ${hires.length}`;
    // A maximum of 0 is passed on as it is, which avoids a division by zero. Otherwise this is the
    // earned fraction: 30 of 120 coins give 0.25. It isn't clamped here, so more coins than the
    // maximum give a value above 1.
    this.bar.part = ybFriendCoinMax && friendCoin / ybFriendCoinMax;
    this.bar.text = `${friendCoin}/${ybFriendCoinMax}`;
    this.rewards.replaceChildren(
      this.claimableItems.map((item) => {
        const cell = uiServices.createItemCell(96);
        cell.init(item);
        return cell;
      }),
    );
    // One condition drives both, so the button is active exactly while the shelf has something on
    // it.
    this.shelf.visible = this.btnClaim.active = this.claimableItems.length > 0;
  }

  private get claimableItems() {
    // Missing amounts, or an info that hasn't arrived, count as 0 and are filtered out below. With
    // canReceiveFriendCoin 30 and canReceiveBindCoin 0 the result is one item with count 30.
    const { canReceiveFriendCoin = 0, canReceiveBindCoin = 0 } =
      YongbingManager.getInstance().soldierRewardInfoList ?? {};
    return [
      { tempId: `${NET_ATT.net_youqingCoin}`, count: canReceiveFriendCoin },
      { tempId: `${COST_MONEY_TYPE.MONEY_B}`, count: canReceiveBindCoin },
    ].filter(({ count }) => count > 0);
  }

  private claim(): void {
    // Taken at the tap, because the manager's amounts may have changed by the time the answer
    // arrives. The reward panel then still shows what was claimable when the request was sent.
    const { claimableItems: items } = this;
    sendRequest(this.btnClaim, MsgId.C2S_1008, {}, () => {
      PopManager.showRewardPanel(items);
      YongbingManager.getInstance().requestAll();
    });
  }
}
