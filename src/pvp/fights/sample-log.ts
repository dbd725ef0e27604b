/*
 * Builds the log of a fight from two sides: fighters become entries with a cell, a goal and
 * health, from which come the messages for their appearance, attributes, walk and attacks. Health
 * is tracked here only to fill in the hits. Both sides need the same number of fighters, at most
 * three, since each is paired with the one at the same place opposite.
 */
import '../../net/schemas';
import { create, type MessageInitShape, toBinary } from '@bufbuild/protobuf';
import { skillTable } from '../../combat/skills/skill-table';
import { DIR, SkillStatus } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import type { Body } from '../../net/bodies';
import { type AnswerId, MessageProto, MsgId, type PartialAnswerBody } from '../../net/message-proto';
import { ThingUtils } from '../../world/geometry/thing-utils';
import type { Fighter } from './entrants';

const RING_MAP_ID = 'fpk1001';
/** Cells of the left side's fighters, the first in front. The right side stands opposite. */
const startCells = [
  { x: 3, y: 13 },
  { x: 1, y: 11 },
  { x: 1, y: 15 },
];
const RING_COLUMNS = 13;
const WALK_SPEED = 220;
/** Milliseconds between two attacks of a fighter, and the damage of each in percent. */
const ATTACK_INTERVAL_MS = 1500;
const DAMAGE_PERCENT = 9;
const FIGHT_MS = 20_000;
/** Last part of `action` for skills with which the caster dashes at his target. */
const DASH_ACTION = '1';

/** Sample log of a fight: all run at each other and cast the skills of their class, and the right side loses. */
export function sampleLog(sides: readonly (readonly Fighter[])[], length = FIGHT_MS): Body<'CombatLogList'> {
  const list: Body<'CombatLogList'>['list'] = [];
  // Encodes the body to bytes, because `Playback` decodes it again by its number.
  const tell = <N extends AnswerId>(time: number, number: N, said: PartialAnswerBody<N>): void => {
    const type = MessageProto.respProtoMap.get(number)!;
    list.push({ time, number, body: toBinary(type, create(type, said as MessageInitShape<typeof type>)) });
  };
  const all = sides.flatMap((side, i) =>
    side.map((fighter, at) => {
      const { x, y } = startCells[at]!;
      // The right side is mirrored: the front fighter on the left walks from column 3 to 5, his
      // foe from 13 − 3 = 10 to 8.
      const [cell, goal] = [i ? RING_COLUMNS - x : x, i ? RING_COLUMNS - x - 2 : x + 2].map((column) => ({
        x: column,
        y,
      }));
      return { ...fighter, group: i + 1, cell: cell!, goal: goal!, foe: sides[1 - i]![at]!, health: 100 };
    }),
  );
  // Later keys win, so an id or class that a caller changed on the fighter replaces the one in his
  // `playerInfo`.
  const players = all.map(({ id, name, lv, vocation, group, cell, playerInfo }) => ({
    ...playerInfo,
    playerMsg: {
      race: 1,
      ...playerInfo?.playerMsg,
      id,
      name,
      lv,
      vocation,
      group,
      ...cell,
      speed: WALK_SPEED * 100,
      currHp: 100,
      maxHp: 100,
    },
  }));
  tell(0, MsgId.S2C_16, { players } as PartialAnswerBody<16>);
  const pools = { net_currMp: 60, net_maxMp: 100, net_nuQi: 100, net_nengLiang: 100 };
  const attrs = Object.entries(pools).map(([key, value]) => ({
    key: `${NET_ATT[key as keyof typeof pools]}`,
    value: `${value}`,
  }));
  for (const { id, cell, goal } of all) {
    tell(0, MsgId.S2C_11, { id, attrs });
    const points = [cell, goal].map(({ x, y }) => {
      const { x: px, y: py } = ThingUtils.logicPos2PixesPos(x, y);
      return { x, y, px, py };
    });
    tell(200, MsgId.S2C_13, { id, mapId: RING_MAP_ID, time: 200, points });
  }
  for (let time = ATTACK_INTERVAL_MS, round = 0; time < length; time += ATTACK_INTERVAL_MS, round++) {
    for (const [i, one] of all.entries()) {
      const skills = skillTable.all().filter(
        // Leaves out dashes, which would move the fighters away from their cells.
        ({ lv, vocation, action }) => lv === 1 && vocation[0] === `${one.vocation}` && action.at(-1) !== DASH_ACTION,
      );
      const row = skills[round % (skills.length || 1)];
      // `one.foe` is the fighter as passed in, without health, so his entry is looked up by id;
      // ids must differ.
      const foe = all.find(({ id }) => id === one.foe.id)!;
      // Left fighters come first in a round, so a foe killed in the last round doesn't strike
      // back.
      if (!row || !one.health || !foe.health) continue;
      const isLast = time + ATTACK_INTERVAL_MS >= length && one.group === 1;
      // Nobody drops below 1 before the last round. In 20,000 ms, 11 hits bring 100 down to 1, the
      // 12th changes nothing, and the 13th, at 19,500 ms, kills.
      foe.health = isLast ? 0 : Math.max(1, foe.health - DAMAGE_PERCENT);
      const [from, to] = [one.goal, foe.goal].map(({ x, y }) => ThingUtils.logicPos2PixesPos(x, y));
      const hit = { id: foe.id, status: 1, curHp: foe.health, death: Number(isLast) };
      tell(time + i * 100, MsgId.S2C_111, {
        id: one.id,
        skillId: row.realId,
        startSing: SkillStatus.Normal,
        targetId: foe.id,
        dir: one.group === 1 ? DIR.DIR_RIGHT : DIR.DIR_LEFT,
        targetX: to!.x,
        targetY: to!.y,
        releaseX: from!.x,
        releaseY: from!.y,
        actors: [hit],
      });
    }
  }
  // The loop above mixes walks at 200 ms with attributes at 0 ms, and `Playback` stops at the
  // first message that isn't due yet.
  return { mapId: RING_MAP_ID, length, list: list.sort((a, b) => a.time - b.time) };
}
