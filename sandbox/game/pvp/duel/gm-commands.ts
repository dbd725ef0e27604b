/*
 * Adds the GM command that steers the guild duel for the caller's own guild. The first word picks
 * an entry of changesByWord, which moves the clock, changes an opponent or sets numbers, and then
 * all guilds are marked as changed. Outside a battle, opponents and byes are only noted in
 * matchupsByCommand, where pairGuilds finds them; during one they take effect at once.
 */
import type { Role } from '../../characters/role.ts';
import { setSvrTime } from '../../server/clock.ts';
import { settlePeriods } from '../../server/periods.ts';
import { players } from '../../server/player.ts';
import { guildOf } from '../../social/guilds/guilds.ts';
import { addWorldCommand } from '../../world/gm-commands.ts';
import type { DuelGuild } from './duel-guild.ts';
import { allDuelGuilds, duelGuildOf } from './duel-guilds.ts';
import { giveBye, matchupsByCommand, startBattleBetween } from './matchups.ts';
import { nextStartOf, Stage, season } from './stages.ts';
import { markChanged } from './updates.ts';

/**
 * Moves the clock to the next stage of this kind. Everything that happens in the stages before is simulated at once.
 */
function jumpToStage(stage: Stage): void {
  setSvrTime(nextStartOf(stage, season.begin));
  settlePeriods();
  for (const player of players) player.sendTime();
}

/** Sets the guild's opponent. During a battle both guilds begin again, and their old opponents fight each other. */
function setOpponent(band: DuelGuild, name: string): void {
  const foe = allDuelGuilds().find(({ guild }) => guild.name.toLowerCase() === name.toLowerCase());
  if (!foe || foe === band) return;
  if (season.stage !== Stage.BATTLE) {
    matchupsByCommand.foes.set(band, foe);
    return;
  }
  if (!band.isReady || !foe.isReady || band.foe === foe) return;
  // Both old opponents are read before new battles begin. If A fights B and C fights D, "against
  // C" from A gives A–C and B–D. If A had a bye instead, D is left over and gets one.
  const [one, other] = [band.foe, foe.foe];
  startBattleBetween(band, foe);
  if (one && other) startBattleBetween(one, other);
  else for (const left of [one, other]) if (left) giveBye(left);
}

function setBye(band: DuelGuild): void {
  if (season.stage !== Stage.BATTLE) matchupsByCommand.byes.add(band);
  else if (band.isReady) {
    // The opponent goes first, while band.foe still names it. Otherwise it would be left fighting
    // a guild that has a bye.
    if (band.foe) giveBye(band.foe);
    giveBye(band);
  }
}

const changesByWord: Readonly<Record<string, (band: DuelGuild, value: string, role: Role) => void>> = {
  sign: () => jumpToStage(Stage.SIGN_UP),
  battle: () => jumpToStage(Stage.BATTLE),
  truce: () => jumpToStage(Stage.TRUCE),
  against: setOpponent,
  bye: setBye,
  // Text that isn't a number counts as 0, and negative numbers are raised to 0.
  stars: (band, count) => Object.assign(band, { stars: Math.max(0, Number(count) || 0) }),
  // Each tier spans 100 points and the guild gets the lowest of its tier: 3 gives 200, 15 is cut
  // to 11 and gives 1000, and 0 or no number counts as tier 1 with 0 points.
  tier: (band, tier) => Object.assign(band, { points: 100 * (Math.min(11, Math.max(1, Number(tier) || 1)) - 1) }),
};

const desc =
  'sign, battle or truce: the next one begins. against and the name of a guild; stars or tier, and a number; bye: nobody fights you';
addWorldCommand('duel', 'Guild duel', desc, ({ role }, [word = '', value = '']) => {
  const guild = guildOf(role);
  if (!guild) return;
  // An unknown word finds no entry and changes nothing.
  changesByWord[word]?.(duelGuildOf(guild), value, role);
  markChanged(...allDuelGuilds());
});
