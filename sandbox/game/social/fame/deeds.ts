import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { LanguageConst } from '../../../../src/core/texts/language-const.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { Feat, NEWS } from '../../../tables/fame.ts';
import { moments } from '../../characters/moments.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { championsOf } from '../../dungeon/runs/champions.ts';
import { runMoments } from '../../dungeon/runs/moments.ts';
import { played } from '../people.ts';
import { nameOf } from '../talk/stage.ts';
import { recordRows, setRecord } from './hall.ts';

/**
 * Records the first players of the server who have done something, and gives them the reward. The first of all is also
 * the first of a class and gets both rewards; only the greater record is announced.
 */
export function recordFirst(type: number, par: string, heroes: readonly Role[], winners = heroes): void {
  const [leader] = heroes;
  if (!leader) return;
  const isHis = (jobLimit: number) => !jobLimit || jobLimit === leader.vocation;
  const rows = [...recordRows.values()].filter(
    ({ type1, finishConditionPars, jobLimit }) => type1 === type && finishConditionPars[0] === par && isHis(jobLimit),
  );
  // In a dungeon the client keeps only the last message, so the greatest record comes last.
  const won = rows.toSorted((a, b) => b.jobLimit - a.jobLimit).filter(({ id }) => setRecord(id, heroes, winners));
  const greatest = won.at(-1);
  if (greatest) announceRecord(leader, greatest);
}

const GROUP_WORD: Readonly<Record<number, string>> = { [Feat.HEROIC]: 'team', [Feat.RAID]: 'raid' };

/** Announces a record in the banner at the top of every player's screen. */
export function announceRecord(
  hero: Role,
  { type1, jobLimit, dec }: { type1: number; jobLimit: number; dec: string },
): void {
  const kind = jobLimit ? LanguageConst.vocation[jobLimit]! : (GROUP_WORD[type1] ?? 'player');
  for (const { player } of played())
    queueMicrotask(() => player?.push(MsgId.S2C_353, { id: NEWS + type1, strs: [nameOf(hero), kind, dec] }));
}

/** Level of each character at the last check. */
const lastLevelOf = oneForEach(({ netData }: Role) => ({ lv: netData.getNumber(NET_ATT.net_lv) }));

moments.lives.add('fame', (role) => {
  const before = lastLevelOf(role);
  const lv = role.netData.getNumber(NET_ATT.net_lv);
  // A character who skips levels has reached those in between as well.
  if (lv > before.lv) for (let reached = 1; reached <= lv; reached++) recordFirst(Feat.LEVEL, `${reached}`, [role]);
  before.lv = lv;
});

moments.does.add('fame', (role, deed) => {
  const [verb, mapId] = deed.split(' ');
  if (verb === 'finished' && mapId) recordFirst(Feat.DUNGEON, mapId, [role]);
});

/** All members of the party are listed in the Hall of Fame. Only those whom a player plays get the reward. */
runMoments.ends.add('fame', (run, isDone) => {
  const { place, inside } = run;
  if (isDone && place.isHeroic && !place.isRealm)
    recordFirst(place.raid ? Feat.RAID : Feat.HEROIC, place.id, championsOf(run), inside);
});
