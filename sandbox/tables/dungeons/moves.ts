import type { SkillDataRow } from '../../../src/combat/skills/skill-table.ts';
import type { Figure } from './places.ts';

/** Somebody who is there only because of a boss. */
export interface Companion {
  id: string;
  figure: Figure;
  isLord?: true;
  /** What players read while he runs. */
  tip?: string;
}

/** Whom a boss calls: they fight, fly round him and heal him, walk to him and heal him, or run all down and are gone. */
export interface Call extends Companion {
  count: number;
  /** So many times that of any monster. */
  health: number;
  does: 'fight' | 'heal' | 'walk' | 'run';
  /** The part of his health that each one brings who walks to him. */
  gift?: number;
  /** Nothing hurts him while one of them stands. */
  wards?: true;
}

/** Ground that stays, and does something to whoever is on it once a second. */
export interface Pool {
  /** Its row among the traps. */
  look: string;
  skill: SkillDataRow;
  seconds: number;
}

/** One of the things that a boss does. Without more it is a blow of whose place all are warned. */
export interface Move {
  /** Its name or its tip says what helps. */
  skill: SkillDataRow;
  /** The same on the boss's card: what he does, and what helps. */
  text?: string;
  /** What somebody says who knows it; else its name. */
  shout?: string;
  /** Seconds from one to the next. */
  every: number;
  /** He has at most this part of his health, and more than that one. */
  from?: number;
  to?: number;
  /** Only where others are there to answer it. */
  isHeroic?: true;
  /** Only in the abyss. */
  isAbyss?: true;
  /** At whom he aims; else at whoever he fights. */
  whom?: 'all' | 'farthest' | 'loneliest';
  /** By any daze, or by enough harm. */
  breaks?: true;
  /** What he does at once when it wasn't broken. */
  next?: Move;

  calls?: Call;
  /** He comes down where it lands. */
  leaps?: true;
  /** Nobody sees him until it lands. */
  hides?: true;
  /** What stays where it has landed. */
  leaves?: Pool;
  /** He runs along a way that he has shown. */
  rushes?: true;
  /** He gets so much of his health back. */
  heals?: number;
  /** He leaves it on somebody, and it bursts after so many seconds; or on one of each team. */
  marks?: { buff: string; seconds: number; isForEachTeam?: true };
  /** Two are tied to each other, until they are far enough apart. */
  ties?: true;
  /** He holds somebody, and strikes him again and again. */
  holds?: true;
  /** Whoever stands in his ring is dragged to him. */
  pulls?: true;
  /** The two change places. */
  swaps?: true;
  /** One blow for all who stand in its ring; whoever stays outside bears as much alone. */
  shares?: true;
  /** Half of his room, then the other one, so many times. */
  floods?: number;
  /** It falls on whoever he fights when it is ready, with all the weight that he bears by then. */
  weighs?: true;
  /** Nothing hurts him until stones in the corners were struck, one for each team, but at most three. */
  locks?: true;
}

/** Which part of each kind of harm a raid's boss keeps off, and by how much luckier he is than others. */
export type Body = Partial<
  Record<'armor' | 'fire' | 'frost' | 'arcane' | 'nature' | 'shadow' | 'holy' | 'hit' | 'dodge' | 'critical', number>
>;

/** How a boss is. */
export interface Nature {
  moves: readonly Move[];
  body?: Body;
  /** With what he strikes whoever is near, where several teams fight him; else with lightning. */
  blow?: SkillDataRow;
  /** So many times that of a lord, in a normal place: less when much keeps one alone from striking him. */
  health?: number;
  /** The same in a heroic place, where most of it is answered by others. */
  heroicHealth?: number;
  /** With less than this part of his health he goes berserk. */
  rages?: number;
  /** The part of a blow from ahead that gets past his shield, in a normal place and in a heroic one. He is slow to turn. */
  shield?: number;
  heroicShield?: number;
  /** How he looks with half of his health. */
  halved?: Companion;
  /** There are two of them: who is left alone rages. */
  twin?: Companion & {
    /** How the first of them is called. */
    other: string;
    /** Nobody rages: the one who has fallen gets up after so many seconds. */
    rises?: number;
    /** What is said of the two on their card. */
    text?: string;
    /** The second comes when the first has so much of his health left. */
    from?: number;
  };
}

/** By their names. */
export type Natures = Readonly<Record<string, Nature>>;
