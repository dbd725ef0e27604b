/*
 * Walks through the messages of a recorded fight and collects the effects that its traps, skills
 * and buffs have in their table rows. The message number picks the function that reads the body;
 * messages with other numbers add nothing.
 */
import { SkillManager } from '../../combat/skills/skill-manager';
import type { Answers } from '../../net/message-proto';
import { MsgId } from '../../net/message-proto';
import { buffTable, trapTable } from '../../world/things/tables';
import type { Playback } from './playback';

type EffectLists = readonly (readonly (readonly string[])[] | undefined)[];

/**
 * `never` lets functions for different bodies share one record. The cast in `effectPathsIn` checks
 * nothing, so each key must fit the body type of its function.
 */
const effectListsByMessage: Readonly<Record<number, (body: never) => EffectLists>> = {
  [MsgId.S2C_31]: ({ list }: Answers[31]) =>
    list.flatMap(({ tempId }) => {
      const row = trapTable.get(tempId);
      // An id without a row gives four undefined lists, which are skipped later.
      return [row?.addEffect, row?.removeEffect, row?.topEffect, row?.bottomEffect];
    }),
  [MsgId.S2C_111]: ({ skillId }: Answers[111]) => {
    const row = SkillManager.getSkillConfig(skillId);
    return [row?.selfEffect, row?.hitEffect, row?.bulletEffect, row?.areaEffect];
  },
  [MsgId.S2C_112]: ({ buffs }: Answers[112]) =>
    buffs.flatMap(({ tId }) => {
      const row = buffTable.get(tId);
      return [row?.buffEffect, row?.hitEffect, row?.removeEffect];
    }),
};

/** Paths of all effect models in a fight, to load them before it begins. */
export function effectPathsIn({ messages }: Playback): ReadonlySet<string> {
  const lists = messages.flatMap(({ number, body }) => effectListsByMessage[number]?.(body as never) ?? []);
  // Only the first string of each effect is its name: `[['fire', '2']]` gives `effect/fire`. The
  // set drops repeated paths.
  return new Set(lists.flatMap((list) => (list ?? []).map(([name]) => `effect/${name}`)));
}
