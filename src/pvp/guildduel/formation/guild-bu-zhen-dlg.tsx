import { EventType } from '../../../core/events/event-type';
import { memberOf, type TeamMember } from '../../../dungeon/team-member';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { ask } from '../../../net/ask';
import { look } from '../../../net/look';
import { type Answers, MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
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
import { comes, firstFree, goes, isFree, nextPlace, type Place, type Teams, teamsOf } from './places';
import { type Signed, SignedRow } from './signed-row';
import { TeamLane } from './team-lane';

const idsOf = ({ guildLeaderArrayList }: Answers[1105]): Teams =>
  teamsOf(
    guildLeaderArrayList.flatMap(({ guildLeaderArrayInfo }, team) =>
      guildLeaderArrayInfo.map(({ playerId: id }, place) => ({ team, place, id })),
    ),
  );

/** Who of the guild takes which part in the duel. */
export class GuildBuZhenDlg extends BaseDialog<Answers[1105]> {
  private teams: Teams = [];
  /** The place for whoever joins next. */
  private chosen?: Place;
  private members: readonly TeamMember[] = [];
  /** In the order in which they are listed. */
  private order: readonly string[] = [];
  private readonly lanes = [0, 1, 2].map((team) =>
    make(TeamLane, { name: `team${team}`, onPlace: (place, button) => this.touch({ team, place }, button) }),
  );
  private readonly lbSignCount = make(Label, { name: 'lbSignCount', look: 'caption', color: textColor.vellum.muted });
  private readonly list = new List<SignedRow, Signed>({
    name: 'playerList',
    gap: 10,
    makeRow: () =>
      make(SignedRow, {
        onJoin: ({ id }, button) => this.join(id, button),
        onInfo: ({ id: str }, button) =>
          ask(button, MsgId.C2S_1103, { str }, (teams) =>
            LayerManager.showDlgById(DialogName.GuildZhenXingInfoDlg, teams),
          ),
      }),
  });
  private readonly nobody = make(Column, {
    grow: 1,
    visible: false,
    children: <EmptyState icon="noFriends" text="Signed: 0" />,
  });

  view = () => (
    <DialogFrame title="Guild Formation" pageStyle={{ gap: 12 }} onClose={this.onClickCloseBtn}>
      <Column gap={10}>{this.lanes}</Column>
      {[this.list, this.nobody]}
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
          onTap={(button) => ask(button, MsgId.C2S_1107, {}, () => this.askAnew())}
        />
      </Foot>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    for (const [i, duty] of duelJobTable.all().entries()) if (this.lanes[i]) this.lanes[i].duty = duty;
    // Another officer may be at it, too.
    this.on.hear(MsgId.S2C_1105, (formation) => this.take(formation));
    // Somebody else has signed up.
    this.on.hear(MsgId.S2C_1101, ({ guildJoinCount }) => {
      if (guildJoinCount !== this.members.length) NetClient.sendMsg(MsgId.C2S_1105);
    });
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.askAnew());
  }

  override refresh(formation?: Answers[1105]): void {
    if (!formation) return;
    this.teams = idsOf(formation);
    const placed = this.teams.flat();
    this.order = formation.players
      .flatMap(({ playerMsg }) => playerMsg?.id ?? [])
      .toSorted((a, b) => Number(placed.includes(a)) - Number(placed.includes(b)));
    this.chosen = firstFree(this.teams);
    this.take(formation);
  }

  private take(formation: Answers[1105]): void {
    this.teams = idsOf(formation);
    this.members = formation.players.flatMap((player) => memberOf(player) ?? []);
    this.draw();
  }

  private draw(): void {
    const { chosen, members, teams, order } = this;
    const find = (id: string) => members.find((member) => member.id === id);
    for (const [team, lane] of this.lanes.entries()) {
      const seats = teams[team]!.map((id) => ({ id, who: find(id) }));
      lane.show(seats, chosen?.team === team ? chosen.place : -1);
    }
    const placed = new Set(teams.flat());
    // Who has signed up meanwhile comes last.
    const placeOf = ({ id }: TeamMember) => (order.includes(id) ? order.indexOf(id) : order.length);
    this.list.setData(
      members.toSorted((a, b) => placeOf(a) - placeOf(b)).map((member) => ({ ...member, isIn: placed.has(member.id) })),
    );
    this.list.visible = members.length > 0;
    this.nobody.visible = !members.length;
    this.lbSignCount.text = `Signed: ${members.length}`;
  }

  private choose(place: Place): void {
    this.chosen = place;
    this.draw();
  }

  private touch(place: Place, button: Component): void {
    const id = this.teams[place.team]?.[place.place];
    this.choose(place);
    if (id) ask(button, MsgId.C2S_1106, goes(id, place), () => this.askAnew());
  }

  /** Some servers tell by themselves what has changed, others don't. `next` was to come next, and may be taken by now. */
  private askAnew(next?: Place): void {
    const goOn = () => {
      if (next && this.chosen === next && !isFree(this.teams, next)) this.choose(nextPlace(this.teams, next));
    };
    goOn();
    look(this, MsgId.C2S_1105, {}, (formation) => {
      this.take(formation);
      goOn();
    });
  }

  /** Whoever joins before the answer comes stands beside him. That place may turn out to be taken. */
  private join(id: string, button: Button): void {
    const { chosen, teams } = this;
    if (!chosen || !isFree(teams, chosen)) {
      MsgManager.showText('The team is full');
      return;
    }
    const next = nextPlace(teams, chosen);
    ask(button, MsgId.C2S_1106, comes(id, chosen), () => this.askAnew(next));
    this.choose(next);
  }
}
