import { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import type { WildRow } from '../../../tables/monsters.ts';
import { tables } from '../../../tables/tables.ts';
import { Monster } from '../../world/beings/monsters.ts';
import type { Region } from '../../world/region.ts';
import type { Temper } from '../temper.ts';
import { Wrath } from './wrath.ts';

const ID = '20006';

/** Comes by order, for one player or a few. */
export class BarrowKing extends Monster {
  constructor(cell: Point, lv: number, players: number, region: Region) {
    const row = (tables.get(DataFileName.MonsterData) as readonly WildRow[]).find(({ id }) => id === ID)!;
    super({ ...row, lv }, { centre: cell, radius: 0, rest: 0 }, region);
    const maxHp = this.maxHp * players;
    this.become({ maxHp, currHp: maxHp });
  }

  protected override makeTemper(): Temper {
    return new Wrath(this, this.ground);
  }

  protected override comeBack(): void {
    this.home.beings.delete(this);
  }
}
