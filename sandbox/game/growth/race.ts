/*
 * Changes a character's race for one token. All conditions are checked first, then the token is
 * taken, and only then do race, quests and place change, so a refused request leaves the character
 * as he was.
 */
import { factionOf } from '../../../src/core/record/identity.ts';
import { RACE_TOKEN } from '../../../src/growth/race/race-token.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { races } from '../../tables/characters.ts';
import { functions } from '../../tables/unlocking.ts';
import { characterEvents } from '../characters/events.ts';
import { startMapOf } from '../characters/new-role.ts';
import { bagsOf } from '../items/bags.ts';
import { rolesOf } from '../login/accounts.ts';
import { dailyRoundOf } from '../quests/daily-round.ts';
import { questbookOf } from '../quests/questbook.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { arrivalPlace } from '../world/travel/maps.ts';

const LEVEL_TOO_LOW = addReason(11090, 'Your level is too low for it.');
const UNKNOWN_RACE = addReason(11091, 'Nobody knows this people.');
const SAME_RACE = addReason(11092, 'You are one of them already.');
const HAS_TWIN = addReason(11093, 'Another character of yours has this race and class.');

const [OPENS_AT_LEVEL] = functions.find(({ id }) => id === 'so_zhuanzhongzu')!.openPars as [number];

on(MsgId.C2S_48, ({ role, account }, { str }) => {
  const [race, { race: before, vocation, lv }] = [Number(str), role.record];
  if (lv < OPENS_AT_LEVEL) refuse(LEVEL_TOO_LOW);
  // Races count from 1 but the table from 0. A request of 0 or one that isn't a number finds no
  // row and is refused here.
  if (!races[race - 1]) refuse(UNKNOWN_RACE);
  if (race === before) refuse(SAME_RACE);
  // The character himself can't match, because his own race was ruled out one step earlier.
  if (rolesOf(account!).some(({ record }) => record.race === race && record.vocation === vocation)) refuse(HAS_TWIN);
  bagsOf(role).change((draft) => draft.take(RACE_TOKEN));
  role.changeRace(race);
  // Within a faction, quests and place stay as they are. The old race was read at the start, since
  // the record has changed by now.
  if (factionOf(race) !== factionOf(before)) {
    questbookOf(role).changeFaction();
    dailyRoundOf(role).changeFaction();
    role.place = arrivalPlace(startMapOf(race));
  }
  characterEvents.changesRace.tell(role, before);
  // A client that misses the answer still shows the old race. This makes the client log in again instead of just
  // reconnecting.
  role.isInGame = false;
  return { str };
});
