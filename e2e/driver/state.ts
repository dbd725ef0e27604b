import type { CurrencyKey } from '../../src/ui/currencies/currencies.ts';
import type { Point } from './game.ts';

export interface Entity extends Point {
  id: string;
  kind: number;
  cell: Point;
  /** Of whoever can fight. */
  health?: number;
  isDrawn: boolean;
  /** What his hands hold. */
  weapon?: { zhu: string; fu: string };
  /** Both stand over his head. Of the title it is the row. */
  guild: string;
  title: string;
}

/** What the game tells of itself, as far as roads ask for it. */
export interface State {
  steps: string[];
  /** The last messages, such as "C2S_27" and "S2C_27: 0". */
  net: { last: string[] };
  dialogs: string[];
  map: { id: string; view: Point; isSharp: boolean; isUnderWay: boolean };
  /** Only while he stands in the world: `until` waits for him. */
  player: { id: string; cell: Point; action: string; power: number; minAttack: number; maxAttack: number };
  entities: Entity[];
  fight: { target: string | null };
  /** Only while he looks on at one: milliseconds since it began, and everybody's health by his id. */
  playback?: { time: number; health: Record<string, number> };
  /** How the duel of guilds stands for his, and who fights for him there, team by team. */
  duel?: { stage: number; stars: number; formation?: readonly (readonly string[])[] };
  /** Only in the valley: seconds left, below 0 until it begins; by place the side; who raises a flag. */
  battle?: { left: number; resources: readonly number[]; owners: Record<string, number>; bearer: string };
  rising: string[];
  /** What he has of each currency. */
  purse: Record<CurrencyKey, number>;
  /** How many of each piece lie in each container. */
  items: Record<string, Record<string, number>>;
  /** By box: how many letters lie there, and in how many of them is something. */
  mail: readonly { count: number; full: number }[];
  /** By channel, such as "s1.Ava: Hello". */
  chat: Record<string, string[]>;
  /** By their names, whether they are online. */
  friends: Record<string, boolean>;
  /** To which he belongs, or did. */
  guild?: {
    bangpaiName?: string;
    rank?: number;
    lv?: number;
    money?: number;
    info?: string;
    auto?: number;
    limitLv?: number;
    /** His donations of this week. */
    weekJXNum?: number;
    /** The job of each member. */
    roster: Record<string, number>;
    applicants: readonly string[];
  };
  /** What his level and his quests have opened. */
  unlocked: readonly string[];
  quests: { inHand: Record<string, { status: number; count: number[] }>; finished: string[] };
  /** Where a party gathers with him. */
  room?: { mapId: string; members: readonly string[] } | null;
  /** The same for a raid, by whoever has brought a team. */
  raidRoom?: { mapId: string; teams: readonly string[] } | null;
  /** Only while something is shared out. */
  loot?: {
    /** The group that is given away now. */
    live: number;
    /** By group the piece that the player has chosen, or -1. */
    chosen: readonly number[];
    groups: readonly { pieces: readonly string[]; bids: Record<string, number>; winner: string }[];
  };
  /** Only in a dungeon. */
  run?: { bosses: readonly { id: string; isDead: boolean }[]; floor: number };
  /** What he has ordered for money and hasn't got yet, by the ids of the payments. */
  orders: readonly string[];
  /** What he looks at in the auction, the page from 0, and what he sells there himself. */
  auction: {
    lines: readonly { name: string; level: number; price: number; count: number }[];
    page: number;
    own: readonly { name: string; price: number; type: number }[];
  };
  /** Which game the tavern plays, 1 the pond or 2 the cupboard, and the dots that are lit there. */
  cycle: { game: number; isPlaying: boolean; lit: readonly number[] };
  /** At the pond: points today, and of a cast what each shadow is worth, where it swims and how fast. */
  pond: {
    free: number;
    points: number;
    cast?: {
      time: number;
      canThrow: boolean;
      /** Where the net hangs. */
      net: number;
      fish: readonly { x: number; speed: number; layer: number; points: number }[];
      throws: number;
      /** Its points so far. */
      caught: number;
    };
  };
  /** His best time of the day, and as long as he tidies a cupboard how it was at first and is now. */
  cupboard: { free: number; best: number; passed?: number; board?: string; shelves?: readonly string[] };
  /** By their names, with the dots that are lit. */
  feasts: Readonly<Record<string, { isOn: boolean; isStallOpen: boolean; lit: readonly number[] }>>;
  /** By `HuoDongType`, where something can be claimed; and which privileges he has. */
  welfare: { waits: readonly number[]; privileges: readonly number[] };
  /** Of each boss: 0 is locked, 1 can be opened, 2 is open. */
  chests: readonly number[];
}

/** The part of the stage over which nothing of the interface lies. */
const CLEAR = { left: 60, top: 400, right: 640, bottom: 860 };
/** Whoever stands that near to a touch may take it. */
const NEAR = 120;

/** Whether a touch there means the place, or who stands on it, and none of the others. */
export const isClear = (place: Point, others: readonly Point[]): boolean =>
  place.x > CLEAR.left &&
  place.x < CLEAR.right &&
  place.y > CLEAR.top &&
  place.y < CLEAR.bottom &&
  others.every((other) => other === place || Math.hypot(other.x - place.x, other.y - place.y) > NEAR);
