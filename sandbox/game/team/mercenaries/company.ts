import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { TEAM_SIZE } from '../../../../src/team/mercenaries/rules.ts';
import { cards } from '../../../tables/collections.ts';
import type { Role } from '../../characters/role.ts';
import { copyCharacter } from '../../dungeon/companions/copy-character.ts';
import { originalOf } from '../../dungeon/companions/partners.ts';
import type { Fellow } from '../../dungeon/party.ts';
import { activateCards } from '../../growth/collections.ts';
import { findCharacter } from '../../social/simulated-players.ts';

/** Partner who is registered as a mercenary, with the number of the skill set. */
export interface RegisteredPartner {
  id: string;
  skillSet: number;
}

/** Strength of the members of a simulated company. It doesn't depend on the owner. */
export interface CompanyStrength {
  lv: number;
  /** Share of all cards in the card collection that the members have activated. */
  cards: number;
}

/**
 * Stands between a partner's id and the company's id in the id of a mercenary, as the same partner may also be in the
 * lobby without being hired.
 */
const ID_SEPARATOR = '@';

export const teamPowerOf = (team: readonly Fellow[]): number =>
  team.reduce((sum, { role }) => sum + role.netData.getNumber(NET_ATT.net_zhanli), 0);

/** Mercenary company. The owner registers teams of partners, whom other players can hire for raids. */
export class MercenaryCompany {
  /** Registered teams by the raid's map, the latest team at the end. */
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

  /** Team that was registered last. */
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

  /** Returns the registered team for lists. Members whose original character was deleted are left out. */
  teamFor(mapId: string): Fellow[] {
    return (this.registered.get(mapId) ?? []).flatMap((recruit) => this.memberFor(recruit) ?? []);
  }

  isReadyFor(mapId: string): boolean {
    return this.teamFor(mapId).length === TEAM_SIZE;
  }

  /** Creates new copies of the members for a raid, as the same company can be in several raids at once. */
  makeTeam(mapId: string): Fellow[] {
    return (this.registered.get(mapId) ?? []).flatMap(
      (recruit) => this.makeMember(recruit, this.hiredIdOf(recruit.id)) ?? [],
    );
  }

  /** Returns the id that a member has for players who hire the company. */
  hiredIdOf(partnerId: string): string {
    return partnerId + ID_SEPARATOR + this.id;
  }

  find(id: string): Role | undefined {
    return [...this.knownMembers.values()].find(({ role }) => this.hiredIdOf(role.id) === id)?.role;
  }

  /** Returns a member at the company's current level. */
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
