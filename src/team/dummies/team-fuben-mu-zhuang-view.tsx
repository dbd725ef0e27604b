import '../../combat/figures/icons';
import { HurtTongMuZhuangJi } from '../../combat/figures/hurt-tong-mu-zhuang-ji';
import { ThingType } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { AutoSwitch } from '../../dungeon/run/auto-switch';
import { PartyColumn } from '../../dungeon/run/party-column';
import { RunButtons } from '../../dungeon/run/run-buttons';
import { RunClock } from '../../dungeon/run/run-clock';
import { make } from '../../engine/make';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { queryServer } from '../../net/query-server';
import { sendRequest } from '../../net/send-request';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, fillParent } from '../../ui/kit/box';
import type { Button } from '../../ui/kit/button';
import { EdgeButton } from '../../ui/kit/edge-button';
import { personOf } from '../../ui/model/person-of';
import { PlayerControl } from '../../world/player/player-control';
import { ThingManager } from '../../world/things/thing-manager';
import { TeamFubenManager } from '../raids/team-fuben-manager';
import { DummyList } from './dummy-list';
import { allDummies } from './dummy-table';

/** Type of the teams at the training ground, in messages. */
const TRAINING_TEAM_TYPE = 5;
/** Gap between two team members. Four of them have to fit below the damage statistics. */
const figureGapFor = (count: number): number => (count > 3 ? 4 : 12);

/** Members of the team without the player himself. */
const membersOf = ({ playerInfo, leaderId }: Body<'MzTeam'>) =>
  playerInfo.flatMap(({ playerMsg }) => {
    if (!playerMsg || playerMsg.id === GlobalData.selfId) return [];
    const { id, currHp, maxHp, death } = playerMsg;
    const state = { health: currHp / maxHp, isDead: death === 1, isLeader: id === leaderId, place: 'near' } as const;
    return { ...personOf(playerMsg), id, ...state };
  });

function attackDummy(dummyId: string): void {
  const all = ThingManager.instance.getThingByType(ThingType.THING_MONSTER);
  const dummy = all.find((thing) => thing.getData()?.getString(NET_ATT.net_template_id) === dummyId);
  if (dummy) PlayerControl.getInstance().doThingClick(dummy);
}

/** Screen of the training ground: the selected dummy, the team and the damage statistics. */
export class TeamFubenMuZhuangView extends BaseView {
  private readonly dummies = allDummies();
  /** Index of the selected dummy. */
  private listhIndex = 0;
  /** Whether a fight is going on. */
  private isBoos = false;
  private readonly fubenNode = make(DummyList, {
    name: 'fubenNode',
    onChoose: (index) => this.selectDummy(index),
    onStart: (button) => this.startClick(button),
    onEnd: (button) => this.endClick(button),
    onInfo: () => LayerManager.showDlgById(DialogName.MuZhuangInfoDlg, this.listhIndex),
    onFold: () => this.hideFubenMb(),
  });
  private readonly fubenBtnNode = (
    <EdgeButton name="fubenBtnNode" icon="dummy" text="Dummies" onTap={() => this.showFubenNode(true)} />
  );
  private readonly hurtListNode = make(HurtTongMuZhuangJi, { name: 'hurtListNode' });
  private readonly party = new PartyColumn();
  private readonly node_player = make(Column, { name: 'node_player', style: fillParent, children: this.party });
  private readonly lookteam = (
    <EdgeButton name="lookteam" icon="friends" text="Team" onTap={() => this.lookteamClick()} />
  );
  private readonly timer = make(RunClock, { style: { position: 'absolute', right: 12, top: 124, height: 46 } });

  view = () => {
    this.style = fillParent;
    this.showFubenNode(true);
    return [
      this.node_player,
      this.timer,
      <AutoSwitch />,
      <RunButtons>
        <EdgeButton name="tuichuBtn" icon="leave" text="Exit" onTap={() => this.onQuit()} />
        {this.lookteam}
      </RunButtons>,
      <Column gap={12} align="flex-start" style={{ position: 'absolute', left: 12, top: 190 }}>
        {[this.fubenBtnNode, this.fubenNode, this.hurtListNode]}
      </Column>,
    ];
  };

  override onLoad(): void {
    this.on.handleMessage(MsgId.S2C_1078, () => this.applyTeam());
  }

  /** Shows the team, or requests it. Also called when the interface is shown again. */
  override refresh(): void {
    LayerManager.instance?.closeDlg(DialogName.XunlianDlg);
    if (TeamFubenManager.muZhuangTeam) this.applyTeam();
    else queryServer(this, MsgId.C2S_1078, { it: TRAINING_TEAM_TYPE });
    this.draw();
  }

  /** Applies what the server last sent: the team, its remaining time and the dummy that it attacks. */
  private applyTeam(): void {
    const team = TeamFubenManager.muZhuangTeam;
    if (!team) return;
    const members = membersOf(team);
    this.party.members = members;
    this.party.gap = figureGapFor(members.length);
    this.lookteam.visible = members.length > 0;
    this.timer.remainingMs = team.time - SvrTimeUtils.svrCurTime;
    const struck = this.dummies.findIndex(({ id }) => id === team.mzId);
    // During a fight, the dummy that the player has selected since stays selected.
    if (struck >= 0 && !this.isBoos) this.listhIndex = struck;
    this.setFighting(struck >= 0);
  }

  private setFighting(isFighting: boolean): void {
    if (this.isBoos && !isFighting) this.hurtListNode.refresh();
    this.isBoos = isFighting;
    this.hurtListNode.init(isFighting);
    this.draw();
  }

  private draw(): void {
    this.fubenNode.show(this.dummies, this.listhIndex, this.isBoos);
  }

  private get muzhuangID(): string {
    return this.dummies[this.listhIndex]?.id ?? '';
  }

  /** Selects another dummy. This ends the fight with the one before. */
  private selectDummy(index: number): void {
    if (index === this.listhIndex) return;
    this.listhIndex = index;
    this.draw();
    if (this.isBoos) this.endClick();
  }

  private startClick(button: Button): void {
    const { muzhuangID } = this;
    sendRequest(button, MsgId.C2S_1076, { str: muzhuangID }, () => {
      this.setFighting(true);
      attackDummy(muzhuangID);
    });
  }

  private endClick(button?: Button): void {
    sendRequest(button ?? this, MsgId.C2S_1077, { str: this.muzhuangID }, () => this.setFighting(false));
  }

  private lookteamClick(): void {
    this.node_player.visible = !this.node_player.node.visible;
  }

  private hideFubenMb(): void {
    this.showFubenNode(false);
  }

  private showFubenNode(isShown: boolean): void {
    this.fubenNode.visible = isShown;
    this.fubenBtnNode.visible = !isShown;
  }

  /** Leaves without a question, since the player can't lose anything here. */
  private onQuit(): void {
    TeamFubenManager.teamFubenMuZhuangPlayerArr(null);
    NetClient.sendMsg(MsgId.C2S_214, { str: GlobalData.playerData.curMapId });
  }
}
