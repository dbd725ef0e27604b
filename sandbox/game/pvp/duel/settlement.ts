/*
 * Turns a finished battle into results and pays for them by letter. The settle function gives
 * guilds without an opponent a substitute score, takes the ranking once, and then stores the
 * ending, points, vault and keys on each band. Only after that does it write to the players,
 * because the letters are built from the stored ending. The tier rewards are a separate step that
 * pays by the tier a guild holds at that moment, and the hasFought flag set in settle decides
 * which guilds get them. Both paths end in pay, which merges the rewards into a single letter.
 */
import type { Rewards } from '../../../../src/pvp/guildduel/tables.ts';
import { rankRewards, resultRewards, tiers } from '../../../tables/guild-duel.ts';
import type { Role } from '../../characters/role.ts';
import { makeItem } from '../../items/goods.ts';
import { Job, type Member } from '../../social/guilds/guild.ts';
import { post } from '../../social/mail.ts';
import { ofAccounts } from '../../social/people.ts';
import type { Band } from './band.ts';
import { bands } from './bands.ts';
import { Outcome } from './clashes.ts';
import { ranking, shareOf } from './ranking.ts';
import { Vault } from './vault.ts';

/**
 * Rank points by outcome. A bye has its own entry because it ends as a victory but brings 20
 * points instead of 30.
 */
const POINTS = { [Outcome.WON]: 30, [Outcome.LOST]: -15, [Outcome.DRAW]: 10, bye: 20 } as const;
/** Of what others have made, for whoever had nobody to fight. */
const BYE = 0.7;
/** Keys: for taking part, for a victory, and for the best of all, in percent. */
const BEST = 10;

const SENDER = 'Herald of the Ring';
const words = {
  [Outcome.WON]: 'You have won',
  [Outcome.LOST]: 'You have lost',
  [Outcome.DRAW]: 'Nobody has won',
} as const;

/** All that belong together go into one letter. */
function pay(role: Role, title: string, text: string, rewards: Rewards): void {
  const sums = new Map<string, number>();
  // Counts are converted first, since adding a string would join the digits. Two entries of the
  // same item with 2 and 3 become one item with a count of 5.
  for (const [item, count] of rewards) sums.set(item, (sums.get(item) ?? 0) + Number(count));
  const items = Array.from(sums, ([item, count]) => makeItem(item, count));
  post(role, { box: 1, sender: SENDER, title, text, items });
}

/** Only players read letters. */
const readersOf = ({ guild }: Band): (readonly [Role, Member])[] =>
  ofAccounts().flatMap((role) => {
    const member = guild.members.get(role.id);
    return member ? [[role, member] as const] : [];
  });

/**
 * The mean is taken over entrants and not over guilds, so a large guild weighs more: scores of 10
 * and 20 in one guild and 60 in another give 30. Without entrants it is 0, which avoids a division
 * by zero.
 */
const meanOf = (some: readonly Band[]): number => {
  const scores = some.flatMap(({ entrants }) => Array.from(entrants.values(), ({ score }) => score));
  return scores.length ? scores.reduce((sum, score) => sum + score, 0) / scores.length : 0;
};

/** As if each of them had done about as much as others like him. */
function compensate(band: Band, fighting: readonly Band[]): void {
  // Guilds of the same tier set the measure; if none of them fought, all fighting guilds do. A
  // mean of 100 gives each entrant 70.
  const equals = fighting.filter(({ tier }) => tier === band.tier);
  const share = Math.round(BYE * meanOf(equals.length ? equals : fighting));
  for (const entrant of band.entrants.values()) entrant.score = share;
}

/**
 * Stars decide alone, and a guild without a foe wins before any stars are compared.
 */
function endingOf({ foe, stars }: Band): Outcome {
  if (!foe || stars > foe.stars) return Outcome.WON;
  return stars < foe.stars ? Outcome.LOST : Outcome.DRAW;
}

/** The battle is over: it counts for all who were in it. */
export function settle(): void {
  const all = bands().filter(({ foe, isBye }) => foe || isBye);
  const fighting = all.filter(({ foe }) => foe);
  // This has to come before the ranking is taken, so that the substitute scores are in place by
  // then.
  for (const band of all) if (band.isBye) compensate(band, fighting);
  const best = ranking();
  const types = all.map(endingOf);
  for (const [i, band] of all.entries()) {
    const type = types[i]!;
    const { tier, points } = band;
    // The old tier and points are kept before the points change, as the letter and the result
    // screen still need them.
    band.ending = { type, before: { tier, points } };
    // Points never fall below zero: a guild with 10 points that loses ends at 0, not at -5.
    band.points = Math.max(0, points + POINTS[band.isBye ? 'bye' : type]);
    band.hasFought = true;
    band.vault = new Vault(band.entrants.size);
    for (const entrant of band.entrants.values()) {
      const share = shareOf(best.indexOf(entrant) + 1, best.length);
      // One key is certain, a victory adds one, and so does a share above 0 and below 10 percent.
      // The best of a winning guild thus get 3, and the others in it 2.
      entrant.keys = 1 + Number(type === Outcome.WON) + Number(share > 0 && share < BEST);
    }
  }
  for (const band of all) for (const [role] of readersOf(band)) write(band, role, best.length);
}

function write(band: Band, role: Role, count: number): void {
  const { guild, foe, stars, ending, entrants } = band;
  const { type, before } = ending!;
  // The reward follows the tier in which the guild fought, not the one it has after settling. Each
  // tier needs a row in the table.
  const row = resultRewards.find(({ guildRank }) => guildRank === before.tier)!;
  const entrant = entrants.get(role.id);
  // Members who did not sign up have place 0. Their letter leaves out the line about the place,
  // but they still get the guild's reward.
  const place = entrant ? ranking().indexOf(entrant) + 1 : 0;
  const share = shareOf(place, count);
  // The upper end of a range is excluded, so a share on the border of two ranges belongs to the
  // later one.
  const bracket = rankRewards.find(({ rewardRange: [from, to] }) => share > 0 && from <= share && share < to);
  const lines = [
    foe
      ? `${words[type]}: ${guild.name} has ${stars} stars, ${foe.guild.name} has ${foe.stars}.`
      : `Nobody came to fight ${guild.name}. We call that a victory.`,
    place ? `You are number ${place} of ${count} with ${entrant!.score} points.` : '',
    'The vault is open until the truce ends.',
  ];
  // The outcome values are taken to count from 1 in the order of this list.
  const earned = [row.victory, row.defeat, row.draw][type - 1]!;
  pay(role, 'Your guild in the duel', lines.filter(Boolean).join('<br/><br/>'), [
    ...earned,
    ...(bracket?.rewards ?? []),
  ]);
}

/** Once a week, for each guild that has been in a duel. */
export function rewardTiers(): void {
  for (const band of bands().filter(({ hasFought }) => hasFought)) {
    const { rankName, leaderRewards, viceRewards, memberRewards } = tiers[band.tier - 1]!;
    for (const [role, { job }] of readersOf(band)) {
      const rewards = job === Job.LEADER ? leaderRewards : job === Job.OFFICER ? viceRewards : memberRewards;
      pay(
        role,
        `A week as ${rankName} Guild`,
        `${band.guild.name} has ${band.points} rank points. I bow, as far as my back lets me.`,
        rewards,
      );
    }
    // Cleared after paying, so that another call pays this guild only if it has been in a duel
    // again.
    band.hasFought = false;
  }
}
