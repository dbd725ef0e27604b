import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { MEMBERS } from '../../../../src/team/mercenaries/rules.ts';
import { cards } from '../../../tables/collections.ts';
import type { Role } from '../../characters/role.ts';
import { makeLikeness } from '../../dungeon/companions/likeness.ts';
import { originalOf } from '../../dungeon/companions/partners.ts';
import type { Fellow } from '../../dungeon/party.ts';
import { collect } from '../../growth/collections.ts';
import { somebody } from '../../social/people.ts';

/** One of somebody's partners, and the skill set with which he fights. */
export interface Recruit {
  id: string;
  skillSet: number;
}

/** How far its people have come, when it isn't as far as its owner. */
export interface Career {
  lv: number;
  /** Of all cards, so many parts make them stronger. */
  cards: number;
}

/** Between the id of a partner and that of his company: he may be in the same room for somebody else. */
const FOR = '@';

export const powerOf = (team: readonly Fellow[]): number =>
  team.reduce((sum, { role }) => sum + role.netData.getNumber(NET_ATT.net_zhanli), 0);

/** Somebody's company: his partners fight for whoever pays. */
export class Firm {
  /** By the map of the raid. Whom he has registered last stand at the end. */
  private readonly registered = new Map<string, readonly Recruit[]>();
  private readonly known = new Map<string, Fellow>();

  constructor(
    readonly id: string,
    readonly name: string,
    readonly owner: Role,
    private readonly career?: Career,
  ) {}

  /** Somebody plays its owner. */
  get isPlayers(): boolean {
    return !this.career;
  }

  /** Its people have been seen before. */
  get isKnown(): boolean {
    return this.known.size > 0;
  }

  get raids(): string[] {
    return [...this.registered.keys()];
  }

  /** Those who were registered last. */
  get latest(): readonly Recruit[] {
    return [...this.registered.values()].at(-1) ?? [];
  }

  /** Whether just these go there already. */
  hasSent(team: readonly Recruit[], mapId: string): boolean {
    const there = new Set(this.registered.get(mapId)?.map(({ id }) => id));
    return team.every(({ id }) => there.has(id));
  }

  register(mapId: string, team: readonly Recruit[]): void {
    this.registered.delete(mapId);
    this.registered.set(mapId, team);
  }

  /** As lists show them. Somebody who is nobody's character any more stays away. */
  teamFor(mapId: string): Fellow[] {
    return (this.registered.get(mapId) ?? []).flatMap((recruit) => this.meet(recruit) ?? []);
  }

  isReadyFor(mapId: string): boolean {
    return this.teamFor(mapId).length === MEMBERS;
  }

  /** Each room gets its own of them: the same company may be in many raids. */
  muster(mapId: string): Fellow[] {
    return (this.registered.get(mapId) ?? []).flatMap((recruit) => this.make(recruit, this.idFor(recruit.id)) ?? []);
  }

  /** By which somebody knows them who hires them. */
  idFor(partnerId: string): string {
    return partnerId + FOR + this.id;
  }

  find(id: string): Role | undefined {
    return [...this.known.values()].find(({ role }) => this.idFor(role.id) === id)?.role;
  }

  /** A partner of the level that he has now. */
  meet(recruit: Recruit): Fellow | undefined {
    const key = `${recruit.id} ${recruit.skillSet} ${this.lv}`;
    const fellow = this.known.get(key) ?? this.make(recruit);
    if (fellow) this.known.set(key, fellow);
    return fellow;
  }

  private get lv(): number {
    return this.career?.lv ?? this.owner.record.lv;
  }

  private make({ id, skillSet }: Recruit, as = id): Fellow | undefined {
    const { owner: master, career } = this;
    const original = somebody(originalOf(id));
    if (!original) return undefined;
    const role = makeLikeness(original, as, this.lv, skillSet);
    if (career) collect(role, cards.slice(0, cards.length * career.cards), career.lv / 12);
    return { role, skillSet, master };
  }
}
