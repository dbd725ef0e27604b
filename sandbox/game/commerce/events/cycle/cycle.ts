import type { Role } from '../../../characters/role.ts';
import { svrTime } from '../../../server/clock.ts';
import { weekOf } from '../../../server/days.ts';

export const Game = { FISHING: 1, TIDYING: 2 } as const;
export type Game = (typeof Game)[keyof typeof Game];

/** The game that is played in the tavern this week. The two games take turns. */
export const runningGame = (): Game => (weekOf(svrTime()) % 2 ? Game.FISHING : Game.TIDYING);

/** Functions by game that tell whether a player can play again for free. */
export const hasFreeTry = new Map<Game, (role: Role) => boolean>();
