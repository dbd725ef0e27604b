import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { GENTLE, hardnessOf } from '../../../tables/dungeons/hardness.ts';
import type { Place, Room } from '../../../tables/dungeons/places.ts';
import { monsterRow } from '../../../tables/monsters.ts';
import type { Role } from '../../characters/role.ts';
import { Boss } from '../../combat/boss/boss.ts';
import type { Fighter } from '../../combat/fighter.ts';
import type { Character } from '../../world/beings/characters.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import type { Region } from '../../world/region.ts';
import { inPixels } from '../../world/strolling.ts';
import { Companion } from '../companions/companion.ts';
import { ONLY } from '../companions/squad.ts';
import type { Fellow, Party } from '../party.ts';
import { Inmate } from './inmate.ts';

/** Where many could come and only a few have, fewer wait for them, but never less than that. */
const FEWEST = 5;

/** A room of a dungeon with whoever waits in it. */
export class Hall {
  readonly boss?: Boss;
  private readonly inmates: Monster[];
  private readonly isPack: boolean;

  /** `heads`: how many fight there; 0 in a normal place. */
  constructor(
    private readonly room: Room,
    private readonly entry: Point,
    private readonly region: Region,
    private readonly heads: number,
  ) {
    if (room.boss) this.boss = new Boss(monsterRow(room.boss), room, region, heads);
    if (this.boss && !heads) this.boss.force = GENTLE;
    const pack = room.pack?.slice(0, Math.max(heads, FEWEST));
    this.inmates = this.boss ? [this.boss] : makePack({ ...room, pack }, entry, region, heads);
    this.isPack = !this.boss && heads > 0;
    for (const one of this.inmates) region.add(one);
  }

  get living(): Monster[] {
    return this.inmates.filter((one) => !one.isDead && this.region.beings.has(one));
  }

  /** The first of them who fights somebody, and whom. */
  get quarrel(): readonly [one: Monster, enemy: Fighter] | undefined {
    for (const one of this.living) {
      const enemy = !one.isImmune && [...one.fight.grudges.keys()].find(({ isDead }) => !isDead);
      if (enemy) return [one, enemy];
    }
    return undefined;
  }

  /** In heroic places all come when one of them has an enemy. */
  live(): void {
    const [, enemy] = (this.isPack && this.quarrel) || [];
    if (!enemy) return;
    for (const { fight, isImmune } of this.living) if (!isImmune && !fight.grudges.size) fight.grudges.set(enemy, 1);
  }

  /** One more of them comes from behind. */
  reinforce(): Monster {
    const { room, entry, region, heads } = this;
    const [one] = makePack({ ...room, pack: room.pack!.slice(0, 1) }, entry, region, heads, FARTHER) as [Monster];
    this.inmates.push(one);
    region.add(one);
    return one;
  }
}

/** In the order of the way. */
export function furnish({ rooms, entry, raid }: Place, region: Region, heads: number): Hall[] {
  if (raid) region.hardness *= hardnessOf(raid);
  return rooms.map((room) => new Hall(room, entry, region, heads));
}

/** Cells behind the middle of their room where they wait, and round that place. */
const BEHIND = 2;
const FARTHER = 5;
const RADIUS = 2.5;

/** They stay together, so that nobody who comes in is among them at once. */
function makePack({ pack = [], x, y }: Room, entry: Point, region: Region, heads: number, behind = BEHIND): Monster[] {
  const way = Math.hypot(x - entry.x, y - entry.y);
  const [centreX, centreY] = [x + ((x - entry.x) / way) * behind, y + ((y - entry.y) / way) * behind];
  const ground = { centre: { x: Math.round(centreX), y: Math.round(centreY) }, radius: RADIUS, rest: 6000 };
  return pack.map((id) => new Inmate(monsterRow(id), ground, region, heads));
}

/** Cells between those who arrive together, how many stand beside each other, and where the next ones stand. */
const APART = 2;
const ROW = 7;
const ROWS = [0, 2, -2, -4, -6];

/** Where each of them arrives: from the middle to both sides. */
export const arrivalOf = ({ x, y }: Point, index: number): Point => {
  const place = index % ROW;
  return {
    x: x + Math.ceil(place / 2) * (place % 2 ? APART : -APART),
    y: y + ROWS[Math.floor(index / ROW) % ROWS.length]!,
  };
};

/** Those of the party whom nobody plays. */
export function makeCompanions(
  party: Party,
  leader: Character,
  { entry }: Place,
  region: Region,
  players: readonly Character[] = [leader],
): Companion[] {
  const { fellows, teams = [] } = party;
  const made = new Map<Role, Companion>();
  const playerOf = (role?: Role) => players.find((one) => one.role === role);
  /** Whoever leads his team follows the leader of all; a hired one stays with those whom it was hired for. */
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
    const squad = team < 0 ? ONLY : { number: team, of: teams.length, isLed };
    const companion = new Companion(fellow, leaderOf(fellow), region, squad);
    companion.standAt(inPixels(arrivalOf(entry, players.length + fellows.indexOf(fellow))));
    made.set(role, companion);
    return companion;
  };
  const companions = fellows.map(({ role }) => companionOf(role)!);
  for (const one of companions) region.add(one);
  return companions;
}
