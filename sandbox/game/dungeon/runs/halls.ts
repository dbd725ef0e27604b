import type { Place, Room } from '../../../tables/dungeons/places.ts';
import { monsterRow } from '../../../tables/monsters.ts';
import type { Role } from '../../characters/role.ts';
import { Wrath } from '../../combat/boss/wrath.ts';
import type { Character } from '../../world/beings/characters.ts';
import { type Monster, Summoned } from '../../world/beings/monsters.ts';
import type { Region } from '../../world/region.ts';
import type { Fellow, Party } from '../party.ts';

/** A room of a dungeon with whoever waits in it. */
export class Hall {
  readonly boss?: Monster;
  private readonly inmates: readonly Monster[];
  private readonly isPack: boolean;

  /** `heads`: how many fight there; 0 in a normal place. */
  constructor(
    room: Room,
    private readonly region: Region,
    heads: number,
  ) {
    if (room.boss) this.boss = makeBoss(room, region, heads);
    this.inmates = this.boss ? [this.boss] : makePack(room, region);
    this.isPack = !this.boss && heads > 0;
    for (const one of this.inmates) region.add(one);
  }

  get living(): Monster[] {
    return this.inmates.filter(({ isDead }) => !isDead);
  }

  /** In heroic places all come when one of them has an enemy. */
  live(): void {
    if (!this.isPack) return;
    const { living } = this;
    const [enemy] = living.flatMap(({ fight }) => [...fight.grudges.keys()]);
    if (enemy) for (const { fight } of living) if (!fight.grudges.size) fight.grudges.set(enemy, 1);
  }

  clear(): void {
    for (const one of this.inmates) this.region.beings.delete(one);
  }
}

/** In the order of the way. */
export const furnish = ({ rooms }: Place, region: Region, heads: number): Hall[] =>
  rooms.map((room) => new Hall(room, region, heads));

const groundOf = ({ x, y, width, height }: Room) => ({
  centre: { x: Math.round(x), y: Math.round(y) },
  radius: Math.min(width, height) / 2 - 1,
  rest: 6000,
});

const makePack = (room: Room, region: Region): Monster[] =>
  (room.pack ?? []).map((id) => new Summoned(monsterRow(id), groundOf(room), region));

class Lord extends Summoned {
  protected override makeTemper(): Wrath {
    return new Wrath(this, this.ground);
  }
}

const makeBoss = (room: Room, region: Region, _heads: number): Monster =>
  new Lord(monsterRow(room.boss!), { ...groundOf(room), radius: 0 }, region);

/** Those of the party whom nobody plays. */
export const makeCompanions = (_party: Party, _leader: Character, _region: Region): Character[] => [];

/** Who could come along. */
export const partnersOf = (_role: Role): Fellow[] => [];
