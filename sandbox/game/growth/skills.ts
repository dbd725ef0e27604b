/*
 * Lets a player raise skills for gold and items, swap their slots and choose which of them
 * auto-battle may use. The handlers look up the role's skillbook, check the request against it,
 * change it and then tell the client. A new level goes out by itself, whereas a changed slot or
 * choice sends the whole list again. The gain that a race brings is added to the role's strength
 * here too.
 */
import { MsgId } from '../../../src/net/message-proto.ts';
import { goods } from '../../tables/items.ts';
import { raceGainOf } from '../../tables/race-skills.ts';
import { MAX_SKILL_LEVEL } from '../../tables/skill-levels.ts';
import { Role } from '../characters/role.ts';
import { strengthSources } from '../characters/strength.ts';
import { skillbookOf } from '../combat/skillbook.ts';
import { bagsOf } from '../items/bags.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { addGrowthOrder } from './growth-command.ts';

const NOT_LEARNED = addReason(10180, 'You have not learned this skill.');
const HAS_HIGHEST_LEVEL = addReason(10181, 'This skill can not get any better.');
const TOO_LOW = addReason(10182, 'Your own level is too low for that.');
const NOT_IN_SLOT = addReason(10183, 'It does not lie on your bar.');

/** Raises the level of a skill, if the character's own level is high enough. */
on(MsgId.C2S_182, ({ role }, { str }) => {
  const book = skillbookOf(role);
  const { id, lv, roleLv, upMoney, upItem } = book.find(Number(str)) ?? refuse(NOT_LEARNED);
  // The row of the current level holds the price of the next one and the character level it needs.
  // A row without such a level is the last.
  if (!roleLv) refuse(HAS_HIGHEST_LEVEL);
  if (role.record.lv < roleLv) refuse(TOO_LOW);
  // Gold and item leave the bags in one change, and the skill rises only after it, so a refused
  // payment leaves the level as it was.
  bagsOf(role).change((draft) => {
    draft.spend(role, goods.boundGold, upMoney);
    if (upItem[0]) draft.take(upItem[0], Number(upItem[1]));
  });
  setLevel(role, id, lv + 1);
});

function setLevel(role: Role, id: number, lv: number): void {
  const book = skillbookOf(role);
  book.levels.set(id, lv);
  role.player?.push(MsgId.S2C_181, book.describe(id, Date.now()));
}

/** Swaps the slots of two skills, as auto-battle uses skills in the order of the slots. */
on(MsgId.C2S_184, ({ role }, { str1, str2 }) => {
  const book = skillbookOf(role);
  const slotOf = (skill: string) => [...book.slots].find(([, id]) => id === skill)?.[0] ?? refuse(NOT_IN_SLOT);
  // Both slots are found before either is filled, as the first call overwrites the place of str1.
  // If one of the skills lies in no slot, the request is refused with the bar unchanged.
  const [from, to] = [slotOf(str1), slotOf(str2)];
  book.putIntoSlot(from, str2);
  book.putIntoSlot(to, str1);
  role.player?.push(MsgId.S2C_188, { list: book.describeSlots() });
  sendSkills(role);
});

on(MsgId.C2S_189, ({ role }, { intValue, strValue }) => {
  const book = skillbookOf(role);
  const { id } = book.find(Number(strValue)) ?? refuse(NOT_LEARNED);
  // Only 1 allows the skill; every other number forbids it.
  book.autoChoices.set(id, intValue === 1);
  sendSkills(role);
  return { intValue, strValue };
});

const sendSkills = (role: Role): void =>
  role.player?.push(MsgId.S2C_193, { list: skillbookOf(role).describeAll(Date.now()) });

strengthSources.push((owner) => {
  const gain = owner instanceof Role && raceGainOf(owner.race);
  return gain ? [gain] : [];
});

addGrowthOrder('skill', 'Skill levels', 'An id, or "all"; a level', (role, id, level) => {
  const book = skillbookOf(role);
  // A level of 0 becomes 1, 2.9 becomes 2, and one beyond the limit becomes the limit.
  const lv = Math.min(Math.max(1, Math.floor(level)), MAX_SKILL_LEVEL);
  const chosen = id === 'all' ? book.autoOrder : [Number(id)];
  // The basic attack and skills that the book doesn't find are passed over without an error.
  for (const one of chosen) if (one !== book.blow && book.find(one)) setLevel(role, one, lv);
});
