import type { ChangedSkill } from '../../../src/combat/skills/changed-skill.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import type { PartialBody } from '../../../src/net/bodies.ts';
import type { Answers } from '../../../src/net/message-proto.ts';
import { raceSkillOf } from '../../tables/race-skills.ts';
import { levelId, type Skill, skillRow, skills } from '../../tables/skills.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { skillOf } from './changes.ts';
import { talentPages } from './talent-pages.ts';

type SkillMessage = PartialBody<Answers[181]>;

export const SLOT_COUNT = 10;
/** Basic attacks by class. Classes that aren't listed use the warrior's. */
const BASIC_ATTACK_IDS: Readonly<Record<number, number>> = { 4: 40000, 5: 50000, 6: 60000 };

/** Cooldown until a skill gets the next charge. */
interface Cooldown {
  since: number;
  /** Charges that can still be used. */
  left: number;
}

/** Skills that a character has learned, with cooldowns, levels and slots. */
export class Skillbook {
  /** Id of the basic attack. */
  readonly blow: number;
  /** Ids of the learned skills, in the order in which simulated players use them. */
  private order: readonly number[];
  /** Character level for which the skills were last updated. */
  private lv = 0;
  /** Number of the talent page whose skill the character has; 0 if none. */
  private page = 0;
  /** Ids of all skills that the character has ever had. */
  private readonly known = new Set<number>();
  /** Ids of skills that a GM command has given the character before the usual level. */
  private readonly earlySkills = new Set<number>();
  private readonly cooldowns = new Map<number, Cooldown>();
  /** Cooldown and charges of each skill at the last call of `hasChanged`. */
  private told = new Map<number, string>();
  /** Levels of the skills that the character has raised. All other skills have level 1. */
  readonly levels = new Map<number, number>();
  /** Whether auto-battle uses a skill, for skills where the player has changed the default. */
  readonly autoChoices = new Map<number, boolean>();
  private othersReadyAt = 0;

  constructor(private readonly role: Role) {
    this.blow = BASIC_ATTACK_IDS[role.vocation] ?? 10000;
    this.order = [this.blow];
  }

  /** Returns the skill, or undefined if the character hasn't learned the skill. */
  find(id: number): ChangedSkill | undefined {
    const row = this.order.includes(id) ? skillRow(levelId(id, this.levels.get(id) ?? 1)) : undefined;
    return row && skillOf(this.role, row);
  }

  /** Skills that auto-battle may use, the newest first. Simulated players use them in this order. */
  get automatic(): ChangedSkill[] {
    return this.order.filter((id) => this.isAutomatic(id)).map((id) => this.find(id)!);
  }

  private isAutomatic = (id: number): boolean => this.autoChoices.get(id) ?? skills.get(id)!.isAutomatic;

  /**
   * Ids in the order in which auto-battle uses the skills: by slot, but skills without a cooldown last, as nothing
   * after them would ever be used.
   */
  get autoOrder(): readonly number[] {
    const places = new Map(Array.from(this.slots, ([slot, id]) => [Number(id), slot]));
    const turn = (id: number) => (places.get(id) ?? SLOT_COUNT) + (skillRow(levelId(id, 1))!.cd ? 0 : 2 * SLOT_COUNT);
    return [...this.order].sort((a, b) => turn(a) - turn(b));
  }

  /**
   * Updates the skills to the character's level and talent page. Returns skills that the character has for the first
   * time, and skills that were lost or are back.
   */
  updateSkills(): { learned: readonly number[]; lost: readonly number[] } {
    const lv = this.role.netData.getNumber(NET_ATT.net_lv);
    const teaching = talentPages.pageWithSkill(this.role);
    if (lv === this.lv && teaching === this.page) return { learned: [], lost: [] };
    const { vocation } = this.role.record;
    this.lv = lv;
    this.page = teaching;
    const has = ({ id, from, page }: Skill) => (page ? page === teaching : from <= lv || this.earlySkills.has(id));
    const own = [...skills.values()].filter((skill) => skill.vocation === vocation && has(skill));
    const ids = [this.blow, ...own.map(({ id }) => id).filter((id) => id !== this.blow)];
    const added = ids.filter((id) => !this.order.includes(id));
    const lost = this.order.filter((id) => !ids.includes(id));
    // New skills go first: behind a skill that is always ready, they would never be used.
    this.order = [...added.toReversed(), ...this.order.filter((id) => ids.includes(id))];
    const left = [...this.slots].filter(([, id]) => lost.includes(Number(id))).map(([slot]) => slot);
    for (const slot of left) this.putIntoSlot(slot);
    // The skill of the new talent page takes the slot of the old page's skill.
    const places = [...left, ...Array.from({ length: SLOT_COUNT }, (_, slot) => slot)];
    for (const id of added) {
      const free = places.find((slot) => !this.slots.has(slot));
      if (free !== undefined) this.putIntoSlot(free, id);
    }
    const learned = added.filter((id) => !this.known.has(id));
    for (const id of learned) this.known.add(id);
    return { learned, lost: [...lost, ...added.filter((id) => !learned.includes(id))] };
  }

  /**
   * Gives the character a skill before the usual level; without an id, the next skill of the class. The skill is there
   * after the next `updateSkills`.
   */
  teachSkill(id: number): void {
    const { vocation } = this.role.record;
    const isOpen = (skill: Skill) => skill.vocation === vocation && !skill.page && !this.order.includes(skill.id);
    const open = [...skills.values()].filter(isOpen);
    const gift = id ? open.find((skill) => skill.id === id) : open.sort((a, b) => a.from - b.from)[0];
    if (!gift) return;
    this.earlySkills.add(gift.id);
    this.lv = 0;
  }

  // Cooldowns of skills

  /** Milliseconds until the skill can be used again. */
  cooldownLeft(skill: ChangedSkill, now: number): number {
    const rest = this.updateCharges(skill, now);
    const own = rest && !rest.left ? rest.since + skill.cd - now : 0;
    return Math.max(0, own, skill.pCD ? this.othersReadyAt - now : 0);
  }

  /**
   * Uses a charge. If the request came a little early, the new cooldown still counts from the end of the last cooldown.
   */
  startCooldown(skill: ChangedSkill, now: number): void {
    const { since, left } = this.updateCharges(skill, now) ?? { since: now, left: skill.charges };
    this.cooldowns.set(skill.id, left ? { since: now, left: left - 1 } : { since: since + skill.cd, left });
  }

  /**
   * Adds the charges that have come back, one after the other, and returns the current cooldown. Changes by talents and
   * runes count at once, even for a running cooldown.
   */
  private updateCharges({ id, cd, charges }: ChangedSkill, now: number): Cooldown | undefined {
    const rest = this.cooldowns.get(id);
    if (!rest) return undefined;
    for (; rest.left < charges && rest.since + cd <= now; rest.left++) rest.since += cd;
    if (rest.left < charges) return rest;
    this.cooldowns.delete(id);
    return undefined;
  }

  /** Whether talents or runes have changed cooldowns or charges since the last call. */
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

  resetCooldowns(): void {
    this.cooldowns.clear();
    this.othersReadyAt = 0;
  }

  // Slots of the skill bar

  get slots(): ReadonlyMap<number, string> {
    return new Map(this.role.extension.skillQuick?.map(({ index, skillId }) => [index, skillId]));
  }

  /** Puts a skill into a slot. Without an id the slot is emptied. */
  putIntoSlot(index: number, id?: number | string): void {
    const others = this.role.extension.skillQuick?.filter((slot) => slot.index !== index) ?? [];
    const own = id ? [{ index, skillId: `${id}` }] : [];
    this.role.extension = { ...this.role.extension, skillQuick: [...others, ...own] };
  }

  // Messages about skills

  describe(id: number, now: number): SkillMessage {
    const skill = this.find(id)!;
    const { since, left } = this.updateCharges(skill, now) ?? { since: now - skill.cd, left: skill.charges };
    const type = Number(this.isAutomatic(id));
    return { id: `${id}`, lv: skill.lv, type, releaseNum: left, cdLeft: since + skill.cd - now };
  }

  /** All slots, including the empty ones. */
  describeSlots(): { index: number; skillId: string }[] {
    const { slots } = this;
    return Array.from({ length: SLOT_COUNT }, (_, index) => ({ index, skillId: slots.get(index) ?? '' }));
  }

  describeAll(now: number): SkillMessage[] {
    const gift = { id: `${raceSkillOf(this.role.race)}`, lv: 1 };
    return [...this.autoOrder.map((id) => this.describe(id, now)), gift];
  }
}

export const skillbookOf = oneForEach((role: Role) => {
  const book = new Skillbook(role);
  book.updateSkills();
  return book;
});
