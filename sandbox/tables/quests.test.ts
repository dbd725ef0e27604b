/*
 * Checks the quest table against the monsters and plants of the world: players aren't sent away
 * for something that grows at home, and quest texts name the right creature or plant.
 */
import { expect, test } from 'vitest';
import { patches } from './gatherables.ts';
import { grounds, monsterRow } from './monsters.ts';
import { npcs } from './npcs.ts';
import { quests } from './quests.ts';

const creatures = grounds.map(({ id }) => monsterRow(id).name);
const plants = new Map(patches.map(({ plant }) => [plant.id, plant.name]));

/** Word for the kind of a monster or plant, such as "wolf" for a meadow wolf. */
const kindOf = (name: string): string => name.split(' ').at(-1)!.toLowerCase();
const kinds = [...new Set([...creatures, ...plants.values()].map(kindOf))];
/**
 * Finds singular and plural, whatever the case: "wolf" also matches "Wolves". Each kind is
 * reported once, however often the text names it.
 */
const namedIn = (text: string): string[] =>
  kinds.filter((kind) => new RegExp(`\\b(${kind}|${kind.replace(/f$/, 've')}s)\\b`, 'i').test(text));

test('an NPC who asks for a plant of his own map sends no player to another map for it', () => {
  const sentAway = quests.filter(
    ({ acceptNpcId, docmd: [word, mapId], finishCondition, finishConditionPars: [, what] }) => {
      const home = npcs.find(({ id }) => id === acceptNpcId)?.mapId;
      const grows = patches.find((patch) => patch.mapId === home)?.plant;
      // A gathering quest without a second parameter accepts any plant. Other quests are compared
      // by the item that the plant yields.
      const isWanted = finishCondition === 'F_Gather' ? !what || what === grows?.id : what === grows?.itemId;
      return word === 'goto' && mapId !== home && isWanted && grows?.name !== 'Forgotten chest';
    },
  );
  expect(sentAway.map(({ name }) => name)).toEqual([]);
});

const cases = quests.flatMap(({ id, name, docmd: [word, prey], finishCondition, finishConditionPars, relayDesc }) => {
  const plant = finishCondition === 'F_Gather' && plants.get(`${finishConditionPars[1]}`);
  // Quests that count any monster are left out, since their text needn't name one.
  const isHunt = word === 'monster' && /ByTid|BringItem/.test(finishCondition);
  const what = plant || (isHunt && monsterRow(prey!).name);
  // An empty list makes flatMap skip the quest.
  return what ? [[id, name, what, relayDesc] as const] : [];
});

test.each(cases)('%s "%s" names the %s to which it sends the player, and no other', (_id, _name, what, text) =>
  expect(namedIn(text)).toEqual([kindOf(what)]),
);
