import { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { Node } from '../../engine/node';
import type { AssetHold } from '../../engine/pictures/assets';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { motion } from '../../ui/kit/appear';
import { fillParent, Page } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { House } from './house';
import { characterPositions, INITIAL_SCROLL_OFFSET, TOWN_SIZE, type TownHouse, townHouses } from './houses';
import { TownLife } from './life';
import type { AnimationMark } from './sheet';
import { SIGNPOST_SIZE, Signpost, type SignpostSide } from './signpost';
import { loadTown, type TownPictures } from './town-pictures';

/** Minimum distance of a house's middle from the edges of the view for the house to count as visible. */
const VISIBLE_HOUSE_MARGIN = 26;
/** Height of a house's middle above its foot, in pixels. */
const HOUSE_MIDDLE_HEIGHT = 90;
const SIGNPOST_GAP = 12;
const SCROLL_SECONDS = 0.45;

const isInTheAir = ({ stir }: AnimationMark): boolean => stir === 'gull' || stir === 'cloud';

/** Town that the player can scroll. Everything stands on one node, so that scrolling moves nothing else. */
export class Town extends Component {
  /** Pixels that signposts leave free at the upper edge. */
  clearance = VISIBLE_HOUSE_MARGIN;
  /** Called when the houses have been created. */
  onArrive?: () => void;
  readonly scroll = make(ScrollView, { name: 'scroll', direction: 'both', style: { flexGrow: 1, flexBasis: 0 } });
  houses: readonly House[] = [];
  /** Shown until the pictures have loaded. */
  private readonly blank = make(Page, {
    justify: 'center',
    align: 'center',
    style: fillParent,
    children: make(Label, { look: 'body', text: 'Loading the city…' }),
  });
  private readonly paper = make(Component, { style: { ...TOWN_SIZE } });
  private readonly land = new Node('land');
  private signposts: readonly Signpost[] = [];
  private figures: readonly Component[] = [];
  private holds: readonly AssetHold[] = [];
  private life?: TownLife;
  /** Scale of the town: a screen that is wider than the town shows it larger. */
  private townScale = 1;

  view = () => {
    this.style = { flexGrow: 1, flexBasis: 0, alignItems: 'stretch' };
    this.land.visible = false;
    this.paper.node.addChild(this.land);
    this.scroll.children = this.paper;
    return [this.blank, this.scroll];
  };

  /** Figures of the player's own characters, one for each position on the square. */
  set characterFigures(people: readonly Component[]) {
    this.figures = people;
    for (const [i, { node }] of people.entries()) this.land.addChild(node).position.copyFrom(characterPositions[i]!);
  }

  override onLoad(): void {
    this.holds = loadTown(
      (pictures) => this.createTown(pictures),
      () => this.refreshTextures(),
    );
  }

  override onEnable(): void {
    this.scroll.scrollTo({ x: INITIAL_SCROLL_OFFSET.x * this.townScale, y: INITIAL_SCROLL_OFFSET.y * this.townScale });
  }

  override onResize(width: number, height: number): void {
    this.townScale = Math.max(1, width / TOWN_SIZE.width, height / TOWN_SIZE.height);
    this.land.scale.set(this.townScale);
    this.paper.style = { width: TOWN_SIZE.width * this.townScale, height: TOWN_SIZE.height * this.townScale };
  }

  override update(seconds: number): void {
    const { across, node } = this.scroll;
    if (!motion.isReduced)
      this.life?.update(seconds, across.offset / this.townScale, (across.offset + node.width) / this.townScale);
    this.placeSignposts();
  }

  override onDestroy(): void {
    for (const hold of this.holds) hold.release();
  }

  /** Makes PixiJS read the textures of all sprites again, as it has cached them. */
  private refreshTextures(): void {
    const { parentRenderGroup } = this.land;
    if (parentRenderGroup) parentRenderGroup.structureDidChange = true;
  }

  private createTown(pictures: TownPictures): void {
    const life = new TownLife(pictures);
    const [water, sky, names] = [new Node('water'), new Node('sky'), new Node('names')];
    const streets = make(Component, { name: 'streets', style: { ...TOWN_SIZE } });
    const marks = pictures.sheet.ground;
    life.addThings(
      water,
      marks.filter((mark) => !isInTheAir(mark)),
    );
    life.addThings(sky, marks.filter(isInTheAir));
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
    const post = new Signpost(house, pictures.makeSprite(house.plan.kind), () => this.scrollToHouse(house));
    this.node.addChild(post.node);
    return post;
  }

  private scrollToHouse({ plan }: House): void {
    const { width, height } = this.scroll.node;
    this.scroll.scrollTo(
      { x: plan.x * this.townScale - width / 2, y: plan.y * this.townScale - height * 0.6 },
      SCROLL_SECONDS,
    );
  }

  /** Places each signpost at the nearer edge: as high as its house, or where it covers no visible house. */
  private placeSignposts(): void {
    const { width, height } = this.scroll.node;
    const edges = { left: VISIBLE_HOUSE_MARGIN, right: width - SIGNPOST_SIZE - VISIBLE_HOUSE_MARGIN };
    const taken: Partial<Record<SignpostSide, TakenRange[]>> = {};
    for (const post of this.signposts) {
      const { x, y } = this.middleInView(post.house.plan);
      const side: SignpostSide = x < width / 2 ? 'left' : 'right';
      const isWanted = post.house.isLit && !this.isHouseVisible(post.house.plan);
      if (isWanted) taken[side] ??= this.rangesTakenByHouses(edges[side]);
      const standing = taken[side] ?? [];
      const top = isWanted
        ? findFreePosition(standing, y, this.clearance, height - SIGNPOST_SIZE - VISIBLE_HOUSE_MARGIN)
        : undefined;
      post.visible = top !== undefined;
      if (top === undefined) continue;
      post.placeForHouse(edges[side], top, side);
      standing.push({ top, bottom: top + SIGNPOST_SIZE });
    }
  }

  /** Returns the parts of the edge where a signpost would cover houses. */
  private rangesTakenByHouses(x: number): TakenRange[] {
    const { across, down } = this.scroll;
    return this.houses.flatMap(({ area }) => {
      const left = area.left * this.townScale - across.offset;
      const top = area.top * this.townScale - down.offset;
      if (left > x + SIGNPOST_SIZE || left + area.width * this.townScale < x) return [];
      return { top, bottom: top + area.height * this.townScale };
    });
  }

  private isHouseVisible(house: TownHouse): boolean {
    const { x, y } = this.middleInView(house);
    const { width, height } = this.scroll.node;
    return (
      x > VISIBLE_HOUSE_MARGIN &&
      x < width - VISIBLE_HOUSE_MARGIN &&
      y > VISIBLE_HOUSE_MARGIN &&
      y < height - VISIBLE_HOUSE_MARGIN
    );
  }

  /** Position of a house's middle in the view. */
  private middleInView({ x, y }: TownHouse): { x: number; y: number } {
    const { across, down } = this.scroll;
    return { x: x * this.townScale - across.offset, y: (y - HOUSE_MIDDLE_HEIGHT) * this.townScale - down.offset };
  }
}

/** Part of an edge that is taken. */
interface TakenRange {
  top: number;
  bottom: number;
}

/** Returns the free position for a signpost that is nearest to `wish`. */
function findFreePosition(
  taken: readonly TakenRange[],
  wish: number,
  highest: number,
  lowest: number,
): number | undefined {
  const isFree = (y: number) =>
    y >= highest &&
    y <= lowest &&
    taken.every(({ top, bottom }) => y + SIGNPOST_SIZE + SIGNPOST_GAP <= top || y >= bottom + SIGNPOST_GAP);
  const beside = taken.flatMap(({ top, bottom }) => [top - SIGNPOST_SIZE - SIGNPOST_GAP, bottom + SIGNPOST_GAP]);
  const places = [Math.min(Math.max(wish, highest), lowest), highest, lowest, ...beside].filter(isFree);
  return places.sort((a, b) => Math.abs(a - wish) - Math.abs(b - wish))[0];
}
