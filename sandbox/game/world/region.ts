import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { type AnswerGiven, type AnswerId, MsgId } from '../../../src/net/message-proto.ts';
import type { Point } from '../../../src/world/geometry/thing-utils.ts';
import { MapGrid } from '../../../src/world/grid/map-grid.ts';
import { grids } from '../../content/maps.ts';
import { zones } from '../../tables/zones.ts';
import type { Attribute } from '../characters/attributes.ts';
import { isFighter } from '../combat/fighter.ts';
import { liveWithBuffs } from '../combat/lasting.ts';
import type { Being } from './beings/being.ts';
import type { Sight } from './sight.ts';

/** Cells between two who both show their names: else one would stand before the other, or under his name. */
const APART = { x: 3, y: 3 };

/** A map with all that is on it. */
export class Region {
  readonly beings = new Set<Being>();
  /** What the players there see. */
  readonly sights = new Set<Sight>();

  /** Where players arrive. */
  private readonly entry?: Point;

  constructor(readonly mapId: string) {
    this.entry = zones.find(({ id }) => id === mapId)?.entry;
  }

  get grid(): MapGrid {
    return grids.get(this.mapId) ?? MapGrid.unknown;
  }

  add(being: Being): void {
    being.region = this;
    this.beings.add(being);
  }

  /** It goes without a word to those who see it. */
  forget(being: Being): void {
    this.beings.delete(being);
    for (const { known } of this.sights) known.delete(being);
  }

  find(id: string): Being | undefined {
    return [...this.beings].find((being) => being.id === id);
  }

  /** Whether no player or NPC stands there or comes there, and nobody arrives there. */
  hasRoom({ x, y }: Point, self?: Being): boolean {
    const others = [...this.beings].filter((being) => being !== self && (being.kind === 'player' || being.isLandmark));
    return [this.entry, ...others.map(({ goal }) => goal)].every(
      (place) => !place || Math.abs(place.x - x) >= APART.x || Math.abs(place.y - y) >= APART.y,
    );
  }

  /** To all who see it. */
  tell<N extends AnswerId>(about: Being, id: N, body: AnswerGiven<N>): void {
    for (const sight of this.sights) if (sight.known.has(about)) sight.push(id, body);
  }

  step(now: number): void {
    for (const being of this.beings) {
      this.spreadNews(being);
      if (isFighter(being)) liveWithBuffs(being, now);
      being.live(now);
    }
  }

  /** What has changed of it, to all who see it. */
  spreadNews(being: Being): void {
    const news = being.takeNews();
    const looks = news.filter(isLook);
    const others = news.filter((change) => !looks.includes(change));
    if (others.length) this.tell(being, MsgId.S2C_11, { id: being.id, attrs: others });
    if (looks.length) this.tell(being, MsgId.S2C_24, { id: being.id, attrs: looks });
  }
}

/** Only the view needs it. Names matter to more than that. */
const isLook = ({ key }: Attribute): boolean =>
  Number(key) >= NET_ATT.net_type && Number(key) < NET_ATT.net_serverid && Number(key) !== NET_ATT.net_name;

const regions = new Map<string, Region>();

export function regionOf(mapId: string): Region {
  const region = regions.get(mapId) ?? new Region(mapId);
  regions.set(mapId, region);
  return region;
}
