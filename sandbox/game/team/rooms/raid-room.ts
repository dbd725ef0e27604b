/*
 * Models the lobby of a raid, whose members form teams that fill up separately. The teams are not
 * stored: they are derived from the member list on each access, by a group id that comes from a
 * member's seat, hired team or master. Places, messages and the party for the dungeon all build on
 * this grouping. Hired teams additionally go through `hireHandlers`, which are called to check,
 * pay and release them.
 */
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import type { Body, PartialBody } from '../../../../src/net/bodies.ts';
import { allDungeons } from '../../../tables/dungeons/all-dungeons.ts';
import type { Role } from '../../characters/role.ts';
import { talentPages } from '../../combat/talent-pages.ts';
import type { Party, Team } from '../../dungeon/party.ts';
import { checkPlace } from '../../dungeon/rooms/check-place.ts';
import { describeMember } from '../../dungeon/rooms/describe.ts';
import { type Member, PARTY_SIZE, Room, type Seat } from '../../dungeon/rooms/room.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { type HiredTeam, hireHandlers } from '../hired-teams.ts';

const HERE = addReason(11430, 'You have already hired this team.');

/** Id (`gid`) of the group of supporters. */
export const SUPPORT = 'support';

/**
 * The order of the cases matters: a hired member may also have a master, but belongs to the hired
 * team's group. A player without a master forms a group under his own id, which his partners
 * share.
 */
const groupIdOf = ({ role, master, hired, isSupport }: Member): string =>
  isSupport ? SUPPORT : (hired?.teamId ?? (master ?? role).id);

/** Lobby of a raid, with up to five teams and up to five single supporters. */
export class RaidRoom extends Room {
  /**
   * Id (`gid`) of the team that a hired team follows, by the hired team's id. Only contains teams for which the leader
   * has chosen this.
   */
  private readonly followedTeams = new Map<string, string>();

  /** Teams in the order in which they have joined, the supporters last. */
  get teams(): Team[] {
    const gids = [...new Set(this.members.map(groupIdOf))];
    const isLast = (gid: string) => Number(gid === SUPPORT);
    // The sort is stable, so only the supporters move: [support, a, b] becomes [a, b, support].
    return gids.sort((a, b) => isLast(a) - isLast(b)).map((gid) => this.teamOf(gid));
  }

  private teamOf(gid: string): Team {
    const members = this.membersOf(gid).map(({ role }) => role);
    if (this.findHired(gid)) return { gid, kind: 'hired', follows: this.followedTeamOf(gid), members };
    return { gid, kind: gid === SUPPORT ? 'support' : 'own', members };
  }

  membersOf(gid: string): Member[] {
    return this.members.filter((member) => groupIdOf(member) === gid);
  }

  // Free places in the lobby

  override get size(): number {
    // Counts teams, not people: a leader with four partners and one supporter give 1.
    return this.teams.filter(({ kind }) => kind !== 'support').length;
  }

  override get isFull(): boolean {
    return !this.hasPlaceFor({}) && !this.hasPlaceFor({ isSupport: true });
  }

  override hasPlaceFor({ master, isSupport }: Seat): boolean {
    // `PARTY_SIZE` serves as three separate limits: members of one team, single supporters, and
    // teams.
    if (master) return this.membersOf(master.id).length < PARTY_SIZE;
    if (isSupport) return this.hasSupport && this.membersOf(SUPPORT).length < PARTY_SIZE;
    return this.size < PARTY_SIZE;
  }

  /** Next free place for a simulated player. Teams and supporters alternate. */
  override get missing(): Seat | undefined {
    const waiting = [...this.applicants.values()];
    const single = waiting.filter(({ isSupport }) => isSupport).length;
    // Applicants count as if they were in already, so places that they may take aren't offered
    // again.
    const teams = this.size + waiting.length - single;
    const supporters = this.membersOf(SUPPORT).length + single;
    // Starting from one team and no supporters, the seats go to a team (2 and 0), a supporter (2
    // and 1), a team (3 and 1), and so on. At five teams only supporters are left, and at five of
    // each nothing is missing.
    if (teams < PARTY_SIZE && (teams <= supporters + 1 || !this.hasSupport)) return {};
    return this.hasSupport && supporters < PARTY_SIZE ? { isSupport: true } : undefined;
  }

  /** Whether the raid can have supporters. Raids of the abyss can't. */
  private get hasSupport(): boolean {
    return !allDungeons.get(this.terms.mapId)?.raid?.isAbyss;
  }

  // Hired teams

  get hiredTeams(): HiredTeam[] {
    // Compares by identity, so the members of a hired team must share one `HiredTeam` object.
    return [...new Set(this.members.flatMap(({ hired }) => hired ?? []))];
  }

  private findHired(gid: string): HiredTeam | undefined {
    return this.hiredTeams.find(({ teamId }) => teamId === gid);
  }

  hireTeam(company: HiredTeam): void {
    // An empty seat asks for the place of a whole new team, so one check covers all members added
    // below.
    checkPlace(this, {});
    if (this.findHired(company.teamId)) refuse(HERE);
    for (const fellow of company.members) this.add({ ...fellow, isPlayer: false, hired: company });
  }

  dismissTeam(gid: string): void {
    const company = this.findHired(gid);
    if (!company) return;
    this.lastChoice = Date.now();
    // Removes the whole team at once, and only then releases it. An unknown id has returned before
    // this.
    this.keepMembers(({ hired }) => hired !== company);
    hireHandlers.release(this.leader, company);
  }

  setFollowed(gid: string, other: string): void {
    this.followedTeams.set(gid, other);
    this.spreadNews();
  }

  private followedTeamOf(gid: string): string {
    const chosen = this.followedTeams.get(gid) ?? '';
    // The chosen team may have left, and then the leader's team is followed. The choice stays
    // stored, so it counts again if that team returns.
    return this.membersOf(chosen).length ? chosen : this.leader.id;
  }

  // Leaving and starting

  override leave(role: Role): void {
    const hired = this.members.find((member) => member.role === role)?.hired;
    // One hired member can't leave alone: the whole hired team goes.
    if (hired) this.dismissTeam(hired.teamId);
    else super.leave(role);
  }

  override close(): void {
    super.close();
    // Reads the member list after `super.close()`, so closing must leave the hired members in it,
    // or nobody would be released.
    for (const company of this.hiredTeams) hireHandlers.release(this.leader, company);
  }

  override checkComing(role: Role): void {
    super.checkComing(role);
    if (role === this.leader) hireHandlers.check(role, this.terms.mapId, this.hiredTeams);
  }

  protected override enterDungeon(party: Party): void {
    // Taken before the dungeon is entered, so later changes to the lobby don't affect who is paid
    // for.
    const { leader, hiredTeams: companies, teams } = this;
    hireHandlers.check(leader, party.mapId, companies);
    super.enterDungeon({ ...party, teams });
    // Payment comes last: if the check or the entering throws, nothing is paid.
    hireHandlers.pay(leader, party.mapId, companies);
  }

  // Messages to the members

  override describeMembers() {
    return {
      playersNum: this.size,
      ginfoList: this.teams.map((team) => this.describeTeam(team)),
      zzIds: this.membersOf(SUPPORT).map(({ role }) => role.id),
    };
  }

  private describeTeam({ gid, kind, follows = '', members }: Team): PartialBody<Body<'GroupInfo'>> {
    // A hired team shows its owner, who need not be a member. For other teams the first member
    // stands in, which is the player who leads it.
    const { owner = members[0]!, price = 0 } = this.findHired(gid) ?? {};
    return {
      gid,
      isrobot: Number(kind === 'hired'),
      iszhuzhan: Number(kind === 'support'),
      followGid: follows,
      price,
      zhanli: members.reduce((sum, { netData }) => sum + netData.getNumber(NET_ATT.net_zhanli), 0),
      vocations: members.map((role) => `${role.vocation},${talentPages.inUse(role)}`),
      ...(kind !== 'support' && { owner: describeMember({ role: owner }).playerMsg }),
    };
  }
}
