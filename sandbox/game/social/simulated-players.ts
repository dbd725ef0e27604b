import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { HOUR } from '../../../src/core/time/time-display.ts';
import { PLATFORM } from '../../../src/login/platform/platform.ts';
import type { Body, PartialBody } from '../../../src/net/bodies.ts';
import { Random } from '../../art/draw/random.ts';
import { listedName, simulatedNames } from '../../tables/characters.ts';
import { type Temper, tempers } from '../../tables/talk.ts';
import { newRole } from '../characters/new-role.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { batchStrengthChanges, restoreHealth } from '../characters/strength.ts';
import { accounts } from '../login/accounts.ts';
import { characterData } from '../login/character-data.ts';
import { newestServer } from '../login/servers.ts';
import { svrTime } from '../server/clock.ts';
import { players } from '../server/player.ts';
import { preparationSteps } from '../server/preparation.ts';
import type { Being } from '../world/beings/being.ts';

/**
 * Functions that equip the character of a simulated player, for example with gear and skills. Called when the character
 * is created. Each feature adds a function.
 */
export const characterSetups: ((role: Role) => void)[] = [];

/** Id of the server on which new players begin. */
export const HOME_SERVER = `s${newestServer.index}`;
const MAX_LEVEL = 60;
/**
 * Number of levels over which simulated players are spread. Levels above `MAX_LEVEL` are cut, so that a quarter of the
 * players has the highest level.
 */
const LEVEL_SPREAD = 80;

const platforms = Object.values(PLATFORM);

/** Simulated player. Real players can't have the same names, as theirs have at most five letters. */
export class SimulatedPlayer {
  readonly id: string;
  readonly race: number;
  readonly vocation: number;
  readonly temper: Temper;
  /** Level that the player had when the server started. */
  readonly lv: number;
  /** Hour of the day at which the player comes online, and the number of hours that the player stays. */
  readonly onlineFromHour: number;
  readonly onlineHours: number;
  /** Id of the platform on which the player plays; empty if the client has no icon for it. */
  readonly pid: string;
  private createdRole?: Role;

  constructor(
    readonly name: string,
    readonly index: number,
    readonly serverId = HOME_SERVER,
  ) {
    const random = new Random(name);
    this.id = `q${index + 1}`;
    // Calculates the level from the index so that neighbours in the list have different levels.
    this.lv = Math.min(MAX_LEVEL, 1 + ((index * 7) % LEVEL_SPREAD));
    this.race = 1 + random.below(7);
    this.vocation = 1 + random.below(6);
    this.temper = random.pick(tempers);
    this.onlineFromHour = random.below(24);
    this.onlineHours = 6 + random.below(12);
    this.pid = platforms[index % (2 * platforms.length)] ?? '';
  }

  /** Character of the player. Created on first use, as this takes a moment. */
  get role(): Role {
    this.createdRole ??= this.createRole();
    return this.createdRole;
  }

  get isCreated(): boolean {
    return !!this.createdRole;
  }

  private createRole(): Role {
    const { id, serverId, name, race, vocation, lv } = this;
    const role = newRole({ id, serverId, name, race, vocation, lv });
    batchStrengthChanges(role, () => {
      for (const equip of characterSetups) equip(role);
    });
    restoreHealth(role);
    return role;
  }
}

const playersById = new Map<string, SimulatedPlayer>();

function addPlayer(name: string, index: number, serverId?: string): SimulatedPlayer {
  const person = new SimulatedPlayer(name, index, serverId);
  playersById.set(person.id, person);
  return person;
}

const homePlayers: readonly SimulatedPlayer[] = simulatedNames.map((name, index) => addPlayer(name, index));

/** Other servers whose players can appear here, and the number of simulated players on each of these servers. */
export const ALLIED_SERVERS = ['s38', 's39', 's40', 's41'];
const PLAYERS_PER_ALLY = 60;
export const alliedPlayers: readonly SimulatedPlayer[] = ALLIED_SERVERS.flatMap((serverId, i) =>
  Array.from({ length: PLAYERS_PER_ALLY }, (_, k) => {
    const index = homePlayers.length + i * PLAYERS_PER_ALLY + k;
    return addPlayer(listedName(index), index, serverId);
  }),
);

const MAX_CHARACTERS = 8;
/** Other characters of a simulated player, who only appear in the player's teams. */
export const otherCharactersOf = oneForEach(
  ({ name, index, serverId }: SimulatedPlayer): readonly SimulatedPlayer[] => {
    const count = new Random(`${name} is many`).below(MAX_CHARACTERS - 1) + 2;
    const first = homePlayers.length + alliedPlayers.length + index * MAX_CHARACTERS;
    return Array.from({ length: count }, (_, i) => addPlayer(listedName(first + i), first + i, serverId));
  },
);

// Creates the simulated characters in the background, so that searches for names and rankings don't have to wait.
preparationSteps.push(() => !!simulatedPlayers().find(({ isCreated: isBorn }) => !isBorn)?.role);

/** Simulated players of this server. They are the same after every start. */
export const simulatedPlayers = (): SimulatedPlayer[] => [...homePlayers];

export const simulatedPlayerOf = (id: string): SimulatedPlayer | undefined => playersById.get(id);

export const accountCharacters = (): Role[] =>
  [...accounts.values()].flatMap(({ roles }) => [...roles.values()].flat());

/** Returns all characters: those of accounts first, then those of simulated players. */
export const allCharacters = (): Role[] => [...accountCharacters(), ...simulatedPlayers().map(({ role }) => role)];

export const findCharacter = (id: string): Role | undefined =>
  simulatedPlayerOf(id)?.role ?? accountCharacters().find((role) => role.id === id);

/** Returns the characters whom players play now. */
export const charactersInPlay = (): Role[] => accountCharacters().filter(({ player }) => player);

/** Figures of simulated players on maps, by id. */
export const figuresOnMaps = new Map<string, Being>();

/** Removes a simulated player's figure from the map, as the player is needed elsewhere. */
export function removeFromMap(id: string): void {
  const walker = figuresOnMaps.get(id);
  walker?.region?.beings.delete(walker);
}

/** Whether a simulated player has a figure on a map. The same player can't be on two maps. */
export function isOnMap(id: string): boolean {
  const walker = figuresOnMaps.get(id);
  return !!walker && (!walker.region || walker.region.beings.has(walker));
}

export function isOnline({ id, player }: Pick<Role, 'id'> & Partial<Pick<Role, 'player'>>): boolean {
  const person = simulatedPlayerOf(id);
  return person ? isSimulatedOnline(person) || isOnMap(id) : !!player && players.has(player);
}

/** Time since which a simulated player is offline, for players who would usually be online. */
export const absentSince = new Map<string, number>();

/** Whether the simulated player is usually online at this hour. */
export function isUsuallyOnline({ onlineFromHour: from, onlineHours: hours }: SimulatedPlayer): boolean {
  const hour = Math.floor(svrTime() / HOUR) % 24;
  return (hour - from + 24) % 24 < hours;
}

/**
 * Whether a simulated player is online now. A figure on a map stays until the real players leave, even if the player is
 * offline.
 */
export const isSimulatedOnline = (person: SimulatedPlayer): boolean =>
  !absentSince.has(person.id) && isUsuallyOnline(person);

/** Describes a character for lists of friends, applicants and search results. */
export function describeContact(role: Role): PartialBody<Body<'HaoYouBuilder'>> {
  const { id, name, serverId, lv, vocation, race } = role.record;
  return {
    id,
    name,
    serverId,
    lv,
    vocation,
    race,
    isOnLine: isOnline(role) ? 1 : 0,
    zhanli: role.netData.getNumber(NET_ATT.net_zhanli),
    touxiangId: characterData.avatar(role),
    junXianId: characterData.militaryRank(role),
  };
}
