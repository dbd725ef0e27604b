/*
 * Settles a battle for all guilds at once and pays the weekly tier rewards. The order matters:
 * guilds with a bye get their scores first, then everybody is ranked, then points, keys and vaults
 * are given, and only after that are the reports mailed. The stars decide a guild's result, while
 * the scores decide the rank of each entrant.
 */
import type { Rewards } from '../../../../src/pvp/guildduel/tables.ts';
import { rankRewards, resultRewards, tiers } from '../../../tables/guild-duel.ts';
import type { Role } from '../../characters/role.ts';
import { makeItem } from '../../items/item.ts';
import { Job, type Member } from '../../social/guilds/guild.ts';
import { mailItems } from '../../social/mail.ts';
import { accountCharacters } from '../../social/simulated-players.ts';
import type { DuelGuild } from './duel-guild.ts';
import { allDuelGuilds } from './duel-guilds.ts';
import { contributionRanking, rankPercentage } from './ranking.ts';
import { Outcome } from './rounds.ts';
import { Vault } from './vault.ts';

const RANK_POINTS = { [Outcome.WON]: 30, [Outcome.LOST]: -15, [Outcome.DRAW]: 10, bye: 20 } as const;
/** Contribution of members whose guild has a bye, as a share of the average contribution. */
const BYE_SHARE = 0.7;
/** Rank in percent up to which members get another key for the vault. */
const BONUS_KEY_PERCENT = 10;

const SENDER = 'Herald of the Ring';
const words = {
  [Outcome.WON]: 'You have won',
  [Outcome.LOST]: 'You have lost',
  [Outcome.DRAW]: 'Nobody has won',
} as const;

/** Sends rewards by mail, and combines equal items. */
function sendRewards(role: Role, title: string, text: string, rewards: Rewards): void {
  // Rewards for the result and for the rank can name the same item. Their counts are added, so 5
  // and 3 of one item arrive as a single entry of 8.
  const sums = new Map<string, number>();
  for (const [item, count] of rewards) sums.set(item, (sums.get(item) ?? 0) + Number(count));
  const items = Array.from(sums, ([item, count]) => makeItem(item, count));
  mailItems(role, { box: 1, sender: SENDER, title, text, items });
}

/** Returns the guild's members who belong to accounts. Simulated players need no mail. */
const accountMembersOf = ({ guild }: DuelGuild): (readonly [Role, Member])[] =>
  accountCharacters().flatMap((role) => {
    const member = guild.members.get(role.id);
    return member ? [[role, member] as const] : [];
  });

const averageContribution = (some: readonly DuelGuild[]): number => {
  const scores = some.flatMap(({ entrants }) => Array.from(entrants.values(), ({ score }) => score));
  // Without any entrants the average is 0; dividing by the length would give NaN.
  return scores.length ? scores.reduce((sum, score) => sum + score, 0) / scores.length : 0;
};

/** Gives members of a guild with a bye a share of the average contribution in guilds of the same tier. */
function scoreBye(band: DuelGuild, fighting: readonly DuelGuild[]): void {
  const equals = fighting.filter(({ tier }) => tier === band.tier);
  // If nobody of the same tier fought, all fighting guilds count instead. This must run before
  // points are given, because the tier follows from the points.
  const share = Math.round(BYE_SHARE * averageContribution(equals.length ? equals : fighting));
  for (const entrant of band.entrants.values()) entrant.score = share;
}

function outcomeOf({ foe, stars }: DuelGuild): Outcome {
  // A guild without a foe counts as a winner, so a bye also earns the key and the item rewards of
  // a victory.
  if (!foe || stars > foe.stars) return Outcome.WON;
  return stars < foe.stars ? Outcome.LOST : Outcome.DRAW;
}

/** Ends a battle: gives points, keys, vaults and mail to all guilds that took part. */
export function finishBattle(): void {
  const all = allDuelGuilds().filter(({ foe, isBye }) => foe || isBye);
  const fighting = all.filter(({ foe }) => foe);
  for (const band of all) if (band.isBye) scoreBye(band, fighting);
  // Has to come after scoreBye, so that the ranking sees the new scores.
  const best = contributionRanking();
  const types = all.map(outcomeOf);
  for (const [i, band] of all.entries()) {
    const type = types[i]!;
    const { tier, points } = band;
    // Keeps tier and points as they were, because the next line can move the guild to another tier
    // and the report pays by the old one.
    band.ending = { type, before: { tier, points } };
    // Points never fall below 0: a guild with 10 points that loses ends at 0, not at -5.
    band.points = Math.max(0, points + RANK_POINTS[band.isBye ? 'bye' : type]);
    band.hasFought = true;
    band.vault = new Vault(band.entrants.size);
    for (const entrant of band.entrants.values()) {
      // indexOf gives -1 for somebody who isn't ranked, so the place becomes 0. The check for a
      // share above 0 keeps such an entrant from the bonus key. Everybody ends up with one to
      // three keys.
      const share = rankPercentage(best.indexOf(entrant) + 1, best.length);
      entrant.keys = 1 + Number(type === Outcome.WON) + Number(share > 0 && share < BONUS_KEY_PERCENT);
    }
  }
  // A separate loop, so that the letters go out only when all guilds are settled.
  for (const band of all) for (const [role] of accountMembersOf(band)) sendReport(band, role, best.length);
}

function sendReport(band: DuelGuild, role: Role, count: number): void {
  const { guild, foe, stars, ending, entrants } = band;
  const { type, before } = ending!;
  const row = resultRewards.find(({ guildRank }) => guildRank === before.tier)!;
  const entrant = entrants.get(role.id);
  // A member who didn't sign up has place 0: the line about the rank is left out, but the rewards
  // for the guild's result are still paid.
  const place = entrant ? contributionRanking().indexOf(entrant) + 1 : 0;
  const share = rankPercentage(place, count);
  // The lower bound belongs to a bracket and the upper one doesn't, so a share on a border falls
  // into the next bracket.
  const bracket = rankRewards.find(({ rewardRange: [from, to] }) => share > 0 && from <= share && share < to);
  const lines = [
    foe
      ? `${words[type]}: ${guild.name} has ${stars} stars, ${foe.guild.name} has ${foe.stars}.`
      : `Nobody came to fight ${guild.name}. We call that a victory.`,
    place ? `You are number ${place} of ${count} with ${entrant!.score} points.` : '',
    'The vault is open until the truce ends.',
  ];
  // Types begin at 1: a draw, 3, picks index 2.
  const earned = [row.victory, row.defeat, row.draw][type - 1]!;
  sendRewards(role, 'Your guild in the duel', lines.filter(Boolean).join('<br/><br/>'), [
    ...earned,
    ...(bracket?.rewards ?? []),
  ]);
}

/** Sends the weekly rewards of the tiers to all guilds that have fought. */
export function rewardTiers(): void {
  for (const band of allDuelGuilds().filter(({ hasFought }) => hasFought)) {
    // Uses the tier after the last battle. The lookup by position requires the table to list the
    // tiers in order, starting with 1.
    const { rankName, leaderRewards, viceRewards, memberRewards } = tiers[band.tier - 1]!;
    for (const [role, { job }] of accountMembersOf(band)) {
      const rewards = job === Job.LEADER ? leaderRewards : job === Job.OFFICER ? viceRewards : memberRewards;
      sendRewards(
        role,
        `A week as ${rankName} Guild`,
        `${band.guild.name} has ${band.points} rank points. I bow, as far as my back lets me.`,
        rewards,
      );
    }
    // Without this, the next call would pay the same week again. Only another finished battle sets
    // it back to true.
    band.hasFought = false;
  }
}
