import type { CurrencyKey } from '../../src/ui/currencies/currencies.ts';
import type { Point } from './game.ts';

export interface Entity extends Point {
  id: string;
  kind: number;
  cell: Point;
  /** Only of characters and monsters that can fight. */
  health?: number;
  isDrawn: boolean;
  /** Item ids of the weapons in the main hand (`zhu`) and in the off hand (`fu`). */
  weapon?: { zhu: string; fu: string };
  /** Guild name and title over the character's head. `title` is the id of its row in the design table. */
  guild: string;
  title: string;
}

/** State of the game as `game.state()` returns it, as far as tests use it. */
export interface State {
  steps: string[];
  /** The last messages, such as "C2S_27" and "S2C_27: 0". */
  net: { last: string[] };
  dialogs: string[];
  map: { id: string; view: Point; isSharp: boolean; isUnderWay: boolean };
  /** The player's character. Missing until the character stands in the world: `until` waits for that. */
  player: { id: string; cell: Point; action: string; power: number; minAttack: number; maxAttack: number };
  entities: Entity[];
  fight: { target: string | null };
  /**
   * Only while the player watches a recorded fight: milliseconds since it began, and the health of all fighters by
   * their ids.
   */
  playback?: { time: number; health: Record<string, number> };
  /** State of the guild duel for the player's guild, and the ids of the members in each of its teams. */
  duel?: { stage: number; stars: number; formation?: readonly (readonly string[])[] };
  /**
   * Only in the valley battle: seconds left (negative before it begins), the side that owns each place, and the id of
   * the character who is raising a flag.
   */
  battle?: { left: number; resources: readonly number[]; owners: Record<string, number>; bearer: string };
  rising: string[];
  /** Amount that the player has of each currency. */
  purse: Record<CurrencyKey, number>;
  /** Number of each item in each bag. */
  items: Record<string, Record<string, number>>;
  /** For each mailbox: the number of mails, and how many of them have attachments. */
  mail: readonly { count: number; full: number }[];
  /** Messages by channel, such as "s1.Ava: Hello". */
  chat: Record<string, string[]>;
  /** Whether each friend is online, by name. */
  friends: Record<string, boolean>;
  /** The guild that the player belongs to, or belonged to. */
  guild?: {
    bangpaiName?: string;
    rank?: number;
    lv?: number;
    money?: number;
    info?: string;
    auto?: number;
    limitLv?: number;
    /** The player's donations this week. */
    weekJXNum?: number;
    /** Rank of each member by name. */
    roster: Record<string, number>;
    applicants: readonly string[];
  };
  /** Features that the player's level and quests have unlocked. */
  unlocked: readonly string[];
  quests: { inHand: Record<string, { status: number; count: number[] }>; finished: string[] };
  /** Room in which a team gathers for a dungeon with the player. */
  room?: { mapId: string; members: readonly string[] } | null;
  /** Room in which a raid gathers. `teams` holds the names of the team leaders. */
  raidRoom?: { mapId: string; teams: readonly string[] } | null;
  /** Only while loot is given away. */
  loot?: {
    /** Index of the group of items that is given away now. */
    live: number;
    /** For each group, the index of the item that the player has chosen, or -1. */
    chosen: readonly number[];
    groups: readonly { pieces: readonly string[]; bids: Record<string, number>; winner: string }[];
  };
  /** Bosses and floor of the dungeon. Only inside one. */
  run?: { bosses: readonly { id: string; isDead: boolean }[]; floor: number };
  /** Payment ids of the purchases for real money that haven't been delivered yet. */
  orders: readonly string[];
  /** The auction: the offers on the open page (`page` counts from 0), and the player's own offers. */
  auction: {
    lines: readonly { name: string; level: number; price: number; count: number }[];
    page: number;
    own: readonly { name: string; price: number; type: number }[];
  };
  /** The tavern's game of this week (1: fishing, 2: tidying a cupboard), and its lit red dots. */
  cycle: { game: number; isPlaying: boolean; lit: readonly number[] };
  /** The fishing game: free casts, today's points, and the fish and the net of the current cast. */
  pond: {
    free: number;
    points: number;
    cast?: {
      time: number;
      canThrow: boolean;
      /** Horizontal position of the net. */
      net: number;
      fish: readonly { x: number; speed: number; layer: number; points: number }[];
      throws: number;
      /** Points of this cast so far. */
      caught: number;
    };
  };
  /**
   * The cupboard game: today's best time, and while it is played the shelves as they were at first and as they are now.
   */
  cupboard: { free: number; best: number; passed?: number; board?: string; shelves?: readonly string[] };
  /** Seasonal events by name, with their lit red dots. */
  feasts: Readonly<Record<string, { isOn: boolean; isStallOpen: boolean; lit: readonly number[] }>>;
  /** Values of `HuoDongType` for which a reward can be claimed, and the ids of the player's privileges. */
  welfare: { waits: readonly number[]; privileges: readonly number[] };
  /** State of the chest of each boss. 0: locked, 1: can be opened, 2: open. */
  chests: readonly number[];
}

/** Part of the stage that no buttons or panels cover. */
const WORLD_AREA = { left: 60, top: 400, right: 640, bottom: 860 };
/** Distance from a touch within which another character can catch it. */
const MIN_DISTANCE = 120;

/** Whether a touch at this point hits the ground or the character there, and nothing else. */
export const isUnobstructed = (place: Point, others: readonly Point[]): boolean =>
  place.x > WORLD_AREA.left &&
  place.x < WORLD_AREA.right &&
  place.y > WORLD_AREA.top &&
  place.y < WORLD_AREA.bottom &&
  others.every((other) => other === place || Math.hypot(other.x - place.x, other.y - place.y) > MIN_DISTANCE);
