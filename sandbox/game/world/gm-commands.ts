/*
 * Registers GM commands that change beings near a player or put new ones into the player's region.
 * Each goes through addWorldCommand, which finds the giver's character and hands it to the command
 * with the arguments. Crowds are remembered by role, so that a new crowd or the staysAway event
 * can remove the last one.
 */
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { monsters } from '../../tables/monsters.ts';
import { characterEvents } from '../characters/events.ts';
import type { Role } from '../characters/role.ts';
import { distanceBetween } from '../combat/targets.ts';
import { rowOf } from '../items/item.ts';
import { addGmCommand } from '../server/gm-commands.ts';
import type { Being } from './beings/being.ts';
import { GroundItem, Trap } from './beings/items-and-traps.ts';
import { Monster } from './beings/monsters.ts';
import { findCharacterFor, Wanderer } from './beings/wanderers.ts';
import { type PlayedCharacter, playedCharacters } from './played-characters.ts';
import { randomCellIn } from './strolling.ts';

/** Adds a GM command that changes the player's character or the world around the character. */
export function addWorldCommand(
  cmd: string,
  name: string,
  desc: string,
  act: (self: PlayedCharacter, args: readonly string[]) => void,
): void {
  addGmCommand({ cmd, name, desc }, (args, giver) => {
    const self = [...playedCharacters.values()].find(({ role }) => role === giver);
    if (self) act(self, args);
    return [];
  });
}

const attributeWords: Readonly<Record<string, number>> = {
  ...NET_ATT,
  health: NET_ATT.net_currHp,
  death: NET_ATT.net_dead,
};

addWorldCommand(
  'attr',
  'Attribute',
  '"me", "near" or an id; speed, health, death … or a number; its value',
  (self, args) => {
    const [who = '', word = '', value = ''] = args;
    const being = who === 'me' ? self : who === 'near' ? findNearest(self) : self.region.find(who);
    // The word speed, for example, is looked up as it stands, then as net_speed, and last read as
    // a number. A word that fits none gives NaN, which ends the command below.
    const key = attributeWords[word] ?? attributeWords[`net_${word}`] ?? Number(word);
    if (!being || !key) return;
    // Death, and health of 0 or less, go through setDead instead of change. For death, 1 means
    // dead and any other value alive.
    if (key === NET_ATT.net_dead) being.setDead(Number(value) === 1);
    else if (key === NET_ATT.net_currHp && Number(value) <= 0) being.setDead(true);
    else being.change([{ key: `${key}`, value }]);
  },
);

function findNearest(self: PlayedCharacter): Being | undefined {
  const now = Date.now();
  const others = [...self.view.known].filter(({ kind }) => kind === 'player' || kind === 'creature');
  return others.sort((a, b) => distanceBetween(self, a, now) - distanceBetween(self, b, now))[0];
}

/** Beings that each player has added by the GM command for crowds. */
const crowds = new Map<Role, Being[]>();

/** Most beings in a crowd: more would slow down the server. */
const MAX_CROWD_SIZE = 300;

/** Adds a crowd near the character, and removes the character's last crowd. */
export function addCrowd(self: PlayedCharacter, count: number, make: (i: number) => Being): void {
  removeCrowd(self.role);
  // A count of 500 is cut to 300, and 0 gives an empty crowd, so that only the removal above takes
  // effect.
  const crowd = Array.from({ length: Math.min(count, MAX_CROWD_SIZE) }, (_, i) => make(i));
  for (const being of crowd) self.region.add(being);
  crowds.set(self.role, crowd);
}

function removeCrowd(role: Role): void {
  // Each being is taken out of its own region, so this also works once the player is on another
  // map.
  for (const being of crowds.get(role) ?? []) being.region.beings.delete(being);
  crowds.delete(role);
}
characterEvents.staysAway.add('crowd', removeCrowd);

addWorldCommand(
  'crowd',
  'Crowd',
  `How many walk round you, up to ${MAX_CROWD_SIZE}; 0 sends them away`,
  (self, [count]) => {
    const { region } = self;
    const ground = { centre: self.cellAt(Date.now()), radius: 8, rest: 0 };
    // Even numbers become characters and odd ones monsters, which take the first six rows in turn:
    // 1 gets row 0, 11 gets row 5 and 13 gets row 0 again.
    addCrowd(self, Number(count) || 0, (i) =>
      i % 2
        ? new Monster(monsters[(i >> 1) % 6]!, ground, region)
        : new Wanderer(findCharacterFor(region), ground, region),
    );
  },
);

addWorldCommand('drop', 'Drop', 'An item that falls beside you', (self, [item = '']) => {
  if (!rowOf(item)) return;
  const from = self.cellAt(Date.now());
  const { region } = self;
  // The item starts at the character's cell, lands within a radius of 3 and belongs to the player,
  // so nobody else can pick it up.
  region.add(new GroundItem(item, self.id, from, randomCellIn({ centre: from, radius: 3, rest: 0 }, region.grid)));
});

addWorldCommand('trap', 'Trap', 'A row of the traps', (self, [row = '']) => {
  self.region.add(new Trap(row, self.id, self.cellAt(Date.now())));
});
