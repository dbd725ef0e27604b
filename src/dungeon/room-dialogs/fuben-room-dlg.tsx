import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { EdgeButton } from '../../ui/kit/edge-button';
import { DialogFrame, Foot } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { AllocationType, FubenManager } from '../rooms/fuben-manager';
import { FuBenSave } from '../rooms/fuben-save';
import type { Room } from '../rooms/room-kinds';
import { MAX_TEAM_SIZE } from '../rooms/rooms';
import { dungeonServices } from '../services';
import { fubenBossTable, fubenTable } from '../tables';
import { membersOf } from '../team-member';
import { ApplicantsButton } from './applicants-button';
import { Bubble } from './bubble';
import { dungeonRoomBehavior } from './dungeon-room-behavior';
import { EntryCost } from './entry-cost';
import { LineUp } from './line-up';
import { lootModes, teamModes } from './loot-modes';
import { mentorshipExplanation, mentorWarningFor } from './mentor-texts';
import { openMemberMenu, openShareMenu } from './menus';
import { ModeLine } from './mode-line';
import { PartnerList } from './partner-list';
import type { RoomBehavior } from './room-behavior';
import type { RoomFeature, RoomFeatures } from './room-offers';
import {
  closingMessages,
  dismissTeam,
  joinByPassword,
  joinRoom,
  leaveRoom,
  withdrawApplication,
} from './room-requests';
import { RoomTerms } from './room-terms';
import { roomShareOf } from './room-title';
import { yardRoomBehavior } from './yard-room-behavior';

/** Room of another player (`viewType` 0) or the player's own. `isMuZhuang`: the player's team in the training yard. */
export interface RoomParams {
  viewType: 0 | 1;
  roomData: Room | (Body<'MzTeam'> & { mapId: string });
  isMuZhuang?: boolean;
}

/** Default values of a room, for the team in the training yard, which lacks most fields. */
const emptyRoom: Omit<Room, 'mapId' | 'playerInfo' | 'leaderId'> = {
  roomId: '',
  playersNum: 0,
  ready: [],
  pwd: 0,
  realPwd: '',
  zhanli: 0,
  allocationType: 0,
  join: 0,
  teamMode: 0,
  myApplyStatus: 0,
  daoshi: [],
  ceng: 0,
  isChallenge: 0,
  reject: [],
  left: 0,
  ginfoList: [],
  zzIds: [],
};

/** Height of the stage if partners are listed below it. */
const STAGE_HEIGHT = 476;
/** Milliseconds between two announcements of new rooms. */
const ANNOUNCE_PAUSE_MS = 5000;
const cornerStyle = { position: 'absolute', top: 14 } as const;
/**
 * Distance of the button with the applicants from the top: it lies below the share button, where the last free place
 * is.
 */
const APPLICANTS_TOP = 108;
const { muted, good, bad } = textColor.vellum;

/**
 * Dialog of a room before the dungeon starts. Members see the team and partners who can join. Other players see the
 * conditions for joining.
 */
export class FubenRoomDlg extends BaseDialog<RoomParams> {
  private room!: Room;
  private host: RoomBehavior = dungeonRoomBehavior;
  private isOwn = true;
  private features: RoomFeatures = new Set();
  private readonly frame = make(DialogFrame, { onClose: this.onClickCloseBtn, pageStyle: { gap: 12 } });
  private readonly stage = new Column();
  private readonly lineUp = make(LineUp, {
    memberActions: {
      onMember: (member) => openMemberMenu(this.room.playerInfo, member),
      onGo: (member, button) => this.host.remove(button, this.room, member),
      onPost: ({ post }, mark) => post && this.bubble.toggle(mentorshipExplanation(post), mark),
      onEmpty: () => this.inviteSomebody(),
    },
  });
  private readonly bubble = new Bubble();
  private readonly btnApplyList = make(ApplicantsButton, { style: { ...cornerStyle, top: APPLICANTS_TOP, right: 30 } });
  private readonly btnShare = make(Column, {
    name: 'btnShare',
    style: { ...cornerStyle, right: 30 },
    children: <EdgeButton icon="horn" text="Share" onTap={() => openShareMenu(this.room, this.btnShare.node)} />,
  });
  private readonly terms = make(RoomTerms, {
    showsLoot: false,
    justify: 'flex-start',
    onPassword: (mark) => this.bubble.toggle(`Team Password: ${this.room.realPwd}`, mark),
  });
  private readonly lootMode = make(ModeLine, { text: 'Distribution:' });
  private readonly teamMode = make(ModeLine, { text: 'Team mode:' });
  private readonly modes = make(Column, { children: [this.lootMode, this.teamMode] });
  private shownWarning = '';
  private readonly txtPartners = make(Label, { look: 'heading', text: 'Partners' });
  private readonly count = make(Label, { name: 'count', look: 'heavy' });
  private readonly heading = make(Row, {
    style: { minHeight: 48 },
    children: [
      this.txtPartners,
      <Row gap={8}>
        <Label color={muted} text="Team Size:" />
        {this.count}
      </Row>,
    ],
  });
  private readonly partners = make(PartnerList, { joinLook: 'secondary' });
  private readonly waiting = make(Label, {});
  private readonly cost = make(Row, {});
  private readonly buttons: Partial<Record<RoomFeature, Button>> = {
    dismiss: this.makeButton('btn0', 'Dismiss Team', (button) =>
      dismissTeam(button, this.room, () => this.leaveAndClose()),
    ),
    leave: this.makeButton('btn2', 'Leave Team', (button) => leaveRoom(button, this.room, () => this.leaveAndClose())),
    withdraw: this.makeButton('btn6', 'Cancel Application', (button) =>
      withdrawApplication(button, this.room, () => this.updateRoom({ myApplyStatus: 0 })),
    ),
    start: this.makeButton('btn3', 'Start Dungeon', (button) => this.host.start(button, this.room), true),
    join: this.makeButton('btn4', 'Join', (button) => this.joinOrAskPassword(button), true),
    apply: this.makeButton('btn7', 'Apply', (button) => this.sendApplication(button), true),
  };

  view = () => {
    this.stage.children = [this.lineUp, this.btnApplyList, this.btnShare];
    this.frame.children = [
      this.stage,
      this.terms,
      this.modes,
      this.heading,
      this.partners,
      <Foot
        line={
          <Row gap={26} justify="center">
            {[this.waiting, this.cost]}
          </Row>
        }
      >
        {Object.values(this.buttons)}
      </Foot>,
    ];
    return [this.frame, this.bubble];
  };

  override onLoad(): void {
    super.onLoad();
    const { on } = this;
    on.addEvent(MsgId.S2C_303, () => {
      const { myRoomData } = FubenManager.getInstance();
      if (!this.isOwnDungeonRoom || !myRoomData) return;
      this.updateRoom(myRoomData);
      this.showMentorWarning();
    });
    for (const id of closingMessages) on.handleMessage(id, () => this.isOwnDungeonRoom && this.close());
    // The room may be gone after a reconnect. If it isn't, the hall's button leads back to it.
    on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.close());
    for (const id of [MsgId.S2C_1073, MsgId.S2C_1074] as const)
      on.handleMessage(id, (team) => this.host === yardRoomBehavior && this.updateRoom(team));
    on.handleMessage(MsgId.S2C_1075, () => this.close());
  }

  /** Shows a room. Without parameters: the player's own one. */
  override refresh(params?: RoomParams): void {
    const roomData = params?.roomData ?? FubenManager.getInstance().myRoomData;
    if (!roomData) {
      this.close();
      return;
    }
    this.isOwn = params?.viewType !== 0;
    this.host = params?.isMuZhuang ? yardRoomBehavior : dungeonRoomBehavior;
    this.room = { ...emptyRoom, ...roomData };
    this.draw();
    if (this.features.has('partners')) this.partners.show(this.host.partnersFor(this.room), this.teamState);
    if (this.isOwnDungeonRoom) this.prepareOwnRoom();
  }

  /**
   * Does what is needed only for the player's own room: announces it, adds the remembered partners, and requests the
   * applicants.
   */
  private prepareOwnRoom(): void {
    const { room } = this;
    const { rooms } = FubenManager.getInstance();
    rooms.isCalling = false;
    this.announceRoom();
    if (room.allocationType === AllocationType.Solo)
      for (const wish of FuBenSave.getHuobanDuLang()) NetClient.sendMsg(MsgId.C2S_328, wish);
    else FuBenSave.dropHuobanDuLang();
    if (this.features.has('applicants')) this.btnApplyList.requestApplicants(room);
    this.shownWarning = '';
    this.showMentorWarning();
  }

  /** Warns a mentor who earns nothing in this run. Checked after each change, as a trainee may join later. */
  private showMentorWarning(): void {
    const warning = mentorWarningFor(this.room);
    const mark = this.lineUp.mentorshipIconOf(GlobalData.selfId);
    if (warning && warning !== this.shownWarning && mark) this.bubble.showWarning(warning, mark);
    this.shownWarning = warning;
  }

  /** Whether this is the player's own room for a dungeon, and not the team in the training yard. */
  private get isOwnDungeonRoom(): boolean {
    return this.isOwn && this.host === dungeonRoomBehavior;
  }

  private get teamState() {
    return {
      ids: this.room.playerInfo.map(({ playerMsg }) => playerMsg?.id ?? ''),
      isFull: this.teamSize >= MAX_TEAM_SIZE,
    };
  }

  /** Number of members. The team in the training yard has no `playersNum`. */
  private get teamSize(): number {
    return this.room.playersNum || this.room.playerInfo.length;
  }

  private updateRoom(change: Partial<Room>): void {
    Object.assign(this.room, change);
    this.draw();
    this.partners.updateTeam(this.teamState);
  }

  private draw(): void {
    const { room, isOwn, host } = this;
    const offers = host.featuresOf(room, isOwn);
    this.features = offers;
    const row = fubenTable.get(room.mapId);
    const hasPartners = offers.has('partners');
    this.frame.title = host.titleOf(room);
    this.stage.style = hasPartners ? { height: STAGE_HEIGHT, flexGrow: 0 } : { height: 'auto', flexGrow: 1 };
    // The boss is shown only on the high stage: on the low one the team would hide it.
    this.lineUp.boss = hasPartners ? '' : (fubenBossTable.get(row?.boss.at(-1) ?? '')?.model ?? '');
    this.lineUp.show(membersOf(room, isOwn), isOwn);
    this.lootMode.mode = lootModes[room.allocationType];
    this.teamMode.mode = teamModes[room.teamMode];
    this.terms.show(room, isOwn);
    this.modes.visible = this.terms.visible = offers.has('terms');
    this.btnApplyList.visible = offers.has('applicants');
    this.btnShare.visible = offers.has('share') && this.teamSize < MAX_TEAM_SIZE;
    this.txtPartners.visible = this.partners.visible = hasPartners;
    this.waiting.visible = offers.has('withdraw') || offers.has('leave');
    this.waiting.text = `Waiting for the leader to ${offers.has('leave') ? 'start' : 'accept you'}`;
    this.heading.justify = hasPartners ? 'space-between' : 'flex-start';
    this.count.text = `${this.teamSize}/${MAX_TEAM_SIZE}`;
    this.count.color = this.teamSize >= MAX_TEAM_SIZE ? good : bad;
    this.cost.replaceChildren(
      offers.has('terms') && row && <EntryCost row={row} allocationType={room.allocationType} />,
    );
    for (const [offer, button] of Object.entries(this.buttons)) button.visible = offers.has(offer as RoomFeature);
  }

  private makeButton(name: string, text: string, onTap: (button: Component) => void, isPrimary = false): Button {
    return make(Button, { name, text, onTap, look: isPrimary ? 'primary' : 'secondary', grow: isPrimary ? 1.4 : 1 });
  }

  /**
   * Called for a tap on a free place: points out the partners or, where none can join, opens the menu to share the
   * room.
   */
  private inviteSomebody(): void {
    if (this.features.has('partners')) this.partners.highlightJoinButtons();
    else if (this.features.has('share')) openShareMenu(this.room, this.btnShare.node);
  }

  private leaveAndClose(): void {
    this.close();
    FubenManager.getInstance().rooms.leaveRoom();
  }

  /** Joins the room. Afterwards the same dialog shows it as the player's own room. */
  private joinOrAskPassword(button: Component): void {
    if (this.room.pwd === 1) joinByPassword(this.room);
    else joinRoom(button, this.room);
  }

  private sendApplication(button: Component): void {
    joinRoom(button, this.room, () => !this.isOwn && this.updateRoom({ myApplyStatus: 1 }));
  }

  /**
   * Announces a room that was just created, if others can join it. Of several new rooms in a short time only the first
   * one is announced.
   */
  private announceRoom(): void {
    if (!FubenManager.isShareRoom) return;
    FubenManager.isShareRoom = false;
    if (!this.features.has('share')) return;
    const now = Date.now();
    if (now - FubenManager.lastWorldShareTs < ANNOUNCE_PAUSE_MS) return;
    FubenManager.lastWorldShareTs = now;
    dungeonServices.postRoom(roomShareOf(this.room));
  }
}
