import { Rectangle, Texture } from 'pixi.js';
import { getRenderer } from '../../engine/game';
import { AssetCache, type AssetHold, fetchTexture } from '../../engine/pictures/assets';
import { waitForTurn } from '../../engine/skeleton/model-queue';
import { PICTURE_GAP, Sheet } from './atlas';
import { canvasSource, clipRound, type Paint } from './canvas';
import { atlas } from './textures';

const MAX_SHEETS = 4;
const SHEET_SIZE = 1024;
/** Side of a slot in pixels: enough for the picture of an item or a portrait. */
const SLOT_SIZE = 96;
/**
 * Milliseconds for which a picture has to be needed before it is loaded: pictures that scroll past quickly are skipped.
 */
const LOAD_DELAY_MS = 50;

interface SheetSlot {
  sheet: Sheet;
  x: number;
  y: number;
}

interface CachedPicture {
  texture: Texture;
  /** Slot in a shared sheet. `undefined`: the picture has a texture of its own. */
  place?: SheetSlot;
}

let sheetCount = 0;
const freeSlots: SheetSlot[] = [];

/**
 * Cache of pictures from the CDN, painted in the size and style in which they are shown. They stay for as long as there
 * is room.
 */
const pictureCache = new AssetCache(makePicture, ({ texture, place }: CachedPicture) => {
  texture.destroy(!place);
  if (place) freeSlots.push(place);
});

/** Paints a loaded picture into a square. */
type DrawPicture = (ctx: CanvasRenderingContext2D, picture: CanvasImageSource) => void;

/** Functions that paint a picture, by size and name of the style. */
const drawFunctions = new Map<string, DrawPicture>();

/**
 * Loads a square picture, perhaps with round corners. `onReady` may run within the call if the picture is cached. The
 * caller has to release the returned hold when the picture is no longer shown; that also cancels loading.
 */
export function fetchPicture(
  address: string,
  size: number,
  onReady: (texture: Texture) => void,
  radius = 0,
): AssetHold {
  const draw: DrawPicture = (ctx, picture) => {
    clipRound(ctx, size, size, radius);
    ctx.drawImage(picture, 0, 0, size, size);
  };
  return fetchDrawnPicture(address, size, `${radius}`, draw, onReady);
}

/** Same as `fetchPicture`, but painted by `draw`. `style` names the result in the cache and must not contain blanks. */
export function fetchDrawnPicture(
  address: string,
  size: number,
  style: string,
  draw: DrawPicture,
  onReady: (texture: Texture) => void,
): AssetHold {
  const key = `${size} ${style} ${address}`;
  drawFunctions.set(`${size} ${style}`, draw);
  const take = ({ texture }: CachedPicture) => onReady(texture);
  if (pictureCache.has(key)) return pictureCache.load(key, take);
  let hold: AssetHold | undefined;
  const timer = setTimeout(() => {
    hold = pictureCache.load(key, take);
  }, LOAD_DELAY_MS);
  return {
    release() {
      clearTimeout(timer);
      hold?.release();
    },
  };
}

async function makePicture(key: string, signal: AbortSignal): Promise<CachedPicture> {
  const [size, style] = key.split(' ', 2) as [string, string];
  const turn = waitForTurn(key);
  if (turn) await turn;
  const original = await fetchTexture(key.replace(/^\S+ \S+ /, ''), signal);
  try {
    signal.throwIfAborted();
    const draw = drawFunctions.get(`${size} ${style}`)!;
    return paintPicture(Number(size), (ctx) => draw(ctx, original.source.resource));
  } finally {
    original.destroy(true);
  }
}

function paintPicture(size: number, paint: Paint): CachedPicture {
  const place = size <= SLOT_SIZE ? findSlot() : undefined;
  if (place) return { texture: place.sheet.paint(new Rectangle(place.x, place.y, size, size), paint), place };
  const { ctx, source } = canvasSource(size, size, atlas().resolution);
  paint(ctx);
  return { texture: new Texture({ source }) };
}

/**
 * Returns a free slot, if need be the one of the picture that has been unused for the longest time. `undefined` if all
 * pictures are in use.
 */
function findSlot(): SheetSlot | undefined {
  if (!freeSlots.length && sheetCount < MAX_SHEETS) addSheet();
  if (!freeSlots.length) {
    const [longestUnseen] = pictureCache.unusedAddresses();
    if (longestUnseen) pictureCache.free(longestUnseen);
  }
  return freeSlots.pop();
}

function addSheet(): void {
  const sheet = new Sheet(SHEET_SIZE, atlas().resolution);
  const renderer = getRenderer();
  if (renderer) sheet.connect(renderer);
  sheetCount++;
  const step = SLOT_SIZE + PICTURE_GAP;
  for (let y = PICTURE_GAP; y + SLOT_SIZE < SHEET_SIZE; y += step) {
    for (let x = PICTURE_GAP; x + SLOT_SIZE < SHEET_SIZE; x += step) freeSlots.push({ sheet, x, y });
  }
}
