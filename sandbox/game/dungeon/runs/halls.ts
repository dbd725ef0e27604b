import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import type { Dungeon, Room } from '../../../tables/dungeons/all-dungeons.ts';
import { REDUCED_FORCE, raidStrength } from '../../../tables/dungeons/difficulty.ts';
import { monsterRow } from '../../../tables/monsters.ts';
import type { Role } from '../../characters/role.ts';
import { Boss } from '../../combat/boss/boss.ts';
import type { Fighter } from '../../combat/fighter.ts';
import type { Character } from '../../world/beings/characters.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import type { Region } from '../../world/region.ts';
import { cellToPixels } from '../../world/strolling.ts';
import { Companion } from '../companions/companion.ts';
import { SINGLE_SQUAD } from '../companions/squad.ts';
import type { Fellow, Party } from '../party.ts';
import { Inmate } from './inmate.ts';

/** Fewest monsters in a group. Small teams meet smaller groups of monsters than large teams. */
const MIN_GROUP_SIZE = 5;

/** Room of a dungeon, with a boss or a group of monsters. */
export class Hall {
  readonly boss?: Boss;
  private readonly monsters: Monster[];
  private readonly isPack: boolean;

  /** `heads`: number of characters for whom the dungeon is made; 0 in a normal dungeon. */
  constructor(
    private readonly room: Room,
    private readonly entry: Point,
    private readonly region: Region,
    private readonly heads: number,
  ) {
    if (room.boss) this.boss = new Boss(monsterRow(room.boss), room, region, heads);
    if (this.boss && !heads) this.boss.force = REDUCED_FORCE;
    const pack = room.pack?.slice(0, Math.max(heads, MIN_GROUP_SIZE));
    this.monsters = this.boss ? [this.boss] : makeGroup({ ...room, pack }, entry, region, heads);
    this.isPack = !this.boss && heads > 0;
    for (const one of this.monsters) region.add(one);
  }

  get living(): Monster[] {
    return this.monsters.filter((one) => !one.isDead && this.region.beings.has(one));
  }

  /** The first monster in this room that has an enemy, and the enemy; undefined if there is no fight. */
  get currentFight(): readonly [one: Monster, enemy: Fighter] | undefined {
    for (const one of this.living) {
      const enemy = !one.isImmune && [...one.fight.grudges.keys()].find(({ isDead }) => !isDead);
      if (enemy) return [one, enemy];
    }
    return undefined;
  }

  /** In heroic dungeons the whole group of monsters fights as soon as one monster has an enemy. */
  live(): void {
    const [, enemy] = (this.isPack && this.currentFight) || [];
    if (!enemy) return;
    for (const { fight, isImmune } of this.living) if (!isImmune && !fight.grudges.size) fight.grudges.set(enemy, 1);
  }

  /** Adds another monster, which comes from the back of the room. */
  addMonster(): Monster {
    const { room, entry, region, heads } = this;
    const [one] = makeGroup(
      { ...room, pack: room.pack!.slice(0, 1) },
      entry,
      region,
      heads,
      REINFORCEMENT_DISTANCE,
    ) as [Monster];
    this.monsters.push(one);
    region.add(one);
    return one;
  }
}

/** Creates the rooms of a dungeon, in the order of the path. */
export function createHalls({ rooms, entry, raid }: Dungeon, region: Region, heads: number): Hall[] {
  if (raid) region.difficultyFactor *= raidStrength(raid);
  return rooms.map((room) => new Hall(room, entry, region, heads));
}

/**
 * Cells from the middle of a room to the group of monsters, away from the entry; cells from the middle to
 * reinforcements; and the radius of the group.
 */
const GROUP_DISTANCE = 2;
const REINFORCEMENT_DISTANCE = 5;
const GROUP_RADIUS = 2.5;

/** Creates a group of monsters that stand together at the back, so that players who enter aren't surrounded at once. */
function makeGroup(
  { pack = [], x, y }: Room,
  entry: Point,
  region: Region,
  heads: number,
  behind = GROUP_DISTANCE,
): Monster[] {
  const way = Math.hypot(x - entry.x, y - entry.y);
  const [centreX, centreY] = [x + ((x - entry.x) / way) * behind, y + ((y - entry.y) / way) * behind];
  const ground = { centre: { x: Math.round(centreX), y: Math.round(centreY) }, radius: GROUP_RADIUS, rest: 6000 };
  return pack.map((id) => new Inmate(monsterRow(id), ground, region, heads));
}

/** Cells between characters who arrive together, the number in a row, and where each row begins. */
const ARRIVAL_DISTANCE = 2;
const ROW_SIZE = 7;
const ROW_OFFSETS = [0, 2, -2, -4, -6];

/** Cell on which a member arrives. A row is filled from the middle to both sides. */
export const arrivalOf = ({ x, y }: Point, index: number): Point => {
  const place = index % ROW_SIZE;
  return {
    x: x + Math.ceil(place / 2) * (place % 2 ? ARRIVAL_DISTANCE : -ARRIVAL_DISTANCE),
    y: y + ROW_OFFSETS[Math.floor(index / ROW_SIZE) % ROW_OFFSETS.length]!,
  };
};

/** Creates the team members whom nobody plays. */
export function makeCompanions(
  party: Party,
  leader: Character,
  { entry }: Dungeon,
  region: Region,
  players: readonly Character[] = [leader],
): Companion[] {
  const { fellows, teams = [] } = party;
  const made = new Map<Role, Companion>();
  const playerOf = (role?: Role) => players.find((one) => one.role === role);
  /**
   * The leader of a team follows the leader of all teams. A hired company follows the team that has hired the company.
   */
  const leaderOf = ({ role, master }: Fellow): Character => {
    const team = teams.find(({ members }) => members.includes(role));
    const host = team?.kind === 'hired' ? teams.find(({ gid }) => gid === team.follows) : team;
    const head = host?.members.find((one, i) => i === 0 && one !== role);
    return playerOf(master) ?? playerOf(head) ?? companionOf(head) ?? leader;
  };
  const companionOf = (role?: Role): Companion | undefined => {
    const fellow = fellows.find((one) => one.role === role);
    if (!role || !fellow || made.has(role)) return role && made.get(role);
    const team = teams.findIndex(({ members }) => members.includes(role));
    const isLed = team > 0 && teams[team]!.members[0] === role;
    const squad = team < 0 ? SINGLE_SQUAD : { number: team, of: teams.length, isLed };
    const companion = new Companion(fellow, leaderOf(fellow), region, squad);
    companion.standAt(cellToPixels(arrivalOf(entry, players.length + fellows.indexOf(fellow))));
    made.set(role, companion);
    return companion;
  };
  const companions = fellows.map(({ role }) => companionOf(role)!);
  for (const one of companions) region.add(one);
  return companions;
}
