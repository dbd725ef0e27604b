import { BuffTiles } from '../../combat/buffs/buff-tiles';
import { make } from '../../engine/make';
import { Column, Row } from '../../ui/kit/box';
import { Portrait } from '../../ui/kit/portrait';
import { avatarPicture } from '../../ui/model/ui-player-head';
import type { Fighter } from './entrants';
import { type Side, sides } from './sides';

const ROW_HEIGHT = 44;
/** Number of buff tiles that fit in a row: for a single fighter, and for each of a team. */
const maxBuffTiles = { good: [6, 3], bad: [6, 2] } as const;
const buffKinds = ['good', 'bad'] as const;

/** Buffs and debuffs of one side's fighters. In a team, each fighter who has any has a row that begins with his portrait. */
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
      const lists = buffKinds.map((kind, j) => {
        const tiles = make(BuffTiles, { name: `${name}_buff${i + 1}_${j + 1}`, kind, isArena: true });
        tiles.maxTiles = maxBuffTiles[kind][isTeam ? 1 : 0];
        tiles.style = { flexDirection: order };
        this.lists.push({ id: fighter.id, tiles });
        return tiles;
      });
      if (!isTeam) return lists.map((list) => this.makeFighterRow([list]));
      const head = make(Portrait, {
        size: ROW_HEIGHT,
        color: ground,
        src: avatarPicture(fighter.curTouxinag),
        visible: false,
      });
      const showHead = () => {
        head.visible = lists.some(({ visible }) => visible);
      };
      for (const tiles of lists) tiles.onChange = showHead;
      return this.makeFighterRow([head, ...lists]);
    });
    this.replaceChildren(lines);
  }

  /** Binds the tiles to the fighters, once they are in the ring. */
  bindBuffsToFighters(): void {
    for (const { id, tiles } of this.lists) tiles.owner = id;
  }

  /** Updates the tiles after a pause in the fight. */
  updateBuffTiles(): void {
    for (const { tiles } of this.lists) tiles.restartTimers();
  }

  private makeFighterRow(parts: readonly (Portrait | BuffTiles)[]) {
    return (
      <Row gap={8} style={{ flexDirection: sides[this.side].order, height: ROW_HEIGHT }}>
        {parts}
      </Row>
    );
  }
}
