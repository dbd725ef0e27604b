/*
 * Has some of the people who are awake win open races, on the world's clocks or on demand through
 * a tryout. Both ways choose a team with champions and pass it to win together with an empty third
 * list.
 */
import { MINUTE } from '../../../../src/core/time/time-display.ts';
import { places } from '../../../tables/dungeons/places.ts';
import { races } from '../../../tables/races.ts';
import { zones } from '../../../tables/zones.ts';
import { Intentions } from '../../dungeon/rooms/intentions.ts';
import { shuffled } from '../../items/luck.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { isAwake, people, played } from '../../social/people.ts';
import { addTryout } from '../../world/tryouts.ts';
import { clocks } from '../../world/world.ts';
import { openRaces, win } from './races.ts';

const WON = addReason(11197, 'There is no such race, or somebody has won it already.');

/** A guard, a healer and three who strike. */
const PARTY = [1, 3, 2, 4, 5];
const PAUSE = [30 * MINUTE, 80 * MINUTE] as const;

/** People who could have done it. */
function champions(mapId: string) {
  // A map that is not among the places must be a zone, or reading its level throws.
  const { lv } = places.get(mapId) ?? zones.find(({ id }) => id === mapId)!;
  const able = shuffled(people()).filter((one) => one.lv >= lv && isAwake(one));
  // Takes the first able person of each vocation from the shuffled list, in the order of PARTY,
  // and skips a vocation that has none.
  return PARTY.flatMap((vocation) => able.find((one) => one.vocation === vocation) ?? []);
}

const plans = new Intentions();

/** Now and then some of those who live here are the first. */
clocks.add('races', (now) => {
  const [next] = played().length ? openRaces() : [];
  if (plans.isDue('win', !!next, now, PAUSE)) win(next!.mapId, champions(next!.mapId), []);
});

addTryout('race', 'Race', 'A row of the races: strangers have just won it', (_self, [id]) => {
  const { mapId = '' } = races.find((race) => race.id === id) ?? {};
  // The same refusal covers an unknown id and a win that was not accepted.
  if (!mapId || !win(mapId, champions(mapId), [])) refuse(WON);
});
