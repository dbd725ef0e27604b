import { type Hold, textures } from '../../../engine/pictures/assets';
import { type Container, Sprite } from '../../../engine/pictures/sprite';
import { motion } from '../../../ui/kit/appear';
import { numbers } from '../../../ui/kit/number';
import { color } from '../../../ui/kit/theme';
import type { Cast } from './cast';
import { addressOf } from './pictures';
import type { Shoal } from './shoal';
import { type Fish, fishX, kinds, netDepth, netX, PAUSE, SINK, WIDTH } from './waters';

/** From the upper edge of the pond's picture: the beam on which the net runs, and the water. */
export const BEAM = 15;
export const SURFACE = 228;
/** Where the hoop of the net hangs, and the middle of each layer of water. */
const HANGS = 100;
const LAYERS = [310, 454, 594];
/** How far below the hoop a fish lies. */
const BAG = 44;
/** Of the pictures of all that moves; the hoop lies so far below the upper edge of its own. */
const SIDE = 220;
const HOOP = 40;
/** Pixels of the pictures to one of ours. */
const SHARP = 2;
/** In so many pixels a shadow fades into the reeds. */
const SHORE = 50;
/** From the middle of each kind to where it may touch the reeds. */
const lengths = [24, 34, 40, 32, 56, 74];
const MOST = 15;
/** Milliseconds in which the shadows of another water appear, a ring spreads, and points rise. */
const APPEARS = 260;
const SPREADS = 700;
const RISES = 900;

/** What isn't seen keeps its place among the others: to leave and to come back costs more. */
const sprite = (): Sprite => new Sprite({ anchor: 0.5, alpha: 0 });

const stops = [HANGS, ...LAYERS.map((y) => y - BAG)];

/** From its depth: the way to the first layer begins above the water. */
function hoopY(depth: number): number {
  const above = Math.min(stops.length - 2, Math.floor(depth));
  return stops[above]! + (stops[above + 1]! - stops[above]!) * (depth - above);
}

/** All that moves in the pond. It is made once, and only placed while somebody plays. */
export class PondLife {
  private readonly shadows = Array.from({ length: MOST }, sprite);
  private readonly ring = sprite();
  private readonly caught = sprite();
  private readonly net = new Sprite({ anchor: { x: 0.5, y: HOOP / SIDE } });
  private readonly rope = new Sprite({ anchor: { x: 0.5, y: 0 } });
  private readonly points = numbers(44, color.gold1);
  private readonly holds = new Map<string, Hold>();
  private readonly pictures = new Map<string, Sprite['texture']>();
  /** What each of them shows, or will when its picture has come. */
  private readonly worn = new Map<Sprite, string>();
  private shown?: Cast | Shoal;
  private shownAt = 0;
  private look = '';
  private told = '';

  constructor(place: Container) {
    this.points.anchor.set(0.5);
    this.points.alpha = 0;
    place.addChild(...this.shadows, this.ring, this.caught, this.rope, this.net, this.points);
    this.wear(this.net, 'net');
    this.wear(this.ring, 'ring');
    this.wear(this.rope, 'rope');
    for (const kind of kinds.keys()) this.fetch(`shadow_${kind}`);
  }

  /** The net is seen as well at night. */
  set light(light: string) {
    for (const shadow of this.shadows) shadow.tint = light;
  }

  release(): void {
    for (const hold of this.holds.values()) hold.release();
  }

  /** Another water, or what swims there now. */
  open(water: Cast | Shoal, look: string): void {
    this.shown = water;
    this.shownAt = water.time;
    this.look = look;
    this.told = '';
    for (const kind of kinds.keys()) this.fetch(`fish_${kind}_${look}`);
    for (const i of this.shadows.keys()) this.dress(i);
  }

  dress(i: number): void {
    const one = this.shown?.fish[i];
    if (!one) return;
    const shadow = this.shadows[i]!;
    this.wear(shadow, `shadow_${one.kind}`);
    shadow.scale.x = Math.abs(shadow.scale.x) * (one.isLeft ? -1 : 1);
  }

  show(): void {
    const { shown } = this;
    if (!shown) return;
    const { time, fish, throws, caught } = shown;
    const appeared = Math.min(1, (time - this.shownAt) / APPEARS);
    for (let i = 0; i < MOST; i++) this.showFish(this.shadows[i]!, fish[i]!, time, appeared);
    for (const one of caught) if (one && one.at <= time) this.shadows[one.fish]!.alpha = 0;
    const x = netX(throws, time);
    const y = hoopY(netDepth(throws, caught, time));
    this.net.position.set(x, y);
    this.rope.position.set(x, BEAM);
    this.rope.scale.y = (y - BEAM) / this.rope.texture.height;
    this.showThrow(shown, x, y);
  }

  private showFish(shadow: Sprite, fish: Fish, time: number, appeared: number): void {
    const x = fishX(fish, time);
    const far = (Math.min(x, WIDTH - x) - lengths[fish.kind]!) / SHORE;
    shadow.alpha = Math.min(1, Math.max(0, far)) * appeared;
    if (far > 0) shadow.position.set(x, LAYERS[kinds[fish.kind]!.depth]! + fish.aside);
  }

  private showThrow(shown: Cast | Shoal, x: number, y: number): void {
    const { time, throws, caught } = shown;
    const last = throws.length - 1;
    const since = time - (throws[last] ?? Number.NEGATIVE_INFINITY);
    const wet = (since - SINK * 0.7) / SPREADS;
    this.ring.alpha = wet > 0 && wet < 1 ? 1 - wet : 0;
    if (this.ring.alpha) {
      this.ring.position.set(x, SURFACE);
      this.ring.scale.set((0.5 + wet) / SHARP);
    }
    const own = caught[last];
    const held = own ? time - own.at : -1;
    const part = held / RISES;
    this.caught.alpha = held >= 0 && since < PAUSE ? 1 : 0;
    this.points.alpha = held >= 0 && part < 1 ? Math.min(1, 4 * (1 - part)) : 0;
    if (!own || held < 0 || !('pointsOf' in shown)) return;
    this.caught.position.set(x, y + BAG);
    if (this.points.alpha)
      this.points.position.set(Math.min(WIDTH - 50, x + 108), y - (motion.isReduced ? 0 : part * 70));
    const key = `${shown.seed} ${last}`;
    if (key === this.told) return;
    this.told = key;
    const { kind } = shown.fish[own.fish]!;
    this.wear(this.caught, `fish_${kind}_${this.look}`);
    this.points.text = `+${shown.pointsOf(own)}`;
    this.points.scale.set(kind === kinds.length - 1 ? 2 : 1);
  }

  private wear(one: Sprite, what: string): void {
    this.worn.set(one, what);
    this.dressIn(one, what);
    this.fetch(what);
  }

  private dressIn(one: Sprite, what: string): void {
    const texture = this.pictures.get(what);
    if (!texture) return;
    one.texture = texture;
    one.scale.set(Math.sign(one.scale.x) / SHARP, 1 / SHARP);
  }

  /** It stays as long as the stage. */
  private fetch(what: string): void {
    if (this.holds.has(what)) return;
    const arrive = (texture: Sprite['texture']) => {
      this.pictures.set(what, texture);
      for (const [one, worn] of this.worn) if (worn === what) this.dressIn(one, what);
    };
    this.holds.set(what, textures.load(addressOf(what), arrive));
  }
}
