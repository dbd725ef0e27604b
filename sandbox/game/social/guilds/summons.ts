import { MINUTE } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { type GroundRow, grounds } from '../../../tables/monsters.ts';
import { zones } from '../../../tables/zones.ts';
import { homeOf } from '../../characters/new-role.ts';
import type { Role } from '../../characters/role.ts';
import { Adventurer } from '../../combat/adventurer.ts';
import { pick } from '../../items/luck.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import { regionOf } from '../../world/region.ts';
import { addTryout } from '../../world/tryouts.ts';
import { clocks } from '../../world/world.ts';
import { callAway, isAwake, people, played } from '../people.ts';
import { Job } from './guild.ts';
import { guildOf, memberOf } from './guilds.ts';
import { tellMembers } from './news.ts';

/** Milliseconds between two times that officers call for help, at least and at most. */
const PAUSE = [6 * MINUTE, 15 * MINUTE] as const;
/** So many levels below the hardest ground it is still worth his while. */
const EASY = 10;
/** How far from the middle of a hunting ground he fights. */
const RADIUS = 5;

const levels = new Map(zones.map(({ id, lv }) => [id, lv]));

/** Where somebody could hunt: about as far from home as his level lets him, wherever he is now. */
function huntingGround({ record: { lv, race } }: Role): GroundRow {
  const land = homeOf(race).slice(0, 2);
  const levelOf = (ground: GroundRow) => levels.get(ground.mapId)!;
  const fit = grounds.filter((ground) => ground.mapId.startsWith(land) && levelOf(ground) <= lv);
  const most = Math.max(...fit.map(levelOf));
  return pick(fit.filter((ground) => levelOf(ground) >= most - EASY));
}

/** Cells from there to what he still goes for. */
const NEAR = 15;

/** Hunts where he has said: whoever has come for him doesn't see him run away. */
class Caller extends Adventurer {
  protected override chooseTarget(now: number): Monster | undefined {
    const { centre } = this.ground;
    const { x, y } = super.chooseTarget(now)?.cellAt(now) ?? centre;
    if (Math.hypot(x - centre.x, y - centre.y) > NEAR) this.target = undefined;
    return this.target;
  }
}

/** Milliseconds that somebody hunts where he has said: a call is also heard later. */
const STAY = 30 * MINUTE;
/** Who has called, and when. */
const callers = new Map<string, number>();

/** An officer goes hunting where the player could, too, and calls all members there. */
function summon(role: Role): void {
  const guild = guildOf(role);
  if (!guild) return;
  const officers = people().filter((one) => guildOf(one) === guild && memberOf(one)!.job <= Job.OFFICER);
  const awake = officers.filter(isAwake);
  const officer = pick(awake.length ? awake : officers);
  if (!officer) return;
  const { mapId, x, y } = huntingGround(role);
  for (const [id, time] of callers) if (time < Date.now() - STAY && callers.delete(id)) callAway(id);
  callAway(officer.id);
  callers.set(officer.id, Date.now());
  const region = regionOf(mapId);
  region.add(new Caller(officer.role, { centre: { x, y }, radius: RADIUS, rest: 6000 }, region));
  tellMembers(guild, MsgId.S2C_244, { str: [officer.role.record.name, mapId, x, y].join(',') });
}

addTryout('summon', 'Summons', 'An officer of your guild calls you', ({ role }) => summon(role));

let due = 0;
clocks.add('summons', (now) => {
  if (now < due || process.env.TESTING) return;
  const isFirst = !due;
  due = now + PAUSE[0] + Math.random() * (PAUSE[1] - PAUSE[0]);
  const members = played().filter(guildOf);
  if (!isFirst && members.length) summon(pick(members));
});
