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
import { Plaque } from '../../ui/kit/showcase/plaque';
import { textColor } from '../../ui/kit/theme';
import { AllocationType, FubenManager } from '../rooms/fuben-manager';
import { FuBenSave } from '../rooms/fuben-save';
import type { Room } from '../rooms/room-kinds';
import { FULL } from '../rooms/rooms';
import { dungeonServices } from '../services';
import { fubenBossTable, fubenTable } from '../tables';
import { membersOf } from '../team-member';
import { ApplicantsButton } from './applicants-button';
import { Bubble } from './bubble';
import { dungeonHost } from './dungeon-host';
import { EntryCost } from './entry-cost';
import type { Host } from './host';
import { LineUp } from './line-up';
import { teamModes } from './loot-modes';
import { tipOf, warningFor } from './mentor-texts';
import { offerShares, openMemberMenu } from './menus';
import { PartnerList } from './partner-list';
import type { Offer, Offers } from './room-offers';
import { dismiss, join, joinByPassword, leave, partings, withdraw } from './room-requests';
import { RoomTerms } from './room-terms';
import { shareOf } from './room-title';
import { yardHost } from './yard-host';

/** Another player's room; or the own party in the yard, which strikes a dummy. */
export interface RoomParams {
  viewType: 0 | 1;
  roomData: Room | (Body<'MzTeam'> & { mapId: string });
  isMuZhuang?: boolean;
}

/** A room that asks for nothing. */
const plain: Omit<Room, 'mapId' | 'playerInfo' | 'leaderId'> = {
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

/** Height of the stage where partners stand below it. */
const STAGE = 500;
/** Milliseconds between two rooms of which the world is told. */
const QUIET = 5000;
const corner = { position: 'absolute', top: 14 } as const;
/** Below the share button: the seat there is the last one taken. */
const BELOW = 108;
const { muted, good, bad } = textColor.vellum;

/** The party before a dungeon: who comes along, and who else could. Others see whether it is one for them. */
export class FubenRoomDlg extends BaseDialog<RoomParams> {
  private room!: Room;
  private host: Host = dungeonHost;
  private isOwn = true;
  private offers: Offers = new Set();
  private readonly frame = make(DialogFrame, { onClose: this.onClickCloseBtn, pageStyle: { gap: 12 } });
  private readonly stage = new Column();
  private readonly lineUp = make(LineUp, {
    deeds: {
      onMember: (member) => openMemberMenu(this.room.playerInfo, member),
      onGo: (member, button) => this.host.remove(button, this.room, member),
      onPost: ({ post }, mark) => post && this.bubble.toggle(tipOf(post), mark),
      onEmpty: () => this.invite(),
    },
  });
  private readonly bubble = new Bubble();
  private readonly plaque = make(Plaque, { text: 'Team mode' });
  private readonly btnApplyList = make(ApplicantsButton, { style: { ...corner, top: BELOW, right: 30 } });
  private readonly btnShare = make(Column, {
    name: 'btnShare',
    style: { ...corner, right: 30 },
    children: <EdgeButton icon="horn" text="Share" onTap={() => offerShares(this.room, this.btnShare.node)} />,
  });
  private readonly terms = make(RoomTerms, {
    onPassword: (mark) => this.bubble.toggle(`Team Password: ${this.room.realPwd}`, mark),
  });
  private warned = '';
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
  private readonly waiting = make(Label, { align: 'center', text: 'Waiting for the leader to accept you' });
  private readonly cost = make(Row, { justify: 'center' });
  private readonly buttons: Partial<Record<Offer, Button>> = {
    dismiss: this.makeButton('btn0', 'Dismiss Team', (button) => dismiss(button, this.room, () => this.quit())),
    leave: this.makeButton('btn2', 'Leave Team', (button) => leave(button, this.room, () => this.quit())),
    withdraw: this.makeButton('btn6', 'Cancel Application', (button) =>
      withdraw(button, this.room, () => this.mark({ myApplyStatus: 0 })),
    ),
    start: this.makeButton('btn3', 'Start Dungeon', (button) => this.host.start(button, this.room), true),
    join: this.makeButton('btn4', 'Join', (button) => this.join(button), true),
    apply: this.makeButton('btn7', 'Apply', (button) => this.apply(button), true),
  };

  view = () => {
    this.stage.children = [this.lineUp, this.btnApplyList, this.btnShare, this.plaque];
    this.frame.children = [
      this.stage,
      this.terms,
      this.heading,
      this.partners,
      this.waiting,
      <Foot line={this.cost}>{Object.values(this.buttons)}</Foot>,
    ];
    return [this.frame, this.bubble];
  };

  override onLoad(): void {
    super.onLoad();
    const { on } = this;
    on.addEvent(MsgId.S2C_303, () => {
      const { myRoomData } = FubenManager.getInstance();
      if (!this.isHeld || !myRoomData) return;
      this.mark(myRoomData);
      this.warn();
    });
    for (const id of partings) on.hear(id, () => this.isHeld && this.close());
    // The room may be gone. If it isn't, its button comes back.
    on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.close());
    for (const id of [MsgId.S2C_1073, MsgId.S2C_1074] as const)
      on.hear(id, (team) => this.host === yardHost && this.mark(team));
    on.hear(MsgId.S2C_1075, () => this.close());
  }

  /** Without parameters the player's own room. */
  override refresh(params?: RoomParams): void {
    const roomData = params?.roomData ?? FubenManager.getInstance().myRoomData;
    if (!roomData) {
      this.close();
      return;
    }
    this.isOwn = params?.viewType !== 0;
    this.host = params?.isMuZhuang ? yardHost : dungeonHost;
    this.room = { ...plain, ...roomData };
    this.draw();
    if (this.offers.has('partners')) this.partners.show(this.host.partnersFor(this.room), this.party);
    if (this.isHeld) this.settle();
  }

  /** The player's own room asks more of him than others do. */
  private settle(): void {
    const { room } = this;
    const { rooms } = FubenManager.getInstance();
    rooms.isCalling = false;
    this.tellWorld();
    if (room.allocationType === AllocationType.Solo)
      for (const wish of FuBenSave.getHuobanDuLang()) NetClient.sendMsg(MsgId.C2S_328, wish);
    else FuBenSave.dropHuobanDuLang();
    if (this.offers.has('applicants')) this.btnApplyList.ask(room);
    this.warned = '';
    this.warn();
  }

  /** As soon as it is true: his trainee may come later. */
  private warn(): void {
    const warning = warningFor(this.room);
    const mark = this.lineUp.postOf(GlobalData.selfId);
    if (warning && warning !== this.warned && mark) this.bubble.warn(warning, mark);
    this.warned = warning;
  }

  /** Neither another player's room nor the yard. */
  private get isHeld(): boolean {
    return this.isOwn && this.host === dungeonHost;
  }

  private get party() {
    return { ids: this.room.playerInfo.map(({ playerMsg }) => playerMsg?.id ?? ''), isFull: this.size >= FULL };
  }

  /** The yard doesn't count. */
  private get size(): number {
    return this.room.playersNum || this.room.playerInfo.length;
  }

  /** Something about the room is different now. */
  private mark(change: Partial<Room>): void {
    Object.assign(this.room, change);
    this.draw();
    this.partners.follow(this.party);
  }

  private draw(): void {
    const { room, isOwn, host } = this;
    const offers = host.offersOf(room, isOwn);
    this.offers = offers;
    const row = fubenTable.get(room.mapId);
    const hasPartners = offers.has('partners');
    this.frame.title = host.titleOf(room);
    this.stage.style = hasPartners ? { height: STAGE, flexGrow: 0 } : { height: 'auto', flexGrow: 1 };
    // On the low stage the party would hide the boss.
    this.lineUp.boss = hasPartners ? '' : (fubenBossTable.get(row?.boss.at(-1) ?? '')?.model ?? '');
    this.lineUp.show(membersOf(room, isOwn), isOwn);
    this.plaque.note = teamModes[room.teamMode]?.text ?? '';
    this.terms.show(room, isOwn);
    this.plaque.visible = this.terms.visible = offers.has('terms');
    this.btnApplyList.visible = offers.has('applicants');
    this.btnShare.visible = offers.has('share') && this.size < FULL;
    this.txtPartners.visible = this.partners.visible = hasPartners;
    this.waiting.visible = offers.has('withdraw');
    this.heading.justify = hasPartners ? 'space-between' : 'center';
    this.count.text = `${this.size}/${FULL}`;
    this.count.color = this.size >= FULL ? good : bad;
    this.cost.refill(offers.has('terms') && row && <EntryCost row={row} allocationType={room.allocationType} />);
    for (const [offer, button] of Object.entries(this.buttons)) button.visible = offers.has(offer as Offer);
  }

  private makeButton(name: string, text: string, onTap: (button: Component) => void, isPrimary = false): Button {
    return make(Button, { name, text, onTap, look: isPrimary ? 'primary' : 'secondary', grow: isPrimary ? 1.4 : 1 });
  }

  /** Where partners can't come along, others are told of the room. */
  private invite(): void {
    if (this.offers.has('partners')) this.partners.beckon();
    else if (this.offers.has('share')) offerShares(this.room, this.btnShare.node);
  }

  private quit(): void {
    this.close();
    FubenManager.getInstance().rooms.leave();
  }

  /** Once he is in, the same dialog shows it as his own room. */
  private join(button: Component): void {
    if (this.room.pwd === 1) joinByPassword(this.room);
    else join(button, this.room);
  }

  private apply(button: Component): void {
    join(button, this.room, () => !this.isOwn && this.mark({ myApplyStatus: 1 }));
  }

  /** Of a room that was just made, if others can join it; once, and not of one after the other. */
  private tellWorld(): void {
    if (!FubenManager.isShareRoom) return;
    FubenManager.isShareRoom = false;
    if (!this.offers.has('share')) return;
    const now = Date.now();
    if (now - FubenManager.lastWorldShareTs < QUIET) return;
    FubenManager.lastWorldShareTs = now;
    dungeonServices.postRoom(shareOf(this.room));
  }
}
