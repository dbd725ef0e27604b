/*
 * Makes a summoned monster of a given level from its table row, with health multiplied by the
 * number of players, and leaves its choice of actions to Wrath.
 */
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { BARROW_KING, monsterRow } from '../../../tables/monsters.ts';
import { Summoned } from '../../world/beings/monsters.ts';
import type { Region } from '../../world/region.ts';
import type { Temper } from '../temper.ts';
import { Wrath } from './wrath.ts';

/** Comes by order, for one player or a few. */
export class BarrowKing extends Summoned {
  constructor(cell: Point, lv: number, players: number, region: Region) {
    super({ ...monsterRow(BARROW_KING), lv }, { centre: cell, radius: 0, rest: 0 }, region);
    // A base health of 1,000 becomes 3,000 for three players.
    const maxHp = this.maxHp * players;
    this.become({ maxHp, currHp: maxHp });
  }

  protected override makeTemper(): Temper {
    return new Wrath(this, this.ground);
  }
}
