/*
 * Shows a raid room and lets the player act on it. `refresh` picks the room and hands it to
 * `showRoom`, which derives the teams and calls `selectTeam`; there the offered actions are
 * computed, and the stage, board, buttons and hints are set from them. New room data therefore has
 * to go through `showRoom`, while a tap on a card needs only `selectTeam`. Both keep their results
 * in fields that the button handlers read at the time of the tap.
 */
import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { ApplicantsButton } from '../../../dungeon/room-dialogs/applicants-button';
import { Bubble } from '../../../dungeon/room-dialogs/bubble';
import { mentorshipExplanation } from '../../../dungeon/room-dialogs/mentor-texts';
import { openMemberMenu, openShareMenu } from '../../../dungeon/room-dialogs/menus';
import * as requests from '../../../dungeon/room-dialogs/room-requests';
import { RoomTerms } from '../../../dungeon/room-dialogs/room-terms';
import { titleOf } from '../../../dungeon/room-dialogs/room-title';
import type { Member, Room } from '../../../dungeon/rooms/room-kinds';
import { fubenBossTable, fubenTable } from '../../../dungeon/tables';
import type { TeamMember } from '../../../dungeon/team-member';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { MsgId } from '../../../net/message-proto';
import { sendRequest, unboundSender } from '../../../net/send-request';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { EdgeButton } from '../../../ui/kit/edge-button';
import { DialogFrame, Foot } from '../../../ui/kit/frame';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Plaque } from '../../../ui/kit/showcase/plaque';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { PopManager } from '../../../ui/popups/pop-manager';
import { YongbingManager } from '../../mercenaries/yongbing-manager';
import { hasMercenaries } from '../has-mercenaries';
import { TeamFubenManager } from '../team-fuben-manager';
import { Attempts } from './attempts';
import { FollowChoices } from './follow-choices';
import { availableActions, type RaidAction } from './raid-offers';
import { TeamBoard } from './team-board';
import { TeamFubenHuobanView } from './team-fuben-huoban-view';
import { TeamStage } from './team-stage';
import { NO_TEAM, ownGid, type TeamView, viewTeams } from './teams';

const cornerStyle = { position: 'absolute', top: 14 } as const;
/** Gap between two buttons. They are side by side, so that tall figures fit below them. */
const BUTTON_GAP = 22;
/** Parameter for joining as a supporter. */
const SUPPORT_SEAT = { iszhuzhan: 1 };

/**
 * Parameters of the dialog. `viewType` 0: room of another player. Without parameters, the player's own room is shown.
 */
export interface RaidParams {
  /**
   * Only 0 is tested for: with 1, as without parameters, the player counts as a member of the
   * room.
   */
  viewType: 0 | 1;
  roomData: Room;
  /** Members of the team that is shown first, if they are known. */
  members?: readonly Member[];
}

/**
 * Dialog with a raid room: all teams as cards, and the members of the selected team as figures. Other players can join
 * here.
 */
export class TeamFubenRoomDlg extends BaseDialog<RaidParams> {
  /**
   * Unset until the first `showRoom`, hence the `!`. Handlers read it when they run, not when the
   * buttons are made.
   */
  private room!: Room;
  private isMember = true;
  private gid = NO_TEAM;
  private teams: readonly TeamView[] = [];
  /**
   * Actions that are possible with the selected team, replaced as a whole at each selection.
   * Besides the visibility of buttons, it decides in `chooseLeader` whether the player may set
   * whom a team follows.
   */
  private offers: ReadonlySet<RaidAction> = new Set();
  private readonly frame = make(DialogFrame, { onClose: this.onClickCloseBtn, pageStyle: { gap: 12 } });
  private readonly stage = make(TeamStage, {
    memberActions: {
      onMember: (member) => openMemberMenu(this.stage.members, member),
      onGo: (member, button) => this.removeMember(member, button),
      // Members without a post have nothing to explain, so a tap on their mark does nothing.
      onPost: ({ post }, mark) => post && this.bubble.toggle(mentorshipExplanation(post), mark),
      // The first tap on an empty place opens the list of partners. If the list is open already,
      // its join buttons are highlighted instead.
      onEmpty: () => (this.partners.visible ? this.partners.highlightPartners() : this.showPartners(true)),
    },
    // An open list has to learn of members who join or leave, as its count and ids come from the
    // members passed to it. A closed list is skipped, because `showPartners` passes the present
    // members when it opens it.
    onMembers: () =>
      this.partners.visible && this.partners.updateMembers(this.selectedTeam?.title ?? '', this.stage.members),
  });
  private readonly bubble = new Bubble();
  private readonly choices = new FollowChoices();
  private readonly plaque = new Plaque();
  private readonly txtPartners = make(Label, { look: 'bar', color: textColor.ink.text });
  private readonly btnPartners = make(Column, {
    children: (
      <EdgeButton
        name="btnHuoban"
        icon="friends"
        text={this.txtPartners}
        onTap={() => this.showPartners(!this.partners.visible)}
      />
    ),
  });
  private readonly btnPassword = make(Column, {
    children: (
      <EdgeButton
        name="btnPwd"
        icon="lock"
        text="Password"
        onTap={() => this.bubble.toggle(`Team Password: ${this.room.realPwd}`, this.btnPassword.node)}
      />
    ),
  });
  private readonly needsPassword = make(Row, {
    skin: 'plate',
    gap: 8,
    style: { height: 48, paddingHorizontal: 14 },
    children: [<Icon icon="lock" size={30} />, <Label color={textColor.ink.text} text="Password Required" />],
  });
  private readonly btnApplyList = new ApplicantsButton();
  private readonly btnShare = make(Column, {
    name: 'btnShare',
    children: <EdgeButton icon="horn" text="Share" onTap={() => openShareMenu(this.room, this.btnShare.node)} />,
  });
  private readonly board = make(TeamBoard, {
    onChoose: ({ gid }) => this.selectTeam(gid),
    onFollow: (team, button) => this.chooseLeader(team, button),
    onRecruit: () => LayerManager.showDlgById(DialogName.YongbingRecruitDlg, this.room.mapId),
  });
  /**
   * Shares a column with the board. `showPartners` swaps the two, so that one of them is visible
   * at a time.
   */
  private readonly partners = make(TeamFubenHuobanView, { visible: false });
  private readonly terms = make(RoomTerms, { gap: 18 });
  private readonly joinHint = make(Label, { look: 'small', color: textColor.vellum.muted, align: 'center' });
  private readonly attempts = make(Attempts, { isWide: true });
  /**
   * Keyed by the name of the action, so that `selectTeam` can set the visibility of all these
   * buttons in one loop. The order of the keys is also the order in the foot of the dialog.
   * Actions such as 'partners' and 'share' aren't here, as they have controls of their own at the
   * top.
   */
  private readonly buttons: Partial<Record<RaidAction, Button>> = {
    dismiss: this.makeButton('btn0', 'Dismiss Team', (button) =>
      requests.dismissTeam(button, this.room, () => this.leaveAndClose()),
    ),
    leave: this.makeButton('btn2', 'Leave Team', (button) =>
      requests.leaveRoom(button, this.room, () => this.leaveAndClose()),
    ),
    withdraw: this.makeButton('btn6', 'Cancel Application', (button) =>
      requests.withdrawApplication(button, this.room, () => this.showRoom({ ...this.room, myApplyStatus: 0 })),
    ),
    joinSupport: this.makeButton('btn8', 'Join Support', (button) => this.joinOrAskPassword(button, SUPPORT_SEAT)),
    applySupport: this.makeButton('btn9', 'Apply for Support', (button) => this.sendApplication(button, SUPPORT_SEAT)),
    return: this.makeButton('btn_fanhui', 'Return', () => this.selectTeam(ownGid(this.room, true)), true),
    start: this.makeButton('btn3', 'Start Dungeon', (button) => this.startRaid(button), true),
    join: this.makeButton('btn4', 'Join', (button) => this.joinOrAskPassword(button), true),
    apply: this.makeButton('btn7', 'Apply', (button) => this.sendApplication(button), true),
  };

  /**
   * Places controls that already exist as fields. Later changes set their properties and leave
   * this layout as it is.
   */
  view = () => {
    this.frame.children = [
      <Column grow={1}>
        {this.stage}
        <Row align="flex-start" gap={BUTTON_GAP} style={{ ...cornerStyle, left: 26 }}>
          {[this.btnPartners, this.btnPassword, this.needsPassword]}
        </Row>
        <Row align="flex-start" gap={BUTTON_GAP} style={{ ...cornerStyle, right: 26 }}>
          {[this.btnShare, this.btnApplyList]}
        </Row>
        {this.plaque}
      </Column>,
      <Column style={{ marginBottom: -18 }}>{[this.board, this.partners]}</Column>,
      <Foot
        line={[
          <Row justify="space-between" style={{ height: 48, paddingHorizontal: 10 }}>
            {[this.terms, this.attempts]}
          </Row>,
          this.joinHint,
        ]}
      >
        {Object.values(this.buttons)}
      </Foot>,
    ];
    return [this.frame, this.bubble, this.choices];
  };

  override onLoad(): void {
    super.onLoad();
    const { on } = this;
    // Only a member's view follows this message: it shows `myRoomData`, which would replace the
    // other player's room that a visitor is looking at.
    on.addEvent(MsgId.S2C_703, () => {
      const { myRoomData } = TeamFubenManager.getInstance();
      if (this.isMember && myRoomData) this.showRoom(myRoomData);
    });
    // A visitor's view stays open on these messages, as `isMember` is read when they arrive.
    for (const id of requests.closingMessages) on.handleMessage(id, () => this.isMember && this.close());
    // The room may be gone after the reconnect. If it isn't, the button that leads to it comes back.
    on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.close());
  }

  /** Shows a room. Without parameters: the player's own one. */
  override refresh(params?: RaidParams): void {
    const { rooms } = TeamFubenManager.getInstance();
    // A room in the parameters goes before the player's current one. If there is neither, the
    // dialog closes before any of its state has changed.
    const room = params?.roomData ?? rooms.currentRoom;
    if (!room) {
      this.close();
      return;
    }
    this.isMember = params?.viewType !== 0;
    this.gid = NO_TEAM;
    this.board.reset();
    // `selectTeam` leaves an open list open, so the list is hidden here before the room is shown.
    this.partners.visible = false;
    // Has to come before `showRoom`, so that the first drawing of the stage can use these members
    // without waiting for the server. They are stored under the team that `ownGid` returns.
    if (params?.members) this.stage.parties.setMembers(room, ownGid(room, this.isMember), params.members);
    this.showRoom(room);
    if (this.isMember) rooms.isCalling = false;
    // Has to come after `showRoom`, which fills `offers` for this room.
    if (this.offers.has('applicants')) this.btnApplyList.requestApplicants(room);
  }

  private get selectedTeam(): TeamView | undefined {
    // `undefined` when no team has the selected id. The places that use the title or the chief
    // have default texts for this.
    return this.teams.find(({ gid }) => gid === this.gid);
  }

  /** Shows the present state of the room. The selected team stays selected as long as it is there. */
  private showRoom(room: Room): void {
    this.room = room;
    // Needed before the selection at the end of this method, as `selectedTeam` searches this list.
    this.teams = viewTeams(room);
    const row = fubenTable.get(room.mapId);
    this.frame.title = titleOf(room);
    // The stage shows the last boss of the map's row. A missing row, boss or model causes no
    // error, as each step falls back to an empty string.
    this.stage.boss = fubenBossTable.get(row?.boss.at(-1) ?? '')?.model ?? '';
    // The terms leave out the password, which is shown separately.
    this.terms.show({ ...room, pwd: 0 }, this.isMember);
    this.attempts.dataSource = row;
    // Supporters pay nothing.
    this.attempts.visible = !this.isMember || !room.zzIds.includes(GlobalData.selfId);
    // If the selected team has left, the player's own team takes its place, or the first team in a
    // room that he hasn't joined.
    this.selectTeam(this.selectedTeam ? this.gid : ownGid(room, this.isMember));
  }

  private selectTeam(gid: string): void {
    const { room, isMember } = this;
    // Set before `selectedTeam` is read, since the getter compares with this id. The callback of
    // the stage reads the getter too, for the title in the list of partners.
    this.gid = gid;
    const { selectedTeam: team } = this;
    const offers = availableActions(room, isMember, team);
    this.offers = offers;
    this.stage.showTeam(room, gid, isMember, offers.has('partners'));
    // Recruiting takes both the right to handle applicants and a map with mercenaries. Support
    // depends on the map alone.
    this.board.show({
      teams: this.teams,
      chosen: gid,
      canRecruit: offers.has('applicants') && hasMercenaries(room.mapId),
      hasSupport: !TeamFubenManager.isTeamFuBenSyMap(room.mapId),
    });
    this.plaque.text = team?.title ?? 'Support';
    this.plaque.note = team?.chief?.name ?? 'Extra helpers';
    this.btnPartners.visible = offers.has('partners');
    this.btnPassword.visible = offers.has('password');
    // The value 1 means that joining asks for a password, the same test as in `joinOrAskPassword`.
    this.needsPassword.visible = !isMember && room.pwd === 1;
    this.btnApplyList.visible = offers.has('applicants');
    this.btnShare.visible = offers.has('share');
    // Any of the four ways to join shows the hint, and support decides its text: if 'join' and
    // 'joinSupport' are both offered, the player reads that he can also help alone.
    const canSupport = offers.has('joinSupport') || offers.has('applySupport');
    this.joinHint.visible = canSupport || offers.has('join') || offers.has('apply');
    this.joinHint.text = canSupport
      ? 'Join with your own team, or help alone in Support'
      : 'You join with your own team';
    // `Object.entries` widens the keys to `string`. The cast holds because `buttons` is declared
    // with keys of `RaidAction` only.
    for (const [offer, button] of Object.entries(this.buttons)) button.visible = offers.has(offer as RaidAction);
    // Keeps an open list open when the room is refreshed, and brings the board back if the
    // selected team can't take partners.
    this.showPartners(offers.has('partners') && this.partners.visible);
  }

  /** Shows the partners in place of the teams. Partners who join appear as figures above the list. */
  private showPartners(isOpen: boolean): void {
    // Reads the visibility before the next line overwrites it, so partners are requested only when
    // the list changes from closed to open. `selectTeam` also calls this with `true` for an open
    // list, which then sends no new request.
    if (isOpen && !this.partners.visible) this.partners.open(this.selectedTeam?.title ?? '', this.stage.members);
    this.partners.visible = isOpen;
    this.board.visible = !isOpen;
    this.txtPartners.text = isOpen ? 'Teams' : 'Partners';
  }

  private makeButton(name: string, text: string, onTap: (button: Component) => void, isPrimary = false): Button {
    return make(Button, { name, text, onTap, look: isPrimary ? 'primary' : 'secondary', grow: isPrimary ? 1.3 : 1 });
  }

  /**
   * Runs as the callback of the requests to dismiss and to leave, so the player's room isn't given
   * up locally before that.
   */
  private leaveAndClose(): void {
    this.close();
    TeamFubenManager.getInstance().rooms.leaveRoom();
  }

  /** Starts the raid. If teams were hired, a dialog shows their cost first. */
  private startRaid(button: Component): void {
    // One hired team is enough for the dialog. In that case no ready check is requested here; the
    // dialog receives the room instead.
    if (this.teams.some(({ kind }) => kind === 'hired'))
      LayerManager.showDlgById(DialogName.YongbingFubenStartDlg, this.room);
    else requests.startReadyCheck(button, this.room);
  }

  /** Once the player has joined, the dialog shows the room as his own. */
  private joinOrAskPassword(button: Component, seat?: typeof SUPPORT_SEAT): void {
    // Without `seat` the player joins with his own team. The third argument of `joinRoom` is the
    // callback that `sendApplication` uses, and a direct join has none.
    if (this.room.pwd === 1) requests.joinByPassword(this.room, seat);
    else requests.joinRoom(button, this.room, undefined, seat);
  }

  private sendApplication(button: Component, seat?: typeof SUPPORT_SEAT): void {
    const { room } = this;
    // Shows a copy of the room with the application marked as sent, so that the offered actions
    // are computed anew; withdrawing sets the status back to 0 in the same way. If the player has
    // become a member in the meantime, this older copy must not replace his own room.
    const wait = () => !this.isMember && this.showRoom({ ...room, myApplyStatus: 1 });
    requests.joinRoom(button, room, wait, seat);
  }

  /** Removes a member. Hired teams can only be dismissed as a whole. */
  private removeMember({ id, master }: TeamMember, button: Component): void {
    const { selectedTeam: team, room } = this;
    // The count is raised in the callback, so a request that is still under way doesn't change it.
    const dismiss = (gid: string) =>
      sendRequest([button, unboundSender], MsgId.C2S_1012, { strValue: gid, intValue: 1 }, () => {
        YongbingManager.getInstance().cacheRecruitNum++;
      });
    // The first match wins: in a hired team, even a member with a `master` leads to the question
    // about the whole team. `team` was read at the tap, so the answer applies to that team even if
    // another card has been selected since.
    if (team?.kind === 'hired') PopManager.showPop('Dismiss this whole hired team?', () => dismiss(team.gid));
    else if (master) sendRequest(button, MsgId.C2S_719, { str: id });
    else requests.removeMember(button, room, id);
  }

  private chooseLeader(team: TeamView, button: Component): void {
    if (this.offers.has('applicants')) this.choices.showChoices(this.room, team, button);
    else MsgManager.showText('Only leader can set follow team');
  }
}
