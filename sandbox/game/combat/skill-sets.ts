/*
 * Lets a player keep several arrangements of the skill bar and switch between them. The set in use
 * lives in the character's slots and talent page, and its entry in `plans` is out of date until
 * `switchTo` saves the bar there. Recommended sets and own sets both reach the bar through
 * `fillSlots`. Request 196 changes the set and request 198 its name, both on the one `SkillSets`
 * object of the role.
 */
import { SkillConst } from '../../../src/combat/skills/skill-const.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { MsgId, type PartialAnswerBody } from '../../../src/net/message-proto.ts';
import { ownSets, recommendedSets } from '../../tables/skill-sets.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { characterData } from '../login/character-data.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { addWorldCommand } from '../world/gm-commands.ts';
import { SLOT_COUNT, skillbookOf } from './skillbook.ts';
import { talentPages } from './talent-pages.ts';

const NO_SET = addReason(10133, 'There is no such set of skills.');
const LOCKED = addReason(10134, 'This set of skills is still locked.');
const NO_NAME = addReason(10135, 'A set needs a name of at most 12 letters.');

/** `it1` of request 196 when the player takes over a recommended set. */
const TAKE_RECOMMENDED = 0;

type Slots = ReadonlyMap<number, string>;

interface SkillSet {
  name: string;
  /** Skills in the slots when the set was last in use. */
  slots: Slots;
  /**
   * Talent page that comes with the set. With 0 the character keeps the current page.
   */
  talentIdx: number;
}

/**
 * The place in the list is the slot: the first id goes to slot 0, the second to slot 1.
 */
const slotsOf = (ids: readonly number[]): Slots => new Map(ids.map((id, slot) => [slot, `${id}`]));

/** Sets of skills that a character has arranged. The set in use is read from the character's slots. */
class SkillSets {
  private index = 0;
  /**
   * In the order of `ownSets`, so that an index fits both lists.
   */
  private readonly plans: readonly SkillSet[];

  constructor(private readonly role: Role) {
    const offers = recommendedSets.filter(({ vocation }) => vocation === role.vocation);
    // Sets that the player hasn't opened yet begin with different recommendations.
    this.plans = ownSets.map(({ skillOrderTxt: name }, i) => {
      // Set 0 is in use from the start and needs no offer. With two offers, set 1 gets `offers[1]`
      // and set 2 gets `offers[0]`. Without offers the remainder is NaN, and the set begins empty.
      const offer = i ? offers[i % offers.length] : undefined;
      return { name, slots: slotsOf(offer?.skillIds ?? []), talentIdx: offer?.skillGift ?? 0 };
    });
  }

  describe(): PartialAnswerBody<196> {
    const plans = this.plans.map(({ name, slots, talentIdx }, index) => {
      const isUsed = index === this.index;
      return {
        index,
        name,
        talentIdx: isUsed ? talentPages.inUse(this.role) : talentIdx,
        skillQuicks: Array.from(isUsed ? this.book.slots : slots, ([slot, skillId]) => ({ index: slot, skillId })),
      };
    });
    return { index: this.index, plans };
  }

  /** Replaces the set in use by a recommended one. */
  applyRecommended(id: number): void {
    const { vocation } = this.role.record;
    const offer = recommendedSets.find((row) => row.id === id && row.vocation === vocation) ?? refuse(NO_SET);
    // Only the bar and the page change, and `index` stays. The arrangement that was on the bar
    // isn't saved.
    this.applySet(slotsOf(offer.skillIds), offer.skillGift);
  }

  switchTo(index: number): void {
    const plan = this.find(index);
    if (index === this.index) return;
    // The old set must be saved before `applySet` overwrites the slots and the page from which it
    // is read.
    const before = this.plans[this.index]!;
    // Skills that the character hasn't learned yet keep their slots.
    const awaited = [...before.slots].filter(([slot, id]) => !this.book.slots.has(slot) && !this.isLearned(id));
    // If the player has filled the slot of an awaited skill in the meantime, the skill on the bar
    // counts. A learned skill that was taken off the bar isn't kept.
    before.slots = new Map([...this.book.slots, ...awaited]);
    before.talentIdx = talentPages.inUse(this.role);
    this.index = index;
    this.applySet(plan.slots, plan.talentIdx);
  }

  rename(index: number, name: string): void {
    const plan = this.find(index);
    // Spreading the name counts code points, so a letter that takes two UTF-16 units counts once.
    if (!name.trim() || [...name].length > SkillConst.LongestSetName) refuse(NO_NAME);
    plan.name = name.trim();
  }

  private get book() {
    return skillbookOf(this.role);
  }

  private isLearned = (id: string): boolean => !!this.book.find(Number(id));

  private find(index: number): SkillSet {
    // An index that is found here also has a row in `ownSets`, on which the next line relies.
    const plan = this.plans[index] ?? refuse(NO_SET);
    if (this.role.netData.getNumber(NET_ATT.net_lv) < ownSets[index]!.unclock) refuse(LOCKED);
    return plan;
  }

  private applySet(slots: Slots, page: number): void {
    fillSlots(this.role, slots, page);
  }
}

/** Puts the learned skills of a set into the character's slots, and switches to the set's talent page. */
export function fillSlots(role: Role, slots: Slots, page: number): void {
  if (page) talentPages.switchTo(role, page);
  const book = skillbookOf(role);
  // Goes through all slots, not just those of the set, so that no skill of the previous set stays
  // behind. A skill that isn't learned leaves its slot empty.
  for (let slot = 0; slot < SLOT_COUNT; slot++) {
    const id = slots.get(slot);
    book.putIntoSlot(slot, id && book.find(Number(id)) ? id : undefined);
  }
}

const setsOf = oneForEach((role: Role) => new SkillSets(role));

characterData.skillSets = (role) => setsOf(role).describe();

on(MsgId.C2S_196, (player, { it1, it2 }): PartialAnswerBody<196> => {
  const { role } = player;
  const sets = setsOf(role);
  // `it2` is the id of a table row for a recommended set, but an index from 0 for the player's own
  // sets.
  if (it1 === TAKE_RECOMMENDED) sets.applyRecommended(it2);
  else sets.switchTo(it2);
  // The order for auto-battle depends on the slots, so the list of skills is sent again together
  // with the bar.
  player.push(MsgId.S2C_193, { list: skillbookOf(role).describeAll(Date.now()) });
  player.push(MsgId.S2C_188, { list: skillbookOf(role).describeSlots() });
  return sets.describe();
});

on(MsgId.C2S_198, ({ role }, { intValue, strValue }) => {
  setsOf(role).rename(intValue, strValue);
  return { intValue, strValue: strValue.trim() };
});

// A missing id becomes NaN, which `teachSkill` treats like no id: it picks the open skill with the
// lowest level.
addWorldCommand(
  'newskill',
  'New skill',
  'A skill of your class that you have not learned yet; without one, the next',
  (self, [id]) => skillbookOf(self.role).teachSkill(Number(id)),
);
