import { hash } from '../../../../art/draw/random.ts';
import type { Role } from '../../../characters/role.ts';
import { absentSince, charactersInPlay, simulatedPlayerOf } from '../../simulated-players.ts';
import '../simulated-guilds.ts';
import { type Guild, Job } from '../guild.ts';
import { guildOf, guilds } from '../guilds.ts';
import {
  addDamage,
  barsBrokenBy,
  breakBars,
  challengeRecordOf,
  finishChallenge,
  freeChallenges,
  hasChest,
  hasDonated,
  openChest,
  payChallenge,
  unlockBoss,
  unlockRefusal,
} from './boss-actions.ts';
import { bossRecordOf, type GuildBossHunt, huntsOf } from './hunt.ts';

/** Damage of a simulated member in a challenge, for each level of the member: at least and at most. */
const DAMAGE_PER_LEVEL = { least: 1500, most: 2900 };
const challengeDamage = (lv: number, luck: number): number =>
  Math.round(lv * (DAMAGE_PER_LEVEL.least + (DAMAGE_PER_LEVEL.most - DAMAGE_PER_LEVEL.least) * luck));

/**
 * Lets a simulated member open a chest, challenge a boss or unlock the next boss. Returns whether there was anything to
 * do.
 */
export function fightBoss(role: Role): boolean {
  const guild = guildOf(role);
  if (!guild) return false;
  const hunts = [...huntsOf(guild).values()];
  const chest = hunts.find((hunt) => hasChest(role, hunt) && hasDonated(role, hunt));
  const prey = hunts.find(({ isOpen, isFallen }) => isOpen && !isFallen);
  if (chest) openChest(role, chest.row.id);
  else if (prey && freeChallenges(role)) challengeBoss(role, guild, prey);
  else return !prey && unlockNext(guild, hunts);
  return true;
}

function challengeBoss(role: Role, guild: Guild, { row: { id } }: GuildBossHunt): void {
  payChallenge(role, id);
  const harm = challengeDamage(role.record.lv, Math.random());
  const bout = challengeRecordOf(role, guild, id);
  finishChallenge(role, bout, harm, breakBars(role, bout.feat, harm).boxes);
}

/**
 * Unlocks the next boss, unless a real player is an officer and should decide. The simulated officer needn't be online,
 * as some guilds have no officer online in the evening.
 */
function unlockNext(guild: Guild, hunts: readonly GuildBossHunt[]): boolean {
  const officers = [...guild.members.values()].filter(({ job }) => job <= Job.OFFICER);
  const next = hunts.find((hunt) => unlockRefusal(guild, hunt) === 0);
  if (!next || guild.money < next.row.cost1) return false;
  if (officers.some(({ id }) => !simulatedPlayerOf(id) && charactersInPlay().some((one) => one.id === id)))
    return false;
  const officer = officers.flatMap(({ id }) => (absentSince.has(id) ? [] : (simulatedPlayerOf(id) ?? [])))[0];
  if (officer) unlockBoss(officer.role, next.row.id, true);
  return !!officer;
}

// Boss fights of this week when the server starts

/** Guilds that have defeated bosses when the server starts, with the number of opened chests for each boss. */
const chestsOpenedBefore: Readonly<Record<string, readonly number[]>> = { Lanternwatch: [38, 29] };

/** Simulates one challenge of each boss by each simulated member. */
function simulateWeekSoFar(guild: Guild): void {
  const fallen = chestsOpenedBefore[guild.name] ?? [];
  const hunts = [...huntsOf(guild).values()].slice(0, fallen.length || 1);
  for (const hunt of hunts) hunt.isOpen = true;
  const luck = (id: string, what: string) => (hash(`${id} ${what}`) % 1000) / 1000;
  const hunters = [...guild.members.keys()]
    .flatMap((id) => simulatedPlayerOf(id) ?? [])
    .toSorted((one, other) => luck(one.id, 'turn') - luck(other.id, 'turn'));
  for (const hunt of hunts) {
    const { id: mapId } = hunt.row;
    for (const { id, name, lv } of hunters) {
      if (hunt.isFallen) break;
      const harm = challengeDamage(lv, luck(id, mapId));
      const bars = barsBrokenBy(harm);
      bossRecordOf(id, mapId).bars = bars;
      addDamage(guild, hunt, { id, name }, harm, bars);
    }
  }
  for (const [i, count] of fallen.entries())
    for (const { id } of hunters.slice(0, count)) {
      bossRecordOf(id, hunts[i]!.row.id).hasOpened = true;
      hunts[i]!.chests--;
    }
}
for (const guild of guilds.values()) simulateWeekSoFar(guild);
