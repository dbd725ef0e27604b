import { EventType } from '../../../core/events/event-type';
import { type PartnerSource, partnersOf } from '../../../dungeon/partner';
import { PartnerList } from '../../../dungeon/room-dialogs/partner-list';
import { memberOf, type TeamMember } from '../../../dungeon/team-member';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { anybody, ask } from '../../../net/ask';
import { look } from '../../../net/look';
import { type Answers, MsgId } from '../../../net/message-proto';
import { GuildBattleStage } from '../../../social/guild/duel';
import { GuildManager } from '../../../social/guild/guild-manager';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Column } from '../../../ui/kit/box';
import { DialogFrame } from '../../../ui/kit/frame';
import { comes, firstFree, goes, isFree, nextPlace, type Place, type Teams, teamsOf } from './places';
import { TeamLane } from './team-lane';

interface OwnFormation {
  msg: Answers[1103];
  /** Where the duel stands. */
  phase?: number;
}

const idsOf = ({ guildPlayerArrayList }: Answers[1103]): Teams =>
  teamsOf(
    guildPlayerArrayList.flatMap(({ teamId: team, guildPlayerArrayInfo }) =>
      guildPlayerArrayInfo.map(({ teamIndex: place, playerId: id }) => ({ team, place, id })),
    ),
  );

/** The player's three teams in the ring, and below them those who can be sent there. */
export class GuildPlayerBuZhenDlg extends BaseDialog<OwnFormation> {
  private phase?: number;
  private teams: Teams = [];
  /** The place for whoever joins next. */
  private chosen?: Place;
  private readonly partners = new Map<string, TeamMember>();
  private readonly sets = new Map<string, number>();
  private readonly lanes = [0, 1, 2].map((team) =>
    make(TeamLane, {
      name: `team${team}`,
      team: team + 1,
      onPlace: (place, button) => this.touch({ team, place }, button),
    }),
  );
  private readonly list = make(PartnerList, {});

  view = () => (
    <DialogFrame title="Formation" pageStyle={{ gap: 16 }} onClose={this.onClickCloseBtn}>
      <Column gap={12}>{this.lanes}</Column>
      {this.list}
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.on.hear(MsgId.S2C_1103, (formation) => this.take(formation));
    this.on.addEvent(MsgId.S2C_279, () => this.draw());
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.askAnew());
  }

  override refresh(formation?: OwnFormation): void {
    if (!formation) return;
    this.phase = formation.phase;
    this.take(formation.msg);
    this.chosen = firstFree(this.teams);
    this.draw();
    this.list.show(this.source, this.party);
  }

  private take(formation: Answers[1103]): void {
    this.teams = idsOf(formation);
    this.draw();
    if (this.phase === GuildBattleStage.sign) GuildManager.getInstance().isCheckPlayBuZhenRed(formation);
  }

  private draw(): void {
    const { chosen } = this;
    for (const [team, lane] of this.lanes.entries()) {
      const seats = (this.teams[team] ?? []).map((id) => ({ id, who: this.find(id) }));
      lane.show(seats, chosen?.team === team ? chosen.place : -1);
    }
    this.list.follow(this.party);
  }

  private find(id: string): TeamMember | undefined {
    const known = GuildManager.getPlayerInfo(id);
    return (known && memberOf(known)) ?? this.partners.get(id);
  }

  private get party() {
    const { teams, chosen } = this;
    return { ids: teams.flat().filter((id) => id), isFull: !chosen || !isFree(teams, chosen) };
  }

  private choose(place?: Place): void {
    this.chosen = place;
    this.draw();
  }

  private touch(place: Place, button: Component): void {
    const id = this.teams[place.team]?.[place.place];
    this.choose(place);
    if (id) ask(button, MsgId.C2S_1104, goes(id, place), () => this.askAnew());
  }

  /** Some servers tell by themselves what has changed, others don't. `next` was to come next, and may be taken by now. */
  private askAnew(next?: Place): void {
    const goOn = () => {
      if (next && this.chosen === next && !isFree(this.teams, next)) this.choose(nextPlace(this.teams, next));
    };
    goOn();
    look(this, MsgId.C2S_1103, {}, (formation) => {
      this.take(formation);
      goOn();
    });
  }

  private readonly source: PartnerSource = {
    ask: (hear) =>
      ask(
        anybody,
        MsgId.C2S_1118,
        {},
        (offer) => {
          const partners = partnersOf(offer);
          for (const [i, partner] of partners.entries()) {
            this.partners.set(partner.id, partner);
            this.sets.set(partner.id, offer.chosenPrograms[i] ?? 0);
          }
          const { ids } = this.party;
          // From now on they stay where they are, whoever comes and goes.
          hear(partners.toSorted((a, b) => Number(ids.includes(a.id)) - Number(ids.includes(b.id))));
          if (this.isValid) this.draw();
        },
        () => hear([]),
      ),
    // Whoever joins before the answer comes stands beside him. That place may turn out to be taken.
    add: (button, { id }) => {
      const place = this.chosen!;
      const next = nextPlace(this.teams, place);
      ask(button, MsgId.C2S_1104, comes(id, place), () => this.askAnew(next));
      this.choose(next);
    },
    change: (button, { id }, set, _isIn, done) =>
      ask(button, MsgId.C2S_1119, { intValue: set, strValue: id }, () => {
        this.sets.set(id, set);
        done();
      }),
    setOf: ({ id }) => this.sets.get(id) ?? 0,
  };
}
