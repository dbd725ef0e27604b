import { BuffTiles } from '../../combat/buffs/buff-tiles';
import { make } from '../../engine/make';
import { Column, Row } from '../../ui/kit/box';
import { Portrait } from '../../ui/kit/portrait';
import { avatarPicture } from '../../ui/model/ui-player-head';
import type { Fighter } from './entrants';
import { type Side, sides } from './sides';

const HEIGHT = 44;
/** So many tiles fit for somebody who is alone, and for one of several. */
const rooms = { good: [6, 3], bad: [6, 2] } as const;
const kinds = ['good', 'bad'] as const;

/** What lasts on those of a side: what helps above what harms. Of several each has a line, which begins with his head. */
export class FighterStates extends Column {
  private readonly lists: { id: string; tiles: BuffTiles }[] = [];

  constructor(private readonly side: Side) {
    super();
    this.gap = 12;
    this.style = { width: 318 };
  }

  set fighters(fighters: readonly Fighter[]) {
    const { name, ground, order } = sides[this.side];
    const isTeam = fighters.length > 1;
    this.lists.length = 0;
    const lines = fighters.map((fighter, i) => {
      const lists = kinds.map((kind, j) => {
        const tiles = make(BuffTiles, { name: `${name}_buff${i + 1}_${j + 1}`, kind, isArena: true });
        tiles.room = rooms[kind][isTeam ? 1 : 0];
        tiles.style = { flexDirection: order };
        this.lists.push({ id: fighter.id, tiles });
        return tiles;
      });
      if (!isTeam) return lists.map((list) => this.makeLine([list]));
      const head = make(Portrait, { size: HEIGHT, color: ground, src: avatarPicture(fighter.curTouxinag) });
      return this.makeLine([head, ...lists]);
    });
    this.refill(lines);
  }

  /** They stand in the ring. */
  begin(): void {
    for (const { id, tiles } of this.lists) tiles.owner = id;
  }

  /** Time has stood still for them. */
  renew(): void {
    for (const { tiles } of this.lists) tiles.renew();
  }

  private makeLine(parts: readonly (Portrait | BuffTiles)[]) {
    return (
      <Row gap={8} style={{ flexDirection: sides[this.side].order, height: HEIGHT }}>
        {parts}
      </Row>
    );
  }
}
