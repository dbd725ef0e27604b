/*
 * Adds a tryout command with which a player steers the duel of his own guild. The first word
 * selects a deed, which gets the guild's band and the second word as its value. Deeds about
 * opponents act at once during a battle and are otherwise kept in wishes. Afterwards all bands are
 * reported as changed, since a deed can also touch guilds other than the caller's.
 */
import type { Role } from '../../characters/role.ts';
import { setSvrTime } from '../../server/clock.ts';
import { settlePeriods } from '../../server/periods.ts';
import { players } from '../../server/player.ts';
import { guildOf } from '../../social/guilds/guilds.ts';
import { addTryout } from '../../world/tryouts.ts';
import type { Band } from './band.ts';
import { bandOf, bands } from './bands.ts';
import { pair, rest, wishes } from './matchups.ts';
import { changed } from './news.ts';
import { nextBegin, Stage, season } from './stages.ts';

/** The next such stage begins now, and all before it has happened. */
function goTo(stage: Stage): void {
  // The clock moves before the periods are settled, and players hear the new time only when both
  // are done.
  setSvrTime(nextBegin(stage, season.begin));
  settlePeriods();
  for (const player of players) player.tellTime();
}

/** In a battle the two begin anew, and those whom they have fought fight each other. */
function meet(band: Band, name: string): void {
  const foe = bands().find(({ guild }) => guild.name.toLowerCase() === name.toLowerCase());
  // An unknown name and the guild's own name are both ignored without a message.
  if (!foe || foe === band) return;
  if (season.stage !== Stage.BATTLE) {
    wishes.foes.set(band, foe);
    return;
  }
  // Two bands that fight each other already are left alone, so repeating the command doesn't
  // restart their battle.
  if (!band.isReady || !foe.isReady || band.foe === foe) return;
  // These are read before pair() gives both bands a new opponent. When only one of them exists, it
  // has nobody left to fight and rests.
  const [one, other] = [band.foe, foe.foe];
  pair(band, foe);
  if (one && other) pair(one, other);
  else for (const left of [one, other]) if (left) rest(left);
}

function beAlone(band: Band): void {
  if (season.stage !== Stage.BATTLE) wishes.byes.add(band);
  else if (band.isReady) {
    // The opponent rests too, and has to be looked up before the band itself is changed.
    if (band.foe) rest(band.foe);
    rest(band);
  }
}

const deeds: Readonly<Record<string, (band: Band, value: string, role: Role) => void>> = {
  sign: () => goTo(Stage.SIGN_UP),
  battle: () => goTo(Stage.BATTLE),
  truce: () => goTo(Stage.TRUCE),
  against: meet,
  bye: beAlone,
  stars: (band, count) => Object.assign(band, { stars: Math.max(0, Number(count) || 0) }),
  // Tier 1 starts at 0 points and tier 11 at 1000. Values outside are cut to this range, so 20
  // gives 1000 and -4 gives 0.
  tier: (band, tier) => Object.assign(band, { points: 100 * (Math.min(11, Math.max(1, Number(tier) || 1)) - 1) }),
};

const desc =
  'sign, battle or truce: the next one begins. against and the name of a guild; stars or tier, and a number; bye: nobody fights you';
addTryout('duel', 'Guild duel', desc, ({ role }, [word = '', value = '']) => {
  const guild = guildOf(role);
  if (!guild) return;
  deeds[word]?.(bandOf(guild), value, role);
  changed(...bands());
});
