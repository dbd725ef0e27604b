import type { ChangedSkill } from '../../../src/combat/skills/changed-skill.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import type { Given } from '../../../src/net/bodies.ts';
import type { Answers } from '../../../src/net/message-proto.ts';
import { raceSkillOf } from '../../tables/race-skills.ts';
import { levelId, type Skill, skillRow, skills } from '../../tables/skills.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { skillOf } from './changes.ts';
import { talentPages } from './talent-pages.ts';

type Taught = Given<Answers[181]>;

export const SLOTS = 10;
/** The base attacks of classes that have one of their own; all others strike as warriors do. */
const OWN_BLOWS: Readonly<Record<number, number>> = { 4: 40000, 5: 50000, 6: 60000 };

/** A skill gets its next charge. */
interface Rest {
  since: number;
  /** Charges that are left meanwhile. */
  left: number;
}

/** What a character has learned, when he can use it again, and where it lies under his thumb. */
export class Skillbook {
  readonly blow: number;
  /** In the order in which he uses them by himself. */
  private order: readonly number[];
  /** The character level whose skills he has. */
  private lv = 0;
  /** The page of talents whose skill he has. */
  private page = 0;
  /** All that he has ever had. */
  private readonly known = new Set<number>();
  /** What he has learned before its time. */
  private readonly gifts = new Set<number>();
  private readonly rests = new Map<number, Rest>();
  /** How long his skills rested, and how many charges they had, when he last heard of it. */
  private told = new Map<number, string>();
  /** How far he has raised them; the others are as he has learned them. */
  readonly levels = new Map<number, number>();
  /** Whether he uses them by himself, where he has said so. */
  readonly ways = new Map<number, boolean>();
  private othersReadyAt = 0;

  constructor(private readonly role: Role) {
    this.blow = OWN_BLOWS[role.vocation] ?? 10000;
    this.order = [this.blow];
  }

  /** Nothing when he hasn't learned it. */
  find(id: number): ChangedSkill | undefined {
    const row = this.order.includes(id) ? skillRow(levelId(id, this.levels.get(id) ?? 1)) : undefined;
    return row && skillOf(this.role, row);
  }

  /** Those that somebody uses for whom nobody arranges them: the newest first. */
  get automatic(): ChangedSkill[] {
    return this.order.filter((id) => this.isAutomatic(id)).map((id) => this.find(id)!);
  }

  private isAutomatic = (id: number): boolean => this.ways.get(id) ?? skills.get(id)!.isAutomatic;

  /** As a player has laid them on his bar. What is always ready waits until nothing else is. */
  get inTurn(): readonly number[] {
    const places = new Map(Array.from(this.slots, ([slot, id]) => [Number(id), slot]));
    const turn = (id: number) => (places.get(id) ?? SLOTS) + (skillRow(levelId(id, 1))!.cd ? 0 : 2 * SLOTS);
    return [...this.order].sort((a, b) => turn(a) - turn(b));
  }

  /**
   * Gives him the skills of his level and his page of talents. Tells which he has for the first time, and which he has no
   * longer, or has again.
   */
  study(): { learned: readonly number[]; lost: readonly number[] } {
    const lv = this.role.netData.getNumber(NET_ATT.net_lv);
    const teaching = talentPages.teaching(this.role);
    if (lv === this.lv && teaching === this.page) return { learned: [], lost: [] };
    const { vocation } = this.role.record;
    this.lv = lv;
    this.page = teaching;
    const has = ({ id, from, page }: Skill) => (page ? page === teaching : from <= lv || this.gifts.has(id));
    const own = [...skills.values()].filter((skill) => skill.vocation === vocation && has(skill));
    const ids = [this.blow, ...own.map(({ id }) => id).filter((id) => id !== this.blow)];
    const added = ids.filter((id) => !this.order.includes(id));
    const lost = this.order.filter((id) => !ids.includes(id));
    // Behind one that is always ready, a new one would never be used.
    this.order = [...added.toReversed(), ...this.order.filter((id) => ids.includes(id))];
    const left = [...this.slots].filter(([, id]) => lost.includes(Number(id))).map(([slot]) => slot);
    for (const slot of left) this.put(slot);
    // The skill of another page takes the place of the last one.
    const places = [...left, ...Array.from({ length: SLOTS }, (_, slot) => slot)];
    for (const id of added) {
      const free = places.find((slot) => !this.slots.has(slot));
      if (free !== undefined) this.put(free, id);
    }
    const learned = added.filter((id) => !this.known.has(id));
    for (const id of learned) this.known.add(id);
    return { learned, lost: [...lost, ...added.filter((id) => !learned.includes(id))] };
  }

  /** He learns it with the next look into the book; without an id it is the next one of his class. */
  teach(id: number): void {
    const { vocation } = this.role.record;
    const isOpen = (skill: Skill) => skill.vocation === vocation && !skill.page && !this.order.includes(skill.id);
    const open = [...skills.values()].filter(isOpen);
    const gift = id ? open.find((skill) => skill.id === id) : open.sort((a, b) => a.from - b.from)[0];
    if (!gift) return;
    this.gifts.add(gift.id);
    this.lv = 0;
  }

  // Cooldowns

  /** Milliseconds until it can be used again. */
  restOf(skill: ChangedSkill, now: number): number {
    const rest = this.settle(skill, now);
    const own = rest && !rest.left ? rest.since + skill.cd - now : 0;
    return Math.max(0, own, skill.pCD ? this.othersReadyAt - now : 0);
  }

  /** Who is a little early each time gains nothing by it. */
  use(skill: ChangedSkill, now: number): void {
    const { since, left } = this.settle(skill, now) ?? { since: now, left: skill.charges };
    this.rests.set(skill.id, left ? { since: now, left: left - 1 } : { since: since + skill.cd, left });
  }

  /** Charges come back one after the other. Talents and runes count as they are now, also when it has begun before. */
  private settle({ id, cd, charges }: ChangedSkill, now: number): Rest | undefined {
    const rest = this.rests.get(id);
    if (!rest) return undefined;
    for (; rest.left < charges && rest.since + cd <= now; rest.left++) rest.since += cd;
    if (rest.left < charges) return rest;
    this.rests.delete(id);
    return undefined;
  }

  /** Whether talents and runes have made others of his cooldowns and charges since he was last asked. */
  hasChanged(): boolean {
    const before = this.told;
    this.told = new Map(
      this.order
        .filter((id) => id !== this.blow)
        .map((id) => this.find(id)!)
        .map(({ id, cd, charges }) => [id, `${cd} ${charges}`]),
    );
    return [...this.told].some(([id, text]) => before.has(id) && before.get(id) !== text);
  }

  delayOthers(ms: number, now: number): void {
    this.othersReadyAt = Math.max(now, this.othersReadyAt) + ms;
  }

  reset(): void {
    this.rests.clear();
    this.othersReadyAt = 0;
  }

  // Slots

  get slots(): ReadonlyMap<number, string> {
    return new Map(this.role.extension.skillQuick?.map(({ index, skillId }) => [index, skillId]));
  }

  /** Nothing empties the slot. */
  put(index: number, id?: number | string): void {
    const others = this.role.extension.skillQuick?.filter((slot) => slot.index !== index) ?? [];
    const own = id ? [{ index, skillId: `${id}` }] : [];
    this.role.extension = { ...this.role.extension, skillQuick: [...others, ...own] };
  }

  // What the client hears

  describe(id: number, now: number): Taught {
    const skill = this.find(id)!;
    const { since, left } = this.settle(skill, now) ?? { since: now - skill.cd, left: skill.charges };
    const type = Number(this.isAutomatic(id));
    return { id: `${id}`, lv: skill.lv, type, releaseNum: left, cdLeft: since + skill.cd - now };
  }

  /** Also the empty ones. */
  describeSlots(): { index: number; skillId: string }[] {
    const { slots } = this;
    return Array.from({ length: SLOTS }, (_, index) => ({ index, skillId: slots.get(index) ?? '' }));
  }

  describeAll(now: number): Taught[] {
    const gift = { id: `${raceSkillOf(this.role.race)}`, lv: 1 };
    return [...this.inTurn.map((id) => this.describe(id, now)), gift];
  }
}

export const skillbookOf = oneForEach((role: Role) => {
  const book = new Skillbook(role);
  book.study();
  return book;
});
