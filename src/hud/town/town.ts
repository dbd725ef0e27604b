import { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { Node } from '../../engine/node';
import type { Hold } from '../../engine/pictures/assets';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { motion } from '../../ui/kit/appear';
import { Page, whole } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { House } from './house';
import { FIRST_OFFSET, stands, TOWN, type TownHouse, townHouses } from './houses';
import { TownLife } from './life';
import type { Mark } from './sheet';
import { SIDE, type Side, Signpost } from './signpost';
import { loadTown, type TownPictures } from './town-pictures';

/** A house counts as seen when its middle is so far from the edges. */
const MARGIN = 26;
const MIDDLE = 90;
const GAP = 12;
const JOURNEY = 0.45;

const isInTheAir = ({ stir }: Mark): boolean => stir === 'gull' || stir === 'cloud';

/** The town under the finger. All of it stands on one sheet of paper, and scrolling moves nothing else. */
export class Town extends Component {
  /** Signposts begin so far below the upper edge. */
  clearance = MARGIN;
  /** The houses are there. */
  onArrive?: () => void;
  readonly scroll = make(ScrollView, { name: 'scroll', direction: 'both', style: { flexGrow: 1, flexBasis: 0 } });
  houses: readonly House[] = [];
  /** Until the pictures have come. */
  private readonly blank = make(Page, {
    justify: 'center',
    align: 'center',
    style: whole,
    children: make(Label, { look: 'body', text: 'Loading the city…' }),
  });
  private readonly paper = make(Component, { style: { ...TOWN } });
  private readonly land = new Node('land');
  private signposts: readonly Signpost[] = [];
  private figures: readonly Component[] = [];
  private holds: readonly Hold[] = [];
  private life?: TownLife;
  /** A wide screen sees it larger, before it sees its end. */
  private size = 1;

  view = () => {
    this.style = { flexGrow: 1, flexBasis: 0, alignItems: 'stretch' };
    this.land.visible = false;
    this.paper.node.addChild(this.land);
    this.scroll.children = this.paper;
    return [this.blank, this.scroll];
  };

  /** The player's own characters, each for a stand on the square. */
  set people(people: readonly Component[]) {
    this.figures = people;
    for (const [i, { node }] of people.entries()) this.land.addChild(node).position.copyFrom(stands[i]!);
  }

  override onLoad(): void {
    this.holds = loadTown(
      (pictures) => this.build(pictures),
      () => this.repaint(),
    );
  }

  override onEnable(): void {
    this.scroll.scrollTo({ x: FIRST_OFFSET.x * this.size, y: FIRST_OFFSET.y * this.size });
  }

  override onResize(width: number, height: number): void {
    this.size = Math.max(1, width / TOWN.width, height / TOWN.height);
    this.land.scale.set(this.size);
    this.paper.style = { width: TOWN.width * this.size, height: TOWN.height * this.size };
  }

  override update(seconds: number): void {
    const { across, node } = this.scroll;
    if (!motion.isReduced)
      this.life?.update(seconds, across.offset / this.size, (across.offset + node.width) / this.size);
    this.placeSignposts();
  }

  override onDestroy(): void {
    for (const hold of this.holds) hold.release();
  }

  /** PixiJS has noted which picture each part shows. */
  private repaint(): void {
    const { parentRenderGroup } = this.land;
    if (parentRenderGroup) parentRenderGroup.structureDidChange = true;
  }

  private build(pictures: TownPictures): void {
    const life = new TownLife(pictures);
    const [water, sky, names] = [new Node('water'), new Node('sky'), new Node('names')];
    const streets = make(Component, { name: 'streets', style: { ...TOWN } });
    const marks = pictures.sheet.ground;
    life.add(
      water,
      marks.filter((mark) => !isInTheAir(mark)),
    );
    life.add(sky, marks.filter(isInTheAir));
    this.houses = townHouses.map((plan) => new House(plan, pictures, life));
    streets.node.addChild(...this.fromBackToFront());
    names.addChild(...this.houses.map(({ plate }) => plate.node));
    sky.ignoresTouch = true;
    this.land.addChild(pictures.ground, water, streets.node, sky, names);
    this.signposts = [...this.houses]
      .sort((a, b) => a.plan.y - b.plan.y)
      .map((house) => this.makeSignpost(house, pictures));
    this.life = life;
    this.land.visible = true;
    this.blank.destroy();
    this.onArrive?.();
  }

  private fromBackToFront(): Node[] {
    const standing = [
      ...this.houses.map(({ node, plan }) => ({ node, foot: plan.y })),
      ...this.figures.map(({ node }) => ({ node, foot: node.y })),
    ];
    return standing.sort((a, b) => a.foot - b.foot).map(({ node }) => node);
  }

  private makeSignpost(house: House, pictures: TownPictures): Signpost {
    const post = new Signpost(house, pictures.sprite(house.plan.kind), () => this.goTo(house));
    this.node.addChild(post.node);
    return post;
  }

  private goTo({ plan }: House): void {
    const { width, height } = this.scroll.node;
    this.scroll.scrollTo({ x: plan.x * this.size - width / 2, y: plan.y * this.size - height * 0.6 }, JOURNEY);
  }

  /** At the edge that is nearer, as high as the house that it leads to, or where none stands that can be seen. */
  private placeSignposts(): void {
    const { width, height } = this.scroll.node;
    const edges = { left: MARGIN, right: width - SIDE - MARGIN };
    const taken: Partial<Record<Side, Stretch[]>> = {};
    for (const post of this.signposts) {
      const { x, y } = this.placeOf(post.house.plan);
      const side: Side = x < width / 2 ? 'left' : 'right';
      const isWanted = post.house.isLit && !this.isSeen(post.house.plan);
      if (isWanted) taken[side] ??= this.standingAt(edges[side]);
      const standing = taken[side] ?? [];
      const top = isWanted ? findRoom(standing, y, this.clearance, height - SIDE - MARGIN) : undefined;
      post.visible = top !== undefined;
      if (top === undefined) continue;
      post.standAt(edges[side], top, side);
      standing.push({ top, bottom: top + SIDE });
    }
  }

  /** Houses that a signpost would cover there. */
  private standingAt(x: number): Stretch[] {
    const { across, down } = this.scroll;
    return this.houses.flatMap(({ area }) => {
      const left = area.left * this.size - across.offset;
      const top = area.top * this.size - down.offset;
      if (left > x + SIDE || left + area.width * this.size < x) return [];
      return { top, bottom: top + area.height * this.size };
    });
  }

  private isSeen(house: TownHouse): boolean {
    const { x, y } = this.placeOf(house);
    const { width, height } = this.scroll.node;
    return x > MARGIN && x < width - MARGIN && y > MARGIN && y < height - MARGIN;
  }

  /** The middle of a house, on the screen. */
  private placeOf({ x, y }: TownHouse): { x: number; y: number } {
    const { across, down } = this.scroll;
    return { x: x * this.size - across.offset, y: (y - MIDDLE) * this.size - down.offset };
  }
}

/** What stands at an edge takes so much of it. */
interface Stretch {
  top: number;
  bottom: number;
}

/** The free place for a signpost that is nearest to where it would like to stand. */
function findRoom(taken: readonly Stretch[], wish: number, highest: number, lowest: number): number | undefined {
  const isFree = (y: number) =>
    y >= highest && y <= lowest && taken.every(({ top, bottom }) => y + SIDE + GAP <= top || y >= bottom + GAP);
  const beside = taken.flatMap(({ top, bottom }) => [top - SIDE - GAP, bottom + GAP]);
  const places = [Math.min(Math.max(wish, highest), lowest), highest, lowest, ...beside].filter(isFree);
  return places.sort((a, b) => Math.abs(a - wish) - Math.abs(b - wish))[0];
}
