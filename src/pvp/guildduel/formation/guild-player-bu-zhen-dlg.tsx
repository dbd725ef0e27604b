/*
 * Lets a player spread his partners over three teams. The formation comes with the call that opens
 * the dialog, from pushed messages or from `requestFormation`; the partners come separately, when
 * the list asks through `source`. Both meet in `draw`, which looks up each placed id and tells the
 * list who is in a team. Joining and leaving just send requests, so `teams` changes when the
 * server reports it, while the chosen place moves on at once.
 */
import { EventType } from '../../../core/events/event-type';
import { type PartnerSource, partnersOf } from '../../../dungeon/partner';
import { PartnerList } from '../../../dungeon/room-dialogs/partner-list';
import { type TeamMember, toTeamMember } from '../../../dungeon/team-member';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { type Answers, MsgId } from '../../../net/message-proto';
import { queryServer } from '../../../net/query-server';
import { sendRequest, unboundSender } from '../../../net/send-request';
import { GuildBattleStage } from '../../../social/guild/duel';
import { GuildManager } from '../../../social/guild/guild-manager';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Column } from '../../../ui/kit/box';
import { DialogFrame } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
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
import { TeamLane } from './team-lane';

/**
 * What the dialog is opened with. `phase` is kept for later formations too, which come without
 * one.
 */
interface OwnFormation {
  msg: Answers[1103];
  /** Phase of the guild duel. */
  phase?: number;
}

/**
 * Each slot names its own team and place, so the order in the message doesn't matter.
 */
const teamsFrom = ({ guildPlayerArrayList }: Answers[1103]): Teams =>
  teamsFromSlots(
    guildPlayerArrayList.flatMap(({ teamId: team, guildPlayerArrayInfo }) =>
      guildPlayerArrayInfo.map(({ teamIndex: place, playerId: id }) => ({ team, place, id })),
    ),
  );

/** Dialog in which the player fills his three teams for the guild duel with his partners. */
export class GuildPlayerBuZhenDlg extends BaseDialog<OwnFormation> {
  private phase?: number;
  private teams: Teams = [];
  /** Place for the next partner who joins. */
  private chosenPlace?: Place;
  /**
   * Filled by the answer to C2S_1118. Until then, `findMember` knows just those whom the guild
   * manager knows.
   */
  private readonly partners = new Map<string, TeamMember>();
  /**
   * Chosen skill set by partner id; an id that is absent counts as 0.
   */
  private readonly skillSets = new Map<string, number>();
  /**
   * The lanes show the teams as 1 to 3, while their names, requests and `teams` count from 0.
   */
  private readonly lanes = [0, 1, 2].map((team) =>
    make(TeamLane, {
      name: `team${team}`,
      team: team + 1,
      onPlace: (place, button) => this.handlePlaceTap({ team, place }, button),
    }),
  );
  private readonly list = make(PartnerList, {});

  view = () => (
    <DialogFrame title="Formation" pageStyle={{ gap: 16 }} onClose={this.onClickCloseBtn}>
      <Label
        look="caption"
        color={textColor.vellum.muted}
        align="center"
        text="Your teams for the guild duel, one for each round"
      />
      <Column gap={12}>{this.lanes}</Column>
      {this.list}
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.on.handleMessage(MsgId.S2C_1103, (formation) => this.applyFormation(formation));
    this.on.addEvent(MsgId.S2C_279, () => this.draw());
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.requestFormation());
  }

  override refresh(formation?: OwnFormation): void {
    if (!formation) return;
    // Set before `applyFormation`, which decides by the phase whether to inform the guild manager.
    this.phase = formation.phase;
    this.applyFormation(formation.msg);
    this.chosenPlace = firstFreePlace(this.teams);
    // `applyFormation` has drawn with the previous choice, so the new one needs another draw.
    this.draw();
    // Comes last, as `teamState` is derived from the teams and the chosen place.
    this.list.show(this.source, this.teamState);
  }

  private applyFormation(formation: Answers[1103]): void {
    this.teams = teamsFrom(formation);
    this.draw();
    if (this.phase === GuildBattleStage.sign) GuildManager.getInstance().isCheckPlayBuZhenRed(formation);
  }

  private draw(): void {
    const { chosenPlace: chosen } = this;
    for (const [team, lane] of this.lanes.entries()) {
      // A team without an entry is drawn with no seats, so this also works before a formation has
      // arrived.
      const seats = (this.teams[team] ?? []).map((id) => ({ id, who: this.findMember(id) }));
      lane.show(seats, chosen?.team === team ? chosen.place : -1);
    }
    this.list.updateTeam(this.teamState);
  }

  private findMember(id: string): TeamMember | undefined {
    // The guild's data takes precedence; the partner list fills in for those who aren't known
    // there. An id may stay without a member until the partners arrive.
    const known = GuildManager.getPlayerInfo(id);
    return (known && toTeamMember(known)) ?? this.partners.get(id);
  }

  private get teamState() {
    const { teams, chosenPlace: chosen } = this;
    // `isFull` speaks of the chosen place, not of all teams: it is also true if that place is
    // taken while others are free. Empty places have an empty id and are left out of `ids`.
    return { ids: teams.flat().filter((id) => id), isFull: !chosen || !isFree(teams, chosen) };
  }

  private choosePlace(place?: Place): void {
    this.chosenPlace = place;
    this.draw();
  }

  private handlePlaceTap(place: Place, button: Component): void {
    // The id is that of the fighter to remove; an empty place is merely chosen.
    const id = this.teams[place.team]?.[place.place];
    this.choosePlace(place);
    if (id) sendRequest(button, MsgId.C2S_1104, leaveRequest(id, place), () => this.requestFormation());
  }

  /**
   * Requests the formation, as some servers don't send changes by themselves. `next` was chosen for the next partner:
   * if it is taken, another place is chosen.
   */
  private requestFormation(next?: Place): void {
    const goOn = () => {
      // The comparison is by object, so a place tapped after "Join" wins, even one with the same
      // numbers.
      if (next && this.chosenPlace === next && !isFree(this.teams, next)) this.choosePlace(nextPlace(this.teams, next));
    };
    // Covers servers that push the formation before they answer; the call after the query covers
    // those that don't push it.
    goOn();
    queryServer(this, MsgId.C2S_1103, {}, (formation) => {
      this.applyFormation(formation);
      goOn();
    });
  }

  private readonly source: PartnerSource = {
    ask: (hear) =>
      sendRequest(
        unboundSender,
        MsgId.C2S_1118,
        {},
        (offer) => {
          const partners = partnersOf(offer);
          // Skill sets are matched by index, so `partnersOf` has to keep the order of
          // `chosenPrograms`.
          for (const [i, partner] of partners.entries()) {
            this.partners.set(partner.id, partner);
            this.skillSets.set(partner.id, offer.chosenPrograms[i] ?? 0);
          }
          // Partners outside the teams come first: with Ash placed, the order Ash, Bay, Cob
          // becomes Bay, Cob, Ash.
          const { ids } = this.teamState;
          // Sorted only once: rows don't move when partners join or leave a team.
          hear(partners.toSorted((a, b) => Number(ids.includes(a.id)) - Number(ids.includes(b.id))));
          // The lanes may have been drawn before the partners were known. The answer can also come
          // too late, when the dialog is no longer valid.
          if (this.isValid) this.draw();
        },
        () => hear([]),
      ),
    // Chooses the next place before the server answers. That place may turn out to be taken.
    add: (button, { id }) => {
      // Relies on the list to offer joining only while `isFull` is false, which implies that a
      // place is chosen.
      const place = this.chosenPlace!;
      const next = nextPlace(this.teams, place);
      sendRequest(button, MsgId.C2S_1104, joinRequest(id, place), () => this.requestFormation(next));
      this.choosePlace(next);
    },
    // The new set is stored after the server has accepted it and before `done`, so that
    // `skillSetOf` already returns it there.
    changeSkillSet: (button, { id }, set, _isIn, done) =>
      sendRequest(button, MsgId.C2S_1119, { intValue: set, strValue: id }, () => {
        this.skillSets.set(id, set);
        done();
      }),
    skillSetOf: ({ id }) => this.skillSets.get(id) ?? 0,
  };
}
