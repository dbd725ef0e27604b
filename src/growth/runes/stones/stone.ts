/*
 * Paints stones for the texture atlas, under a key made of size and quality. Without a quality the
 * key ends in `undefined`, which is the entry for the back of a stone.
 */
import { atlas } from '../../../ui/kit/textures';
import { color, type QualityId, qualities } from '../../../ui/kit/theme';

/** Outline of the stone, in a grid of 100 × 100. */
const STONE_PATH = 'M31 5L68 3L94 27L97 68L73 95L30 97L5 72L3 32Z';
const FACE_PATH = 'M35 15L65 14L85 33L87 65L69 86L33 87L15 68L13 36Z';
const BACK_SPIRAL_PATH = 'M50 50c0-5 8-5 8 1c0 9-17 9-17-2c0-14 26-14 26 2c0 19-35 19-35-3c0-24 44-24 44 4';
/**
 * The path comes within 3 units of the grid's edge and its outline reaches 4.5 beyond the path, so
 * the stroke needs space outside the grid. A stone of 98 gets a texture of 110.
 */
const STONE_MARGIN = 6;

const backColors = { rim: '#7E8AB4', rimLight: '#B9C3E2', face: '#5B6A9E', edge: '#34427A' };

/** Texture of a rune stone without a picture: in the colours of its quality, or face down. */
export const stoneTexture = (size: number, quality?: QualityId) =>
  atlas().get(`stone/${size}/${quality}`, size + STONE_MARGIN * 2, size + STONE_MARGIN * 2, (ctx) => {
    const { rim, rimLight, face, edge } = quality ? qualities[quality] : backColors;
    const [outer, inner] = [new Path2D(STONE_PATH), new Path2D(FACE_PATH)];
    const line = (path: Path2D, colour: string, width: number) => {
      ctx.strokeStyle = colour;
      ctx.lineWidth = width;
      ctx.stroke(path);
    };
    // Comes before the scaling, so that the margin doesn't grow and shrink with the stone.
    ctx.translate(STONE_MARGIN, STONE_MARGIN);
    ctx.scale(size / 100, size / 100);
    ctx.lineJoin = ctx.lineCap = 'round';
    line(outer, color.ink9, 9);
    const body = ctx.createLinearGradient(0, 0, 0, 100);
    body.addColorStop(0, rimLight);
    body.addColorStop(0.35, rim);
    body.addColorStop(1, edge);
    ctx.fillStyle = body;
    ctx.fill(outer);
    const ground = ctx.createRadialGradient(50, 42, 4, 50, 42, 52);
    ground.addColorStop(0, face);
    ground.addColorStop(1, edge);
    ctx.fillStyle = ground;
    ctx.fill(inner);
    line(inner, '#00000040', 2.5);
    if (quality) return;
    const spiral = new Path2D(BACK_SPIRAL_PATH);
    line(spiral, '#26315E', 6);
    // Moves the light line to the lower edge of the dark one, so that the spiral looks carved.
    ctx.translate(0, 2);
    line(spiral, '#96A3CC', 2);
  });
