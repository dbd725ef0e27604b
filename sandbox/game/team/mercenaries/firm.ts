import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { TEAM_SIZE } from '../../../../src/team/mercenaries/rules.ts';
import { cards } from '../../../tables/collections.ts';
import type { Role } from '../../characters/role.ts';
import { copyCharacter } from '../../dungeon/companions/likeness.ts';
import { originalOf } from '../../dungeon/companions/partners.ts';
import type { Fellow } from '../../dungeon/party.ts';
import { activateCards } from '../../growth/collections.ts';
import { findCharacter } from '../../social/people.ts';

/** A partner who is registered as a mercenary, and the skill set with which he fights. */
export interface RegisteredPartner {
  id: string;
  skillSet: number;
}

/** Strength of a simulated company's members, which doesn't depend on its owner. */
export interface CompanyStrength {
  lv: number;
  /** Share of all cards that the members have collected. */
  cards: number;
}

/** Separates a partner's id from that of his company, because he may be in the same room for somebody else too. */
const ID_SEPARATOR = '@';

export const teamPowerOf = (team: readonly Fellow[]): number =>
  team.reduce((sum, { role }) => sum + role.netData.getNumber(NET_ATT.net_zhanli), 0);

/** A mercenary company. Its owner registers teams of his partners, whom other players can hire for raids. */
export class MercenaryCompany {
  /** Registered teams by the map of the raid, the latest one at the end. */
  private readonly registered = new Map<string, readonly RegisteredPartner[]>();
  private readonly knownMembers = new Map<string, Fellow>();

  constructor(
    readonly id: string,
    readonly name: string,
    readonly owner: Role,
    private readonly career?: CompanyStrength,
  ) {}

  /** Whether the company belongs to a player. */
  get isOwnedByPlayer(): boolean {
    return !this.career;
  }

  /** Whether the company's members were created already. */
  get isCreated(): boolean {
    return this.knownMembers.size > 0;
  }

  get raids(): string[] {
    return [...this.registered.keys()];
  }

  /** The team that was registered last. */
  get latest(): readonly RegisteredPartner[] {
    return [...this.registered.values()].at(-1) ?? [];
  }

  /** Whether all members of a team are registered for a raid. */
  isRegistered(team: readonly RegisteredPartner[], mapId: string): boolean {
    const there = new Set(this.registered.get(mapId)?.map(({ id }) => id));
    return team.every(({ id }) => there.has(id));
  }

  register(mapId: string, team: readonly RegisteredPartner[]): void {
    this.registered.delete(mapId);
    this.registered.set(mapId, team);
  }

  /** The registered team, for lists. Members whose original character is gone are left out. */
  teamFor(mapId: string): Fellow[] {
    return (this.registered.get(mapId) ?? []).flatMap((recruit) => this.memberFor(recruit) ?? []);
  }

  isReadyFor(mapId: string): boolean {
    return this.teamFor(mapId).length === TEAM_SIZE;
  }

  /** New copies of the members for a room, because the same company can be in several raids at once. */
  makeTeam(mapId: string): Fellow[] {
    return (this.registered.get(mapId) ?? []).flatMap(
      (recruit) => this.makeMember(recruit, this.hiredIdOf(recruit.id)) ?? [],
    );
  }

  /** Id of a member for those who hire him. */
  hiredIdOf(partnerId: string): string {
    return partnerId + ID_SEPARATOR + this.id;
  }

  find(id: string): Role | undefined {
    return [...this.knownMembers.values()].find(({ role }) => this.hiredIdOf(role.id) === id)?.role;
  }

  /** A member at the company's present level. */
  memberFor(recruit: RegisteredPartner): Fellow | undefined {
    const key = `${recruit.id} ${recruit.skillSet} ${this.lv}`;
    const fellow = this.knownMembers.get(key) ?? this.makeMember(recruit);
    if (fellow) this.knownMembers.set(key, fellow);
    return fellow;
  }

  private get lv(): number {
    return this.career?.lv ?? this.owner.record.lv;
  }

  private makeMember({ id, skillSet }: RegisteredPartner, as = id): Fellow | undefined {
    const { owner: master, career } = this;
    const original = findCharacter(originalOf(id));
    if (!original) return undefined;
    const role = copyCharacter(original, as, this.lv, skillSet);
    if (career) activateCards(role, cards.slice(0, cards.length * career.cards), career.lv / 12);
    return { role, skillSet, master };
  }
}
