import type { Role } from '../../../characters/role.ts';
import { svrTime } from '../../../server/clock.ts';
import { weekOf } from '../../../server/days.ts';

export const Game = { FISHING: 1, TIDYING: 2 } as const;
export type Game = (typeof Game)[keyof typeof Game];

/** Each week the tavern plays the other one. */
export const runningGame = (): Game => (weekOf(svrTime()) % 2 ? Game.FISHING : Game.TIDYING);

/** Whether somebody can play once more without paying: each game says so. */
export const freeTries = new Map<Game, (role: Role) => boolean>();
