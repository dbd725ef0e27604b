import { MsgId } from '../../../src/net/message-proto.ts';
import { goods } from '../../tables/items.ts';
import { raceGainOf } from '../../tables/race-skills.ts';
import { LEVELS } from '../../tables/skill-levels.ts';
import { Role } from '../characters/role.ts';
import { strengthSources } from '../characters/strength.ts';
import { skillbookOf } from '../combat/skillbook.ts';
import { bagsOf } from '../items/bags.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { addGrowth } from './grow-orders.ts';

const UNLEARNED = addReason(10180, 'You have not learned this skill.');
const HIGHEST = addReason(10181, 'This skill can not get any better.');
const TOO_LOW = addReason(10182, 'Your own level is too low for that.');
const NOWHERE = addReason(10183, 'It does not lie on your bar.');

/** The character's own level counts, and he has to pay for it. */
on(MsgId.C2S_182, ({ role }, { str }) => {
  const book = skillbookOf(role);
  const { id, lv, roleLv, upMoney, upItem } = book.find(Number(str)) ?? refuse(UNLEARNED);
  if (!roleLv) refuse(HIGHEST);
  if (role.record.lv < roleLv) refuse(TOO_LOW);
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

/** He casts them as they lie on his bar: so they change places there. */
on(MsgId.C2S_184, ({ role }, { str1, str2 }) => {
  const book = skillbookOf(role);
  const slotOf = (skill: string) => [...book.slots].find(([, id]) => id === skill)?.[0] ?? refuse(NOWHERE);
  const [from, to] = [slotOf(str1), slotOf(str2)];
  book.putIntoSlot(from, str2);
  book.putIntoSlot(to, str1);
  role.player?.push(MsgId.S2C_188, { list: book.describeSlots() });
  tellAll(role);
});

on(MsgId.C2S_189, ({ role }, { intValue, strValue }) => {
  const book = skillbookOf(role);
  const { id } = book.find(Number(strValue)) ?? refuse(UNLEARNED);
  book.autoChoices.set(id, intValue === 1);
  tellAll(role);
  return { intValue, strValue };
});

const tellAll = (role: Role): void =>
  role.player?.push(MsgId.S2C_193, { list: skillbookOf(role).describeAll(Date.now()) });

strengthSources.push((owner) => {
  const gain = owner instanceof Role && raceGainOf(owner.race);
  return gain ? [gain] : [];
});

addGrowth('skill', 'Skill levels', 'An id, or "all"; a level', (role, id, level) => {
  const book = skillbookOf(role);
  const lv = Math.min(Math.max(1, Math.floor(level)), LEVELS);
  const chosen = id === 'all' ? book.inTurn : [Number(id)];
  for (const one of chosen) if (one !== book.blow && book.find(one)) setLevel(role, one, lv);
});
