import { type AssetHold, textures } from '../../../engine/pictures/assets';
import { type Container, Sprite } from '../../../engine/pictures/sprite';
import { motion } from '../../../ui/kit/appear';
import { numberText } from '../../../ui/kit/number';
import { color } from '../../../ui/kit/theme';
import type { FishingRound } from './fishing-round';
import { pondPictureUrl } from './pictures';
import { type Fish, fishKinds, fishX, NET_SINK_MS, netDepth, netX, POND_WIDTH, THROW_PAUSE_MS } from './rules';
import type { Shoal } from './shoal';

/** Distances from the upper edge of the pond's picture to the beam on which the net runs, and to the water. */
export const BEAM_Y = 15;
export const SURFACE_Y = 228;
/** Distances of the hanging net, and of the middle of each water layer. */
const NET_Y = 100;
const WATER_LAYER_Y = [310, 454, 594];
/** Distance of a caught fish below the hoop of the net. */
const CATCH_OFFSET = 44;
/** Size of the pictures of everything that moves, and distance of the hoop from the upper edge of its picture. */
const PICTURE_SIZE = 220;
const HOOP_TOP_OFFSET = 40;
/** Pixels of the pictures for one pixel of the layout. */
const PIXEL_RATIO = 2;
/** Pixels over which the shadow of a fish fades out as the fish swims into the reeds at the edges. */
const FADE_DISTANCE = 50;
/**
 * Half the length of each kind of fish in pixels: the shadow starts to fade when the tip of the fish reaches the reeds.
 */
const halfLengths = [24, 34, 40, 32, 56, 74];
const FISH_COUNT = 15;
/** Milliseconds in which the shadows of another pool appear, a ring spreads, and points rise. */
const SHADOWS_APPEAR_MS = 260;
const RING_SPREAD_MS = 700;
const POINTS_RISE_MS = 900;

/** Makes an invisible sprite. Sprites are hidden with `alpha`, as removing and adding them again costs more time. */
const makeSprite = (): Sprite => new Sprite({ anchor: 0.5, alpha: 0 });

const hoopStops = [NET_Y, ...WATER_LAYER_Y.map((y) => y - CATCH_OFFSET)];

/** Returns the position of the hoop at a depth of the net. The way to the first layer begins above the water. */
function hoopY(depth: number): number {
  const above = Math.min(hoopStops.length - 2, Math.floor(depth));
  return hoopStops[above]! + (hoopStops[above + 1]! - hoopStops[above]!) * (depth - above);
}

/** Everything that moves in the pond. The sprites are created once, and only moved during a round. */
export class PondLife {
  private readonly shadows = Array.from({ length: FISH_COUNT }, makeSprite);
  private readonly ring = makeSprite();
  private readonly caught = makeSprite();
  private readonly net = new Sprite({ anchor: { x: 0.5, y: HOOP_TOP_OFFSET / PICTURE_SIZE } });
  private readonly rope = new Sprite({ anchor: { x: 0.5, y: 0 } });
  private readonly points = numberText(44, color.gold1);
  private readonly holds = new Map<string, AssetHold>();
  private readonly pictures = new Map<string, Sprite['texture']>();
  /** Name of the picture that each sprite shows, or will show when the picture has loaded. */
  private readonly pictureNames = new Map<Sprite, string>();
  private shown?: FishingRound | Shoal;
  private shownAt = 0;
  private look = '';
  private shownThrow = '';

  constructor(place: Container) {
    this.points.anchor.set(0.5);
    this.points.alpha = 0;
    place.addChild(...this.shadows, this.ring, this.caught, this.rope, this.net, this.points);
    this.setSpritePicture(this.net, 'net');
    this.setSpritePicture(this.ring, 'ring');
    this.setSpritePicture(this.rope, 'rope');
    for (const kind of fishKinds.keys()) this.loadPicture(`shadow_${kind}`);
  }

  /** Colour of the pool's light. The net keeps its own colours, so that players see it at night. */
  set light(light: string) {
    for (const shadow of this.shadows) shadow.tint = light;
  }

  release(): void {
    for (const hold of this.holds.values()) hold.release();
  }

  /** Shows the fish of another round or pool. */
  showPond(water: FishingRound | Shoal, look: string): void {
    this.shown = water;
    this.shownAt = water.time;
    this.look = look;
    this.shownThrow = '';
    for (const kind of fishKinds.keys()) this.loadPicture(`fish_${kind}_${look}`);
    for (const i of this.shadows.keys()) this.updateShadow(i);
  }

  updateShadow(i: number): void {
    const one = this.shown?.fish[i];
    if (!one) return;
    const shadow = this.shadows[i]!;
    this.setSpritePicture(shadow, `shadow_${one.kind}`);
    shadow.scale.x = Math.abs(shadow.scale.x) * (one.isLeft ? -1 : 1);
  }

  show(): void {
    const { shown } = this;
    if (!shown) return;
    const { time, fish, throws, caught } = shown;
    const appeared = Math.min(1, (time - this.shownAt) / SHADOWS_APPEAR_MS);
    for (let i = 0; i < FISH_COUNT; i++) this.showFish(this.shadows[i]!, fish[i]!, time, appeared);
    for (const one of caught) if (one && one.at <= time) this.shadows[one.fish]!.alpha = 0;
    const x = netX(throws, time);
    const y = hoopY(netDepth(throws, caught, time));
    this.net.position.set(x, y);
    this.rope.position.set(x, BEAM_Y);
    this.rope.scale.y = (y - BEAM_Y) / this.rope.texture.height;
    this.showThrow(shown, x, y);
  }

  private showFish(shadow: Sprite, fish: Fish, time: number, appeared: number): void {
    const x = fishX(fish, time);
    const far = (Math.min(x, POND_WIDTH - x) - halfLengths[fish.kind]!) / FADE_DISTANCE;
    shadow.alpha = Math.min(1, Math.max(0, far)) * appeared;
    if (far > 0) shadow.position.set(x, WATER_LAYER_Y[fishKinds[fish.kind]!.depth]! + fish.aside);
  }

  private showThrow(shown: FishingRound | Shoal, x: number, y: number): void {
    const { time, throws, caught } = shown;
    const last = throws.length - 1;
    const since = time - (throws[last] ?? Number.NEGATIVE_INFINITY);
    const wet = (since - NET_SINK_MS * 0.7) / RING_SPREAD_MS;
    this.ring.alpha = wet > 0 && wet < 1 ? 1 - wet : 0;
    if (this.ring.alpha) {
      this.ring.position.set(x, SURFACE_Y);
      this.ring.scale.set((0.5 + wet) / PIXEL_RATIO);
    }
    const own = caught[last];
    const held = own ? time - own.at : -1;
    const part = held / POINTS_RISE_MS;
    this.caught.alpha = held >= 0 && since < THROW_PAUSE_MS ? 1 : 0;
    this.points.alpha = held >= 0 && part < 1 ? Math.min(1, 4 * (1 - part)) : 0;
    if (!own || held < 0 || !('pointsOf' in shown)) return;
    this.caught.position.set(x, y + CATCH_OFFSET);
    if (this.points.alpha)
      this.points.position.set(Math.min(POND_WIDTH - 50, x + 108), y - (motion.isReduced ? 0 : part * 70));
    const key = `${shown.seed} ${last}`;
    if (key === this.shownThrow) return;
    this.shownThrow = key;
    const { kind } = shown.fish[own.fish]!;
    this.setSpritePicture(this.caught, `fish_${kind}_${this.look}`);
    this.points.text = `+${shown.pointsOf(own)}`;
    this.points.scale.set(kind === fishKinds.length - 1 ? 2 : 1);
  }

  private setSpritePicture(one: Sprite, what: string): void {
    this.pictureNames.set(one, what);
    this.applyLoadedPicture(one, what);
    this.loadPicture(what);
  }

  private applyLoadedPicture(one: Sprite, what: string): void {
    const texture = this.pictures.get(what);
    if (!texture) return;
    one.texture = texture;
    one.scale.set(Math.sign(one.scale.x) / PIXEL_RATIO, 1 / PIXEL_RATIO);
  }

  /** Loads a picture, and keeps it until the stage is destroyed. */
  private loadPicture(what: string): void {
    if (this.holds.has(what)) return;
    const arrive = (texture: Sprite['texture']) => {
      this.pictures.set(what, texture);
      for (const [one, worn] of this.pictureNames) if (worn === what) this.applyLoadedPicture(one, what);
    };
    this.holds.set(what, textures.load(pondPictureUrl(what), arrive));
  }
}
