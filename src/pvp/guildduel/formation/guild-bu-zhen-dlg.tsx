/*
 * Lets officers fill three teams from the list of signed-up members. `refresh` sets up the state
 * when the dialog gets its data, and later formations come in through `applyFormation`, which
 * replaces teams and members but keeps the chosen place and the order of the list. Taps on places
 * and on "Join" send requests and don't edit `teams`: a change shows up once the server reports
 * it. The chosen place is the exception, as it moves on at once, and `requestFormation` corrects
 * it if it turns out to be taken.
 */
import { EventType } from '../../../core/events/event-type';
import { type TeamMember, toTeamMember } from '../../../dungeon/team-member';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { type Answers, MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import { queryServer } from '../../../net/query-server';
import { sendRequest } from '../../../net/send-request';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { DialogFrame, Foot } from '../../../ui/kit/frame';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { EmptyState } from '../../../ui/kit/panel';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { List } from '../../../ui/widgets/list';
import { duelJobTable } from '../tables';
import {
  firstFreePlace,
  isFree,
  joinRequest,
  leaveRequest,
  nextPlace,
  type Place,
  type Teams,
  teamsFromSlots,
} from './places';
import { type SignedMember, SignedRow } from './signed-row';
import { TeamLane } from './team-lane';

/**
 * Team and place are the positions in the two nested arrays, as these slots carry no numbers of
 * their own.
 */
const teamsFrom = ({ guildLeaderArrayList }: Answers[1105]): Teams =>
  teamsFromSlots(
    guildLeaderArrayList.flatMap(({ guildLeaderArrayInfo }, team) =>
      guildLeaderArrayInfo.map(({ playerId: id }, place) => ({ team, place, id })),
    ),
  );

/** Dialog in which officers place the signed-up members in the guild's three duel teams. */
export class GuildBuZhenDlg extends BaseDialog<Answers[1105]> {
  /**
   * Ids of the members by team and place: `teams[1][0]` is the first place of the second team.
   * Replaced as a whole with each formation.
   */
  private teams: Teams = [];
  /** Place for the next member who joins. */
  private chosenPlace?: Place;
  private members: readonly TeamMember[] = [];
  /** Ids of the members in the order of the list. */
  private memberOrder: readonly string[] = [];
  /**
   * A lane's index is its team's index in `teams`, and the lane reports just the place, so the
   * team is added here.
   */
  private readonly lanes = [0, 1, 2].map((team) =>
    make(TeamLane, { name: `team${team}`, onPlace: (place, button) => this.handlePlaceTap({ team, place }, button) }),
  );
  private readonly lbSignCount = make(Label, { name: 'lbSignCount', look: 'caption', color: textColor.vellum.muted });
  private readonly list = new List<SignedRow, SignedMember>({
    name: 'playerList',
    gap: 10,
    makeRow: () =>
      make(SignedRow, {
        onJoin: ({ id }, button) => this.addMember(id, button),
        onInfo: ({ id: str }, button) =>
          sendRequest(button, MsgId.C2S_1103, { str }, (teams) =>
            LayerManager.showDlgById(DialogName.GuildZhenXingInfoDlg, teams),
          ),
      }),
  });
  private readonly emptyState = make(Column, {
    grow: 1,
    visible: false,
    children: <EmptyState icon="noFriends" text="Signed: 0" />,
  });

  view = () => (
    <DialogFrame
      title="Guild Formation"
      pageStyle={{ gap: 12 }}
      onClose={this.onClickCloseBtn}
      onRules={() => this.onRuleBtnEvent('guild_pk')}
    >
      <Column gap={10}>{this.lanes}</Column>
      {[this.list, this.emptyState]}
      <Foot>
        <Row gap={8} style={{ width: 210 }}>
          <Icon icon="friends" size={36} />
          {this.lbSignCount}
        </Row>
        <Button
          name="button_Allocation"
          text="Auto-Assign"
          look="primary"
          grow={1}
          onTap={(button) => sendRequest(button, MsgId.C2S_1107, {}, () => this.requestFormation())}
        />
      </Foot>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    // Duties beyond the third are skipped, as there is no lane for them.
    for (const [i, duty] of duelJobTable.all().entries()) if (this.lanes[i]) this.lanes[i].duelJob = duty;
    // Another officer may change the formation at the same time.
    this.on.handleMessage(MsgId.S2C_1105, (formation) => this.applyFormation(formation));
    // Requests the formation again when another member has signed up.
    this.on.handleMessage(MsgId.S2C_1101, ({ guildJoinCount }) => {
      // An equal count means that nobody new has signed up. The request has no callback: its
      // answer comes in through the S2C_1105 handler above.
      if (guildJoinCount !== this.members.length) NetClient.sendMsg(MsgId.C2S_1105);
    });
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.requestFormation());
  }

  override refresh(formation?: Answers[1105]): void {
    if (!formation) return;
    this.teams = teamsFrom(formation);
    const placed = this.teams.flat();
    // Members without a place come first: if A is placed and B and C are not, the order is B, C,
    // A. The sort is stable, so each group keeps the server's order. It is fixed here so that rows
    // don't jump when somebody is placed or removed.
    this.memberOrder = formation.players
      .flatMap(({ playerMsg }) => playerMsg?.id ?? [])
      .toSorted((a, b) => Number(placed.includes(a)) - Number(placed.includes(b)));
    // Has to be set before `applyFormation`, which draws the lanes with the chosen place marked.
    this.chosenPlace = firstFreePlace(this.teams);
    this.applyFormation(formation);
  }

  /**
   * Leaves `chosenPlace` alone even if somebody else has taken it; `addMember` checks that before
   * it sends anything.
   */
  private applyFormation(formation: Answers[1105]): void {
    this.teams = teamsFrom(formation);
    this.members = formation.players.flatMap((player) => toTeamMember(player) ?? []);
    this.draw();
  }

  private draw(): void {
    const { chosenPlace: chosen, members, teams, memberOrder: order } = this;
    const find = (id: string) => members.find((member) => member.id === id);
    for (const [team, lane] of this.lanes.entries()) {
      // Needs an entry in `teams` for each lane, so a formation must have been read before the
      // first draw.
      const seats = teams[team]!.map((id) => ({ id, who: find(id) }));
      // -1 matches no place, so lanes of the other teams show none as chosen.
      lane.show(seats, chosen?.team === team ? chosen.place : -1);
    }
    const placed = new Set(teams.flat());
    // Members who sign up while the dialog is open come last.
    const placeOf = ({ id }: TeamMember) => (order.includes(id) ? order.indexOf(id) : order.length);
    // With four known ids, they sort as 0 to 3 and a newcomer as 4. Several newcomers share that
    // number and stay in the server's order.
    this.list.setData(
      members.toSorted((a, b) => placeOf(a) - placeOf(b)).map((member) => ({ ...member, isIn: placed.has(member.id) })),
    );
    this.list.visible = members.length > 0;
    this.emptyState.visible = !members.length;
    this.lbSignCount.text = `Signed: ${members.length}`;
  }

  private choosePlace(place: Place): void {
    this.chosenPlace = place;
    this.draw();
  }

  /**
   * A tap chooses the place in either case. If a member is there, he is removed as well, which
   * leaves the place ready for the next one.
   */
  private handlePlaceTap(place: Place, button: Component): void {
    const id = this.teams[place.team]?.[place.place];
    this.choosePlace(place);
    if (id) sendRequest(button, MsgId.C2S_1106, leaveRequest(id, place), () => this.requestFormation());
  }

  /**
   * Requests the formation, as some servers don't send changes by themselves. `next` was chosen for the next member: if
   * it is taken, another place is chosen.
   */
  private requestFormation(next?: Place): void {
    const goOn = () => {
      // Compares the objects, not their numbers: a tap creates a new `Place`, so a choice made by
      // the player in the meantime is never overridden. Callers without `next`, such as a removal
      // or "Auto-Assign", keep the chosen place as it is.
      if (next && this.chosenPlace === next && !isFree(this.teams, next)) this.choosePlace(nextPlace(this.teams, next));
    };
    // The server may have pushed the new formation before it answered, in which case `teams`
    // already shows that the place is taken.
    goOn();
    // The second check must follow `applyFormation`, as `isFree` looks at `teams`.
    queryServer(this, MsgId.C2S_1105, {}, (formation) => {
      this.applyFormation(formation);
      goOn();
    });
  }

  /** Adds a member, and chooses the next place before the server answers. That place may turn out to be taken. */
  private addMember(id: string, button: Button): void {
    const { chosenPlace: chosen, teams } = this;
    // `teams` may have changed since the place was chosen, for example through another officer, so
    // it is checked again at the tap.
    if (!chosen || !isFree(teams, chosen)) {
      MsgManager.showText('The team is full');
      return;
    }
    // Worked out from the teams without the new member, as the server hasn't confirmed him yet.
    const next = nextPlace(teams, chosen);
    sendRequest(button, MsgId.C2S_1106, joinRequest(id, chosen), () => this.requestFormation(next));
    // Done without waiting, so that a quick second tap on another member aims at the next place
    // and not at the same one.
    this.choosePlace(next);
  }
}
