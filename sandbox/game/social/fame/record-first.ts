import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { LanguageConst } from '../../../../src/core/texts/language-const.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { ANNOUNCEMENT_OFFSET, RecordKind } from '../../../tables/fame.ts';
import { characterEvents } from '../../characters/events.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { championsOf } from '../../dungeon/runs/champions.ts';
import { runEvents } from '../../dungeon/runs/events.ts';
import { charactersInPlay } from '../simulated-players.ts';
import { nameOf } from '../talk/play-scene.ts';
import { recordRows, setRecord } from './hall.ts';

/**
 * Records the first players of the server who have reached something, and gives them the rewards. A player can set two
 * records at once: for all classes, and for the own class. Then only the record for all classes is announced.
 */
export function recordFirst(type: number, par: string, heroes: readonly Role[], winners = heroes): void {
  const [leader] = heroes;
  if (!leader) return;
  const isHis = (jobLimit: number) => !jobLimit || jobLimit === leader.vocation;
  const rows = [...recordRows.values()].filter(
    ({ type1, finishConditionPars, jobLimit }) => type1 === type && finishConditionPars[0] === par && isHis(jobLimit),
  );
  // In a dungeon the client only shows the last message, so the greatest record is sent last.
  const won = rows.toSorted((a, b) => b.jobLimit - a.jobLimit).filter(({ id }) => setRecord(id, heroes, winners));
  const greatest = won.at(-1);
  if (greatest) announceRecord(leader, greatest);
}

const GROUP_WORD: Readonly<Record<number, string>> = { [RecordKind.HEROIC]: 'team', [RecordKind.RAID]: 'raid' };

/** Announces a record in the banner at the top of the screen, to all players. */
export function announceRecord(
  hero: Role,
  { type1, jobLimit, dec }: { type1: number; jobLimit: number; dec: string },
): void {
  const kind = jobLimit ? LanguageConst.vocation[jobLimit]! : (GROUP_WORD[type1] ?? 'player');
  for (const { player } of charactersInPlay())
    queueMicrotask(() =>
      player?.push(MsgId.S2C_353, { id: ANNOUNCEMENT_OFFSET + type1, strs: [nameOf(hero), kind, dec] }),
    );
}

/** Level of each character at the last check. */
const lastLevelOf = oneForEach(({ netData }: Role) => ({ lv: netData.getNumber(NET_ATT.net_lv) }));

characterEvents.ticks.add('fame', (role) => {
  const before = lastLevelOf(role);
  const lv = role.netData.getNumber(NET_ATT.net_lv);
  // A character who skips levels has also reached the levels in between.
  if (lv > before.lv)
    for (let reached = 1; reached <= lv; reached++) recordFirst(RecordKind.LEVEL, `${reached}`, [role]);
  before.lv = lv;
});

characterEvents.performsAction.add('fame', (role, deed) => {
  const [verb, mapId] = deed.split(' ');
  if (verb === 'finished' && mapId) recordFirst(RecordKind.DUNGEON, mapId, [role]);
});

/** Lists all team members in the Hall of Fame. Only members with a real player get the reward. */
runEvents.ends.add('fame', (run, isDone) => {
  const { place, inside } = run;
  if (isDone && place.isHeroic && !place.isRealm)
    recordFirst(place.raid ? RecordKind.RAID : RecordKind.HEROIC, place.id, championsOf(run), inside);
});
