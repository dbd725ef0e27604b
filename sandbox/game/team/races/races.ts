import { RewardState } from '../../../../src/core/constants/codes.ts';
import { DAY } from '../../../../src/core/time/time-display.ts';
import type { Given } from '../../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { places } from '../../../tables/dungeons/places.ts';
import { Feat } from '../../../tables/fame.ts';
import { races } from '../../../tables/races.ts';
import { moments } from '../../characters/moments.ts';
import type { Role } from '../../characters/role.ts';
import { championsOf } from '../../dungeon/runs/champions.ts';
import { runMoments } from '../../dungeon/runs/moments.ts';
import { bagsOf } from '../../items/bags.ts';
import { svrTime } from '../../server/clock.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { type Hero, heroesOf, roleOf } from '../../social/fame/hall.ts';
import '../../social/fame/founding.ts';
import { played } from '../../social/people.ts';
import { seenOf } from '../../world/visitors.ts';
import { RareBoss } from '../rare/rare-boss.ts';

const NOTHING = addReason(11196, 'There is nothing for you to claim.');

const LENGTH = 7 * DAY;
const end = svrTime() + LENGTH;
/** So many hang on the board. */
const FACES = 5;
const CLAIMED = 2;

/** Somebody was the first. */
interface Victory {
  heroes: readonly Hero[];
  /** By their ids: who was there, and who has claimed what there is for him or for everybody. */
  present: ReadonlySet<string>;
  claimed: { own: Set<string>; all: Set<string> };
}

const victories = new Map<string, Victory>();

/** By the ids of their races, the easiest first. */
export const openRaces = () => (svrTime() < end ? races.filter(({ id }) => !victories.has(id)) : []);

function keep(id: string, heroes: readonly Hero[], present: readonly Role[]): void {
  victories.set(id, {
    heroes: heroes.slice(0, FACES),
    present: new Set(present.map((role) => role.id)),
    claimed: { own: new Set(), all: new Set() },
  });
}

/** What was done before the races began stands in the hall of fame: whoever brought down the second raid had won the first. */
for (const { id, mapId } of races) {
  const place = places.get(mapId);
  if (!place) continue;
  const heroes = place.raid ? heroesOf(Feat.RAID, `${mapId.slice(0, -1)}2`) : heroesOf(Feat.HEROIC, mapId);
  if (heroes.length) keep(id, heroes, []);
}

/** The leader comes first. Tells whether nobody was there before them. */
export function win(mapId: string, heroes: readonly Hero[], present: readonly Role[]): boolean {
  const race = openRaces().find((one) => one.mapId === mapId);
  if (!race || !heroes.length) return false;
  keep(race.id, heroes, present);
  for (const role of played()) queueMicrotask(() => role.player?.push(MsgId.S2C_1471, describe(role)));
  return true;
}

const stateOf = (isHis: boolean, claimed: ReadonlySet<string>, { id }: Role): number =>
  isHis ? (claimed.has(id) ? CLAIMED : RewardState.CLAIMABLE) : RewardState.UNCLAIMED;

function statesFor(role: Role, { present, claimed }: Victory) {
  return { own: stateOf(present.has(role.id), claimed.own, role), all: stateOf(true, claimed.all, role) };
}

const describe = (role: Role): Given<Answers[1471]> => ({
  endTime: end,
  list: Array.from(victories, ([id, victory]) => ({
    id,
    players: victory.heroes.flatMap((hero) => seenOf(roleOf(hero)).playerMsg ?? []),
    ...statesFor(role, victory),
  })),
});

on(MsgId.C2S_1471, ({ role }) => describe(role));

on(MsgId.C2S_1472, ({ role }, { str: id }) => {
  const victory = victories.get(id) ?? refuse(NOTHING);
  const states = statesFor(role, victory);
  const due = (['own', 'all'] as const).filter((whose) => states[whose] === RewardState.CLAIMABLE);
  if (!due.length) refuse(NOTHING);
  const row = races.find((race) => race.id === id)!;
  bagsOf(role).change((draft) => {
    for (const [item, count] of due.flatMap((whose) => row[whose])) draft.earn(role, item, Number(count));
  });
  for (const whose of due) victory.claimed[whose].add(role.id);
  return describe(role);
});

moments.strikesDown.add('races', ({ monster, killers }) => {
  if (!(monster instanceof RareBoss)) return;
  const roles = killers.map(({ role }) => role);
  win(monster.region.mapId, roles, roles);
});

runMoments.ends.add('races', (run, isDone) => {
  if (isDone) win(run.place.id, championsOf(run), run.inside);
});
