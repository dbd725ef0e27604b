import { buffs } from '../sandbox/tables/buffs';
import { skills } from '../sandbox/tables/skills';
import type { SkillDataRow } from '../src/combat/skills/skill-table';
import { DIR, SkillStatus, SkillType } from '../src/core/constants/codes';
import { NET_ATT } from '../src/core/record/net-att';
import { MsgId } from '../src/net/message-proto';
import { messages } from '../src/net/messages';
import { trapTable } from '../src/world/things/tables';
import type { Thing } from '../src/world/things/thing';

const { Normal, StartSing, InterSing, EndSing } = SkillStatus;
const { YINGCHANG, YINDAO, YINDAO2 } = SkillType;
/** Share of the full health that each hit takes or restores. */
const HEALTH_PER_HIT = 0.07;
/** Values of `source` in the messages: the hit comes from a skill, or from a trap. */
const SOURCE_SKILL = 0;
const SOURCE_TRAP = 3;
/** Seconds until somebody steps into a trap, and from then until the trap disappears. */
const TRIGGER_SECONDS = 1.5;
const TRAP_END_SECONDS = 0.9;
const BUFF_ENDED = 1;

export interface Cast {
  row: Readonly<SkillDataRow>;
  caster: Thing;
  targets: readonly Thing[];
}

let count = 0;

const effectsOf = ({ id }: Readonly<SkillDataRow>) => skills.get(id)?.deeds ?? [];

export const isHealing = (row: Readonly<SkillDataRow>): boolean => effectsOf(row)[0]?.[0] === 'heal';

/** Returns the result of a hit for a message. Targets never die: they are healed first. */
function hitResult(target: Thing, row: Readonly<SkillDataRow>) {
  const bag = target.getData();
  const [now, most] = [bag.getNumber(NET_ATT.net_currHp), bag.getNumber(NET_ATT.net_maxHp)];
  const isHarmed = effectsOf(row).some(([kind]) => kind === 'harm' || kind === 'finish');
  const next = now + most * HEALTH_PER_HIT * (Number(isHealing(row)) - Number(isHarmed));
  const curHp = Math.round(next <= 0 ? most * (1 - HEALTH_PER_HIT) : Math.min(next, most));
  return { id: target.id, status: 1, attackResult: 0, dispX: 0, dispY: 0, curHp, death: 0, monsterExp: 0 };
}

/** Gives the buffs of a skill to all its targets, and ends them in time. */
function leaveBuffs({ row, caster, targets }: Cast): void {
  for (const [kind, , id = ''] of effectsOf(row)) {
    const lasts = buffs.get(id)?.row.lastTime ?? 0;
    if (kind !== 'buff' || !lasts) continue;
    for (const target of targets) {
      const uuid = `buff${++count}`;
      const buff = { tId: id, uuid, layer: 1, letfTime: lasts, releaserId: caster.id, skillUUID: row.realId };
      const tell = (type: number) => messages.deliver(MsgId.S2C_112, { id: target.id, buffs: [{ ...buff, type }] });
      tell(0);
      target.scheduleOnce(() => tell(BUFF_ENDED), lasts / 1000);
    }
  }
}

/** Sends the same messages as the server for a skill, from the beginning of the cast to its end. */
export function sendCast(cast: Cast): void {
  const { row, caster, targets } = cast;
  const [first = caster] = targets;
  const from = { x: caster.node.x, y: caster.node.y };
  const tell = (startSing: number, isHit: boolean, source = SOURCE_SKILL) => {
    if (!caster.isValid || !targets.every(({ isValid }) => isValid)) return;
    const { x, y } = first.node;
    const release = row.releaseRule === 1 ? { x, y } : from;
    messages.deliver(MsgId.S2C_111, {
      id: caster.id,
      skillId: row.realId,
      castingTime: row.castingTime,
      startSing,
      source,
      targetId: first.id,
      dir: x < from.x ? DIR.DIR_LEFT : DIR.DIR_RIGHT,
      targetX: x,
      targetY: y,
      releaseX: release.x,
      releaseY: release.y,
      actors: isHit ? targets.map((target) => hitResult(target, row)) : [],
    });
    if (isHit) leaveBuffs(cast);
  };
  if (trapTable.get(`trap${row.realId}`)) {
    tell(Normal, false);
    layTrap(cast, () => tell(Normal, true, SOURCE_TRAP));
    return;
  }
  const { skillType, castingTime, interval } = row;
  const seconds = castingTime / 1000;
  tell(castingTime ? StartSing : Normal, skillType !== YINGCHANG);
  if (skillType === YINGCHANG) caster.scheduleOnce(() => tell(EndSing, true), seconds);
  if (skillType === YINDAO) caster.scheduleOnce(() => tell(EndSing, false), seconds);
  const ticks = skillType === YINDAO2 ? Math.floor(castingTime / (interval || 1000)) : 0;
  if (ticks) caster.schedule(() => tell(InterSing, true), interval / 1000, ticks);
}

function layTrap({ row, caster, targets: [first = caster] }: Cast, spring: () => void): void {
  const id = `trap${++count}`;
  const { x, y } = first.getLogicPos();
  const trap = { id, tempId: `trap${row.realId}`, skillId: row.realId, ownerId: caster.id, x, y, dir: 0 };
  messages.deliver(MsgId.S2C_31, { list: [{ ...trap, leftTime: (TRIGGER_SECONDS + TRAP_END_SECONDS) * 1000 }] });
  first.scheduleOnce(spring, TRIGGER_SECONDS);
  first.scheduleOnce(() => messages.deliver(MsgId.S2C_28, { str: id }), TRIGGER_SECONDS + TRAP_END_SECONDS);
}
