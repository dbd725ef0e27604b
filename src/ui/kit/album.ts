import { Rectangle, Texture } from 'pixi.js';
import { getRenderer } from '../../engine/game';
import { AssetCache, fetchTexture, type Hold } from '../../engine/pictures/assets';
import { turnOf } from '../../engine/skeleton/turns';
import { GAP, Sheet } from './atlas';
import { canvasSource, clipRound, type Paint } from './canvas';
import { atlas } from './textures';

const SHEETS = 4;
const SIDE = 1024;
/** Room for the picture of an item or a head. */
const PLACE = 96;
/** Milliseconds that somebody has to want a picture: what is flung past isn't asked for. */
const GLANCE = 50;

interface Place {
  sheet: Sheet;
  x: number;
  y: number;
}

interface Picture {
  texture: Texture;
  /** None when it has a texture of its own. */
  place?: Place;
}

let sheets = 0;
const free: Place[] = [];

/** Pictures from the content network as they are shown. They stay for as long as there is room. */
const pictures = new AssetCache(makePicture, ({ texture, place }: Picture) => {
  texture.destroy(!place);
  if (place) free.push(place);
});

/** Paints a picture into a square. */
type Draw = (ctx: CanvasRenderingContext2D, picture: CanvasImageSource) => void;

/** By size and name. */
const styles = new Map<string, Draw>();

/**
 * A square picture from an address, perhaps with round corners and perhaps within the call. Whoever asks gives back the
 * hold when he no longer shows it, also to cancel.
 */
export function fetchPicture(address: string, size: number, onReady: (texture: Texture) => void, radius = 0): Hold {
  const draw: Draw = (ctx, picture) => {
    clipRound(ctx, size, size, radius);
    ctx.drawImage(picture, 0, 0, size, size);
  };
  return fetchDrawn(address, size, `${radius}`, draw, onReady);
}

/** The same in a style of its own, which has a name without blanks. */
export function fetchDrawn(
  address: string,
  size: number,
  style: string,
  draw: Draw,
  onReady: (texture: Texture) => void,
): Hold {
  const key = `${size} ${style} ${address}`;
  styles.set(`${size} ${style}`, draw);
  const take = ({ texture }: Picture) => onReady(texture);
  if (pictures.has(key)) return pictures.load(key, take);
  let hold: Hold | undefined;
  const timer = setTimeout(() => {
    hold = pictures.load(key, take);
  }, GLANCE);
  return {
    release() {
      clearTimeout(timer);
      hold?.release();
    },
  };
}

async function makePicture(key: string, signal: AbortSignal): Promise<Picture> {
  const [size, style] = key.split(' ', 2) as [string, string];
  const turn = turnOf(key);
  if (turn) await turn;
  const original = await fetchTexture(key.replace(/^\S+ \S+ /, ''), signal);
  try {
    signal.throwIfAborted();
    const draw = styles.get(`${size} ${style}`)!;
    return paint(Number(size), (ctx) => draw(ctx, original.source.resource));
  } finally {
    original.destroy(true);
  }
}

function paint(size: number, paint: Paint): Picture {
  const place = size <= PLACE ? findPlace() : undefined;
  if (place) return { texture: place.sheet.paint(new Rectangle(place.x, place.y, size, size), paint), place };
  const { ctx, source } = canvasSource(size, size, atlas().resolution);
  paint(ctx);
  return { texture: new Texture({ source }) };
}

/** The picture that nobody has seen for the longest time gives way. Nothing when all are in sight. */
function findPlace(): Place | undefined {
  if (!free.length && sheets < SHEETS) addSheet();
  if (!free.length) {
    const [longestUnseen] = pictures.unused();
    if (longestUnseen) pictures.free(longestUnseen);
  }
  return free.pop();
}

function addSheet(): void {
  const sheet = new Sheet(SIDE, atlas().resolution);
  const renderer = getRenderer();
  if (renderer) sheet.connect(renderer);
  sheets++;
  const step = PLACE + GAP;
  for (let y = GAP; y + PLACE < SIDE; y += step) {
    for (let x = GAP; x + PLACE < SIDE; x += step) free.push({ sheet, x, y });
  }
}
