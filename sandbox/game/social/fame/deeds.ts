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
import { achieve, deeds } from './hall.ts';

/** The first one of all was the first of his class, too: he gets both, and the others hear of the greater. */
export function win(type: number, par: string, heroes: readonly Role[], winners = heroes): void {
  const [leader] = heroes;
  if (!leader) return;
  const isHis = (jobLimit: number) => !jobLimit || jobLimit === leader.vocation;
  const rows = [...deeds.values()].filter(
    ({ type1, finishConditionPars, jobLimit }) => type1 === type && finishConditionPars[0] === par && isHis(jobLimit),
  );
  // What is heard last in a dungeon is the one that he is told when he comes out.
  const won = rows.toSorted((a, b) => b.jobLimit - a.jobLimit).filter(({ id }) => achieve(id, heroes, winners));
  const greatest = won.at(-1);
  if (greatest) announce(leader, greatest);
}

const CROWD: Readonly<Record<number, string>> = { [Feat.HEROIC]: 'team', [Feat.RAID]: 'raid' };

/** Across the top of every screen. */
export function announce(hero: Role, { type1, jobLimit, dec }: { type1: number; jobLimit: number; dec: string }): void {
  const kind = jobLimit ? LanguageConst.vocation[jobLimit]! : (CROWD[type1] ?? 'player');
  for (const { player } of played())
    queueMicrotask(() => player?.push(MsgId.S2C_353, { id: NEWS + type1, strs: [nameOf(hero), kind, dec] }));
}

/** The level at which he was seen last. */
const seen = oneForEach(({ netData }: Role) => ({ lv: netData.getNumber(NET_ATT.net_lv) }));

moments.lives.add('fame', (role) => {
  const before = seen(role);
  const lv = role.netData.getNumber(NET_ATT.net_lv);
  // Whoever has come farther has been there, too.
  if (lv > before.lv) for (let reached = 1; reached <= lv; reached++) win(Feat.LEVEL, `${reached}`, [role]);
  before.lv = lv;
});

moments.does.add('fame', (role, deed) => {
  const [verb, mapId] = deed.split(' ');
  if (verb === 'finished' && mapId) win(Feat.DUNGEON, mapId, [role]);
});

/** Whoever has won there stands in the hall. The reward is for those who are played. */
runMoments.ends.add('fame', (run, isDone) => {
  const { place, inside } = run;
  if (isDone && place.isHeroic && !place.isRealm)
    win(place.raid ? Feat.RAID : Feat.HEROIC, place.id, championsOf(run), inside);
});
