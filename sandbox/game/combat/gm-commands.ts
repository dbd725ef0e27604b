/*
 * Registers four commands for testing fights when the module loads. Two fill the region around the
 * player with fighters, one clears cooldowns and one gives a buff. Their arguments may be missing
 * or malformed, so each handler falls back to a default.
 */
import { MsgId } from '../../../src/net/message-proto.ts';
import { monsters } from '../../tables/monsters.ts';
import { Monster, Summoned } from '../world/beings/monsters.ts';
import { findCharacterFor } from '../world/beings/wanderers.ts';
import { addCrowd, addWorldCommand } from '../world/gm-commands.ts';
import type { PlayedCharacter } from '../world/played-characters.ts';
import { Adventurer } from './adventurer.ts';
import { giveBuff } from './buffs.ts';
import { isFighter } from './fighter.ts';
import { skillbookOf } from './skillbook.ts';

/**
 * The centre is the cell at the moment of the call; it doesn't follow the player afterwards.
 */
const groundAround = (self: PlayedCharacter, radius: number) => ({
  centre: self.cellAt(Date.now()),
  radius,
  rest: 6000,
});

addWorldCommand('monster', 'Monsters', 'A row such as M100002, and how many of them', (self, [id, count = 1]) => {
  // An unknown row becomes the first monster. A count that isn't a number ends the loop before it
  // starts.
  const row = monsters.find((one) => one.id === id) ?? monsters[0]!;
  const { region } = self;
  for (let i = 0; i < Number(count); i++) region.add(new Summoned(row, groundAround(self, 3), region));
});

addWorldCommand('brawl', 'Brawl', 'How many players fight as many monsters; 0 sends them away', (self, [count]) => {
  const { region } = self;
  const ground = groundAround(self, 6);
  addCrowd(self, Number(count) * 2 || 0, (i) => {
    // Neighbours share a row: 0 and 1 get the first, 2 and 3 the second, and 12 starts over. Even
    // numbers become adventurers, odd ones monsters.
    const row = monsters[(i >> 1) % 6]!;
    return i % 2
      ? new Monster(row, ground, region)
      : new Adventurer(findCharacterFor(region, row.lv + 2), ground, region);
  });
});

addWorldCommand('cd', 'Cooldowns', 'All skills are ready', (self) => {
  const book = skillbookOf(self.role);
  book.resetCooldowns();
  const list = book.describeAll(Date.now());
  for (const { id } of list) self.push(MsgId.S2C_119, { strValue: id });
  self.push(MsgId.S2C_193, { list });
});

addWorldCommand('buff', 'Buff', 'A row such as frozen, and seconds; on your target, else on yourself', (self, args) => {
  const [row = '', seconds, id = ''] = args;
  const target = self.region.find(id);
  // Zero or missing seconds are passed on as undefined.
  giveBuff(isFighter(target) ? target : self, row, Number(seconds) || undefined, self);
});
