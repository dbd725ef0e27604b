import { fightRewards } from '../../../tables/guild-duel.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { endSuspense, keepInSuspense } from '../fights/suspense.ts';
import type { Band, Entrant } from './band.ts';
import { hisBand } from './bands.ts';
import { allRounds, type Clash, conclude, fightRound, Outcome, worths } from './clashes.ts';
import { changed } from './news.ts';
import { Stage, season } from './stages.ts';
import { talkOfFight } from './talk.ts';
import { hasTeam } from './teams.ts';

const NO_BATTLE = addReason(12020, 'There is no battle now. Battles are on Tuesdays and Fridays.');
const NO_FOE = addReason(12021, 'Your guild has nobody to fight this time.');
const NOT_SIGNED_UP = addReason(12022, 'You have not signed up for this battle.');
const NO_TEAM = addReason(12023, 'Your teams are empty. Choose your formation first.');
const USED_UP = addReason(12024, 'You have no challenge left in this battle.');
const UNKNOWN = addReason(12025, 'That opponent is not in this battle.');
const BEATEN = addReason(12026, 'That opponent has been beaten three times already and is out.');
const NOT_YET = addReason(12027, 'You have not fought in this battle yet.');
const NO_STRENGTH = addReason(12028, 'Choose the enemy power first.');

/** Between two guilds. */
export function battleOf(role: Role): { band: Band; foe: Band } {
  const band = hisBand(role);
  if (season.stage !== Stage.BATTLE) refuse(NO_BATTLE);
  return { band, foe: band.foe ?? refuse(NO_FOE) };
}

/** Whom one can challenge: whoever has no team only looks on. Those with jobs come first, then the strongest. */
export const foesIn = ({ entrants }: Band): Entrant[] => [...entrants.values()].filter(({ id }) => hasTeam(id));

const lastOf = oneForEach((_role: Role) => ({ fought: undefined as Clash | undefined }));

/** His last fight in this battle. */
export function lastClash(role: Role): Clash {
  const { fought } = lastOf(role);
  return fought && hisBand(role).clashes.includes(fought) ? fought : refuse(NOT_YET);
}

export const rewardsFor = ({ outcome }: Clash) =>
  fightRewards[outcome === Outcome.WON ? 'victory' : 'defeat'].map(([tempId, count]) => ({ tempId, count }));

export function challenge(role: Role, id: string, percent: number): Clash {
  const { band, foe } = battleOf(role);
  const entrant = band.entrants.get(role.id) ?? refuse(NOT_SIGNED_UP);
  if (!worths.has(percent)) refuse(NO_STRENGTH);
  if (!hasTeam(role.id)) refuse(NO_TEAM);
  if (entrant.spent >= entrant.most) refuse(USED_UP);
  const opponent = foesIn(foe).find((one) => one.id === id) ?? refuse(UNKNOWN);
  if (opponent.isOut) refuse(BEATEN);
  endSuspense(role);
  const asked = { attacker: entrant, defender: opponent, percent };
  const fought = conclude(
    asked,
    allRounds((team) => fightRound(asked, team)),
  );
  lastOf(role).fought = fought;
  keepInSuspense(role, () => {
    bagsOf(role).change((draft) => {
      for (const { tempId, count } of rewardsFor(fought)) draft.earn(role, tempId, count);
    });
    changed(band);
    talkOfFight(fought);
  });
  changed(band, foe);
  return fought;
}
