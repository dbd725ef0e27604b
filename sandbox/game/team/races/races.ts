import { RewardState } from '../../../../src/core/constants/codes.ts';
import type { PartialBody } from '../../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { allDungeons } from '../../../tables/dungeons/all-dungeons.ts';
import { RecordKind } from '../../../tables/fame.ts';
import { contestRules, contests } from '../../../tables/first-kill-races.ts';
import { type Awards, award } from '../../characters/awards.ts';
import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';
import { championsOf } from '../../dungeon/runs/champions.ts';
import { runEvents } from '../../dungeon/runs/events.ts';
import { svrTime } from '../../server/clock.ts';
import { on } from '../../server/handlers.ts';
import { atEndOf, endingOnceAt } from '../../server/periods.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { type Hero, heroesOf, roleOf } from '../../social/fame/hall.ts';
import '../../social/fame/initial-records.ts';
import { sendLeftovers } from '../../social/leftovers.ts';
import { accountCharacters, charactersInPlay } from '../../social/simulated-players.ts';
import { describeRole } from '../../world/played-characters.ts';
import { RareBoss } from '../rare/rare-boss.ts';

const NOTHING = addReason(11196, 'There is nothing for you to claim.');

const { lv, end } = contestRules;
/** Number of winners whose pictures are shown. */
const MAX_PICTURES = 5;
const CLAIMED = 2;

/** First team that has completed a race. */
interface RaceWin {
  heroes: readonly Hero[];
  /**
   * Ids of the members who took part, and of the characters who have claimed the winners' reward (`own`) or the reward
   * for everybody (`all`).
   */
  present: ReadonlySet<string>;
  claimed: { own: Set<string>; all: Set<string> };
}

const winsByRace = new Map<string, RaceWin>();

/** Races that nobody has won yet, the easiest first. */
export const openRaces = () => (svrTime() < end ? contests.filter(({ id }) => !winsByRace.has(id)) : []);

function addWin(id: string, heroes: readonly Hero[], present: readonly Role[]): void {
  winsByRace.set(id, {
    heroes: heroes.slice(0, MAX_PICTURES),
    present: new Set(present.map((role) => role.id)),
    claimed: { own: new Set(), all: new Set() },
  });
}

/**
 * Records from before the races began count as wins. A team with the record for the second raid of a group has also won
 * the race for the first raid.
 */
for (const { id, mapId } of contests) {
  const place = allDungeons.get(mapId);
  if (!place) continue;
  const heroes = place.raid ? heroesOf(RecordKind.RAID, `${mapId.slice(0, -1)}2`) : heroesOf(RecordKind.HEROIC, mapId);
  if (heroes.length) addWin(id, heroes, []);
}

/** Records the winners of a race, the leader first. Returns false if another team was faster. */
export function recordWin(mapId: string, heroes: readonly Hero[], present: readonly Role[]): boolean {
  const race = openRaces().find((one) => one.mapId === mapId);
  if (!race || !heroes.length) return false;
  addWin(race.id, heroes, present);
  for (const role of charactersInPlay()) queueMicrotask(() => role.player?.push(MsgId.S2C_1471, describe(role)));
  return true;
}

const stateOf = (isHis: boolean, claimed: ReadonlySet<string>, { id }: Role): number =>
  isHis ? (claimed.has(id) ? CLAIMED : RewardState.CLAIMABLE) : RewardState.UNCLAIMED;

function statesFor(role: Role, { present, claimed }: RaceWin) {
  return { own: stateOf(present.has(role.id), claimed.own, role), all: stateOf(true, claimed.all, role) };
}

const describe = (role: Role): PartialBody<Answers[1471]> => ({
  endTime: end,
  list: Array.from(winsByRace, ([id, victory]) => ({
    id,
    players: victory.heroes.flatMap((hero) => describeRole(roleOf(hero)).playerMsg ?? []),
    ...statesFor(role, victory),
  })),
});

on(MsgId.C2S_1471, ({ role }) => describe(role));

/** Claims a character's rewards for a race: the winners' reward (`own`) and the reward for everybody (`all`). */
function claimRewards(role: Role, id: string, kinds: readonly ('own' | 'all')[] = ['own', 'all']): Awards {
  const victory = winsByRace.get(id) ?? refuse(NOTHING);
  const states = statesFor(role, victory);
  const due = kinds.filter((whose) => states[whose] === RewardState.CLAIMABLE);
  for (const whose of due) victory.claimed[whose].add(role.id);
  const row = contests.find((race) => race.id === id)!;
  return due.flatMap((whose) => row[whose]);
}

on(MsgId.C2S_1472, (player, { str: id }) => {
  // When the races were over, unclaimed rewards were sent by mail. New characters get no rewards after that.
  if (svrTime() >= end) refuse(NOTHING);
  const awards = claimRewards(player.role, id);
  if (!awards.length) refuse(NOTHING);
  award(player, awards);
  return describe(player.role);
});

const letter = {
  sender: 'The heralds',
  title: 'The races are over',
  text: 'The board has come down, and we have no voice left. This still hung below it, with your name on it.',
};

// Characters below the required level only get the winners' rewards.
atEndOf(endingOnceAt(end), 'races', () => {
  for (const role of accountCharacters()) {
    const kinds = role.record.lv < lv ? (['own'] as const) : undefined;
    const awards = [...winsByRace.keys()].flatMap((id) => claimRewards(role, id, kinds));
    sendLeftovers(role, letter, awards);
  }
});

characterEvents.killsMonster.add('races', ({ monster, killers }) => {
  if (!(monster instanceof RareBoss)) return;
  const roles = killers.map(({ role }) => role);
  recordWin(monster.region.mapId, roles, roles);
});

runEvents.ends.add('races', (run, isDone) => {
  if (isDone) recordWin(run.place.id, championsOf(run), run.inside);
});
