/*
 * Prepares a run: it shows the enemies and rewards of the next floor of a mode, lets the player
 * fill the team and sends the start request. The manager's model for the mode determines what is
 * drawn, while the team comes from a separate server message and is redrawn on its own. Rewards
 * and partner list take turns in the same place. Changes in progress lead back into refresh, which
 * redraws only for another mode or another cleared floor.
 */
import { EventType } from '../../core/events/event-type';
import { PartnerList } from '../../dungeon/room-dialogs/partner-list';
import { confirmLeavingTeam } from '../../dungeon/rooms/leave-team';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { EdgeButton } from '../../ui/kit/edge-button';
import { DialogFrame, Foot } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Heading, Panel } from '../../ui/kit/panel';
import { type QualityId, textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { GiftCells } from '../../ui/rewards/gift-cells';
import { uiServices } from '../../ui/services';
import { hourlyText } from './hourly';
import { type HuanJingModel, HuanJingType, HuanjingManager } from './huanjing-manager';
import { MonsterStage } from './monster-stage';
import { partnersFor } from './partners';
import { type Member, MemberSeat } from './seat';
import type { Amount } from './tables';

const CELL_SIZE = 84;
const PARTNER_LIST_HEIGHT = 400;
const { good, muted } = textColor.vellum;
/** Colour of the light on the stage for each mode. */
const lightsByMode: Readonly<Record<HuanJingType, QualityId>> = { 1: 3, 3: 4, 5: 5 };

/**
 * Takes an [item, amount per minute] pair and shows the amount per hour below the cell.
 */
const EarningRate = ({ rate: [item, aMinute] }: { rate: Amount }) => {
  const cell = uiServices.createItemCell(CELL_SIZE);
  cell.init({ tempId: item }, { showCount: false });
  return (
    <Column align="center" gap={6}>
      {cell}
      <Label look="chip" color={good} text={`${hourlyText(aMinute)}/h`} />
    </Column>
  );
};

/** Dialog before a floor of the illusion realm: the enemies, the rewards and the team. */
export class HuanJingTiaoZhanDlg extends BaseDialog<HuanJingType> {
  curModel?: HuanJingModel;
  /**
   * Members as last reported by the server, in seat order. It can be shorter than the team size,
   * and the seats beyond its end are free.
   */
  teamDatas: readonly Member[] = [];
  private readonly frame = make(DialogFrame, { title: '', pageStyle: { gap: 14 }, onClose: this.onClickCloseBtn });
  private readonly stage = new MonsterStage();
  private readonly firstClearAwards = make(GiftCells, { size: CELL_SIZE, items: [] });
  private readonly hourly = make(Row, { gap: 9, style: { flexWrap: 'wrap' } });
  private readonly firstClear = (
    <Column gap={10} style={{ flexShrink: 1 }}>
      <Row style={{ height: 30 }}>
        <Label look="caption" color={muted} text="First Clear" />
      </Row>
      {this.firstClearAwards}
    </Column>
  );
  private readonly gains = (
    <Panel style={{ flexDirection: 'row', justifyContent: 'space-between', gap: 14, paddingVertical: 14 }}>
      {this.firstClear}
      <Column gap={10} style={{ flexShrink: 1 }}>
        <Row gap={6}>
          <Icon icon="chestClosed" size={30} />
          <Label look="caption" color={muted} text="Offline earnings" />
        </Row>
        {this.hourly}
      </Column>
    </Panel>
  );
  private readonly partners = new PartnerList();
  /**
   * Starts hidden and has a fixed height, so a long list of partners doesn't stretch the dialog.
   * The list must be created above, because it is embedded here.
   */
  private readonly huobanView = make(Column, {
    name: 'huobanView',
    visible: false,
    style: { height: PARTNER_LIST_HEIGHT },
    children: [
      <Heading text="Partners">
        <Button name="btnClosePartners" text="Close" size="small" onTap={() => this.togglePartners()} />
      </Heading>,
      this.partners,
    ],
  });
  private readonly playerList = make(Row, { name: 'playerList', gap: 12, style: { marginBottom: 10 } });
  private readonly btnStart = make(Button, {
    name: 'btnStart',
    text: 'Start',
    look: 'primary',
    grow: 1,
    onTap: (button: Button) => this.startFloor(button),
  });

  view = () => {
    this.frame.children = [
      <Column grow={1}>
        {this.stage}
        <Row style={{ position: 'absolute', right: 12, top: 14 }}>
          <EdgeButton name="btnInfo" icon="info" text="Info" onTap={() => this.showMonsters()} />
        </Row>
      </Column>,
      this.gains,
      this.huobanView,
      this.playerList,
      <Foot>{this.btnStart}</Foot>,
    ];
    return this.frame;
  };

  override onLoad(): void {
    super.onLoad();
    this.on.handleMessage(MsgId.S2C_944, (team) => {
      // A player entry without playerMsg adds nothing, so teamDatas holds no gaps.
      this.teamDatas = team.players.flatMap(({ playerMsg }) => playerMsg ?? []);
      this.showTeam();
    });
    // The contents of these two messages aren't used. They serve as a signal to ask for the whole
    // team again, which keeps a single place where the members are set.
    for (const id of [MsgId.S2C_946, MsgId.S2C_947] as const) this.on.handleMessage(id, () => this.requestTeam());
    // Before a mode has been chosen there is no floor to ask about.
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.curModel && this.requestTeam());
    this.on.addEvent(EventType.HUANJING_MAP_INFO_CHANGE, () => this.curModel && this.refresh(this.curModel.type));
  }

  /**
   * Without an argument the dialog stays with its current mode, or takes the solo mode if there is
   * none yet.
   */
  override refresh(type: HuanJingType = this.curModel?.type ?? HuanJingType.One): void {
    const manager = HuanjingManager.getInstance();
    const model = manager.getHuanJingModelByType(type);
    // What is drawn below follows from mode and cleared floor. If neither has changed, for example
    // when only the chest was claimed, the early return keeps an open partner list open. The
    // comparison must come before curModel is replaced.
    const isSame = this.curModel?.type === type && this.curModel.floor === model.floor;
    this.curModel = model;
    if (!manager.dreamPanelInfo || isSame) return;
    const { title, nextTempData, isDone } = model;
    // The floor to play. With 7 floors cleared this is 8, or still 7 if the table has no floor 8;
    // isDone is true in that case.
    const { ceng, monsterArr } = nextTempData;
    this.requestTeam();
    this.frame.title = title;
    this.stage.mood = lightsByMode[type];
    this.stage.show(nextTempData);
    Object.assign(this.stage.plaque, { text: `Floor ${ceng}`, note: monsterCountText(monsterArr.length) });
    // On the highest floor the model repeats a floor that is already cleared, so its first clear
    // reward is not offered again.
    const awards = isDone ? undefined : manager.getHuanjingFirstClearReward(type, ceng)?.awards;
    this.firstClear.visible = !!awards;
    this.firstClearAwards.items = awards ?? [];
    this.hourly.replaceChildren(
      manager.getHuanjingSpeedArr(type, ceng, false).map((rate) => <EarningRate rate={rate} />),
    );
    this.huobanView.visible = false;
    this.gains.visible = true;
    // An inactive button explains itself through the refusal text set in the next line.
    this.btnStart.active = !isDone;
    this.btnStart.onRefuse = () => MsgManager.showText('You have cleared the highest floor');
    this.showTeam();
  }

  private requestTeam(): void {
    const { type, floor } = this.curModel!;
    // The second value is the floor after the highest cleared one. The members are taken from the
    // S2C_944 message by the handler set in onLoad.
    queryServer(this, MsgId.C2S_944, { it1: type, it2: floor + 1 });
  }

  private showTeam(): void {
    const { curModel, teamDatas } = this;
    if (!curModel) return;
    // One seat for each place in the mode, whether taken or not. In mode 3 with one member, the
    // first seat gets that member and the other two get undefined.
    const seats = Array.from({ length: curModel.type }, (_, i) => (
      <MemberSeat who={teamDatas[i]} index={i} onTap={() => this.togglePartners()} />
    ));
    this.playerList.replaceChildren(seats);
    // A hidden list can be skipped, because togglePartners hands over the current state when it
    // opens the list.
    if (this.huobanView.visible) this.partners.updateTeam(this.teamState);
  }

  private get teamState() {
    // In mode 5 with 3 members the team is not full; with 5 it is.
    return { ids: this.teamDatas.map(({ id }) => id), isFull: this.teamDatas.length >= (this.curModel?.type ?? 0) };
  }

  /** Shows the partners in place of the rewards, or hides them. */
  private togglePartners(): void {
    const isShown = !this.huobanView.visible;
    this.huobanView.visible = isShown;
    this.gains.visible = !isShown;
    if (isShown && this.curModel)
      this.partners.show(
        partnersFor(this.curModel, () => this.teamState.ids),
        this.teamState,
      );
  }

  private showMonsters(): void {
    LayerManager.instance?.showOrHideDlg(DialogName.HuanJingBossInfo, this.curModel);
  }

  private startFloor(button: Button): void {
    if (!this.curModel) return;
    // The values are read before the question about leaving the team. The request is therefore for
    // the floor that was shown when the button was tapped, even if the model changes in the
    // meantime.
    const { type, nextTempData } = this.curModel;
    const { ceng, mapId } = nextTempData;
    confirmLeavingTeam(() => sendRequest(button, MsgId.C2S_949, { intValue: type, intValue2: ceng, strValue: mapId }));
  }
}

/**
 * Can stand below the class that uses it, because it is first called in a refresh, after the
 * module has been evaluated. Gives "1 monster", but "0 monsters" and "4 monsters".
 */
const monsterCountText = (count: number): string => `${count} ${count === 1 ? 'monster' : 'monsters'}`;
