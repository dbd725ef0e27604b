import { hash } from '../../../../art/draw/random.ts';
import type { Role } from '../../../characters/role.ts';
import { absentees, personOf, played } from '../../people.ts';
import '../founding.ts';
import { type Guild, Job } from '../guild.ts';
import { guildOf, guilds } from '../guilds.ts';
import {
  barsBrokenBy,
  boutOf,
  breakBars,
  finishChallenge,
  freeChallenges,
  hasChest,
  hasDonated,
  judgeUnlocking,
  note,
  openChest,
  payChallenge,
  unlockBoss,
} from './deeds.ts';
import { featOf, type Hunt, huntsOf } from './hunt.ts';

/** What three minutes bring for each level, at least and at most. */
const USUAL = { least: 1500, most: 2900 };
const usualHarm = (lv: number, luck: number): number =>
  Math.round(lv * (USUAL.least + (USUAL.most - USUAL.least) * luck));

/** Somebody who lives here looks after his guild's bosses. Tells whether he has found something to do. */
export function fightBoss(role: Role): boolean {
  const guild = guildOf(role);
  if (!guild) return false;
  const hunts = [...huntsOf(guild).values()];
  const chest = hunts.find((hunt) => hasChest(role, hunt) && hasDonated(role, hunt));
  const prey = hunts.find(({ isOpen, isFallen }) => isOpen && !isFallen);
  if (chest) openChest(role, chest.row.id);
  else if (prey && freeChallenges(role)) challenge(role, guild, prey);
  else return !prey && unlockNext(guild, hunts);
  return true;
}

function challenge(role: Role, guild: Guild, { row: { id } }: Hunt): void {
  payChallenge(role, id);
  const harm = usualHarm(role.record.lv, Math.random());
  const bout = boutOf(role, guild, id);
  finishChallenge(role, bout, harm, breakBars(role, bout.feat, harm).boxes);
}

/** Officers leave it to those who are played. In some guilds none of them is up in the evening: they have left word. */
function unlockNext(guild: Guild, hunts: readonly Hunt[]): boolean {
  const officers = [...guild.members.values()].filter(({ job }) => job <= Job.OFFICER);
  const next = hunts.find((hunt) => judgeUnlocking(guild, hunt) === 0);
  if (!next || guild.money < next.row.cost1) return false;
  if (officers.some(({ id }) => !personOf(id) && played().some((one) => one.id === id))) return false;
  const officer = officers.flatMap(({ id }) => (absentees.has(id) ? [] : (personOf(id) ?? [])))[0];
  if (officer) unlockBoss(officer.role, next.row.id, true);
  return !!officer;
}

// When the server starts, their week has gone on for a while

/** Bosses that a guild has brought down by then, and how many chests of theirs are open. */
const past: Readonly<Record<string, readonly number[]>> = { Lanternwatch: [38, 29] };

/** Each of them has fought once. */
function lookBack(guild: Guild): void {
  const fallen = past[guild.name] ?? [];
  const hunts = [...huntsOf(guild).values()].slice(0, fallen.length || 1);
  for (const hunt of hunts) hunt.isOpen = true;
  const luck = (id: string, what: string) => (hash(`${id} ${what}`) % 1000) / 1000;
  const hunters = [...guild.members.keys()]
    .flatMap((id) => personOf(id) ?? [])
    .toSorted((one, other) => luck(one.id, 'turn') - luck(other.id, 'turn'));
  for (const hunt of hunts) {
    const { id: mapId } = hunt.row;
    for (const { id, name, lv } of hunters) {
      if (hunt.isFallen) break;
      const harm = usualHarm(lv, luck(id, mapId));
      const bars = barsBrokenBy(harm);
      featOf(id, mapId).bars = bars;
      note(guild, hunt, { id, name }, harm, bars);
    }
  }
  for (const [i, count] of fallen.entries())
    for (const { id } of hunters.slice(0, count)) {
      featOf(id, hunts[i]!.row.id).hasOpened = true;
      hunts[i]!.chests--;
    }
}
for (const guild of guilds.values()) lookBack(guild);
