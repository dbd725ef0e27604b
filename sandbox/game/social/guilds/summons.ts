import { MINUTE } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { type GroundRow, grounds } from '../../../tables/monsters.ts';
import { zones } from '../../../tables/zones.ts';
import { startMapOf } from '../../characters/new-role.ts';
import type { Role } from '../../characters/role.ts';
import { Adventurer } from '../../combat/adventurer.ts';
import { pickRandom } from '../../items/random.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import { addWorldCommand } from '../../world/gm-commands.ts';
import { regionOf } from '../../world/region.ts';
import { worldUpdates } from '../../world/world.ts';
import { charactersInPlay, isSimulatedOnline, removeFromMap, simulatedPlayers } from '../simulated-players.ts';
import { Job } from './guild.ts';
import { guildOf, memberOf } from './guilds.ts';
import { sendToMembers } from './updates.ts';

/** Milliseconds between two calls by a guild officer, at least and at most. */
const CALL_INTERVAL_MS = [6 * MINUTE, 15 * MINUTE] as const;
/** Levels below the hardest suitable hunting ground at which a ground is still suitable. */
const MAX_LEVELS_BELOW = 10;
/** Radius in cells of the area in which the calling officer hunts. */
const AREA_RADIUS = 5;

const levels = new Map(zones.map(({ id, lv }) => [id, lv]));

/**
 * Returns a random hunting ground on the maps of the character's faction, near the highest level that the character can
 * hunt.
 */
function huntingGround({ record: { lv, race } }: Role): GroundRow {
  const land = startMapOf(race).slice(0, 2);
  const levelOf = (ground: GroundRow) => levels.get(ground.mapId)!;
  const fit = grounds.filter((ground) => ground.mapId.startsWith(land) && levelOf(ground) <= lv);
  const most = Math.max(...fit.map(levelOf));
  return pickRandom(fit.filter((ground) => levelOf(ground) >= most - MAX_LEVELS_BELOW));
}

/** Most cells between the middle of the hunting ground and a monster that the officer attacks. */
const MAX_TARGET_DISTANCE = 15;

/** Simulated officer who has called the guild's members, and stays near the place of the call. */
class CallingOfficer extends Adventurer {
  protected override chooseTarget(now: number): Monster | undefined {
    const { centre } = this.ground;
    const { x, y } = super.chooseTarget(now)?.cellAt(now) ?? centre;
    if (Math.hypot(x - centre.x, y - centre.y) > MAX_TARGET_DISTANCE) this.target = undefined;
    return this.target;
  }
}

/** Milliseconds that an officer keeps hunting after the call, as members may come late. */
const HUNT_MS = 30 * MINUTE;
/** Time of each officer's last call. */
const calledAt = new Map<string, number>();

/** Puts an officer on a hunting ground that suits the player, and calls all members to this place. */
function callMembers(role: Role): void {
  const guild = guildOf(role);
  if (!guild) return;
  const officers = simulatedPlayers().filter((one) => guildOf(one) === guild && memberOf(one)!.job <= Job.OFFICER);
  const awake = officers.filter(isSimulatedOnline);
  const officer = pickRandom(awake.length ? awake : officers);
  if (!officer) return;
  const { mapId, x, y } = huntingGround(role);
  for (const [id, time] of calledAt) if (time < Date.now() - HUNT_MS && calledAt.delete(id)) removeFromMap(id);
  removeFromMap(officer.id);
  calledAt.set(officer.id, Date.now());
  const region = regionOf(mapId);
  region.add(new CallingOfficer(officer.role, { centre: { x, y }, radius: AREA_RADIUS, rest: 6000 }, region));
  sendToMembers(guild, MsgId.S2C_244, { str: [officer.role.record.name, mapId, x, y].join(',') });
}

addWorldCommand('summon', 'Summons', 'An officer of your guild calls you', ({ role }) => callMembers(role));

let nextCallAt = 0;
worldUpdates.add('summons', (now) => {
  if (now < nextCallAt || process.env.TESTING) return;
  const isFirst = !nextCallAt;
  nextCallAt = now + CALL_INTERVAL_MS[0] + Math.random() * (CALL_INTERVAL_MS[1] - CALL_INTERVAL_MS[0]);
  const members = charactersInPlay().filter(guildOf);
  if (!isFirst && members.length) callMembers(pickRandom(members));
});
