import { DENSITY, drawPage, type PartRegion } from './page.ts';
import { bonePosition, type Ease, type Keys, type Movement, type Pair, type Rig, type Slot } from './rig.ts';

const RUNTIME_VERSION = '4.3.13';

export type Model = {
  json: string;
  atlas: string;
  png: Buffer;
};

/** Handles of the curve to the next keyframe, as parts of the time and of the change. */
const CURVES: Record<Exclude<Ease, 'even' | 'step'>, readonly [number, number, number, number]> = {
  soft: [0.42, 0, 0.58, 1],
  in: [0.55, 0, 0.95, 0.35],
  out: [0.05, 0.65, 0.45, 1],
};

const roundNumber = (value: number) => +value.toFixed(3);

/** Converts a rig into the three files of a model. */
export function toModel(file: string, rig: Rig, density = DENSITY): Model {
  const page = drawPage(file, rig, density);
  const boneIndex = new Map(rig.bones.map((bone, i) => [bone.name, i]));
  const attachments = (wear: (part: string) => { part: string; tint?: string } | undefined) =>
    Object.fromEntries(
      rig.slots.flatMap((slot) => {
        const worn = slot.parts.flatMap((name) => {
          const { part, tint } = wear(name) ?? {};
          if (!part) return [];
          const region = page.regions.get(part);
          const shown = region ? attachment(rig, slot, region, boneIndex) : { type: 'point' };
          const own = {
            ...(part !== name && { path: part }),
            ...(tint && { path: part, color: `${tint.slice(1)}ff` }),
          };
          return [[name, { ...shown, ...own }]];
        });
        return worn.length ? [[slot.name, Object.fromEntries(worn)]] : [];
      }),
    );
  const { default: usual, ...others } = rig.skins ?? {};
  const json = {
    skeleton: { hash: file, spine: RUNTIME_VERSION, x: -rig.size.width / 2, y: 0, ...rig.size },
    bones: rig.bones.map(({ name, parent, x = 0, y = 0 }) => ({
      name,
      parent,
      x: roundNumber(x * rig.scale[0]),
      y: roundNumber(y * rig.scale[1]),
    })),
    slots: rig.slots.map((slot) => ({
      name: slot.name,
      bone: slot.bone,
      attachment: slot.hidden ? undefined : slot.parts[0],
      blend: slot.glow ? 'additive' : undefined,
      color: slot.tint?.slice(1),
    })),
    skins: [
      { name: 'default', attachments: attachments((part) => usual?.[part] ?? { part }) },
      ...(rig.rage
        ? [
            {
              name: 'rage',
              attachments: attachments((part) => (page.regions.has(part) ? { part, tint: rig.rage } : undefined)),
            },
          ]
        : []),
      ...Object.entries(others).map(([name, worn]) => ({
        name,
        attachments: attachments((part) => worn[part]),
      })),
    ],
    animations: Object.fromEntries(
      Object.entries(rig.movements).map(([name, movement]) => [name, animation(movement, rig.scale)]),
    ),
  };
  return { json: JSON.stringify(json), atlas: page.atlas, png: page.picture.toBuffer('image/png') };
}

function attachment(rig: Rig, slot: Slot, region: PartRegion, boneIndex: ReadonlyMap<string, number>): object {
  const { density } = region;
  const box = {
    x: (region.x + region.width / 2) / density,
    y: -(region.y + region.height / 2) / density,
    width: region.width / density,
    height: region.height / density,
  };
  if (slot.span) return ribbonMesh(rig, slot, slot.span, box, boneIndex);
  const [x, y] = slot.offset ?? [0, 0];
  if (!slot.frame) return box;
  const [across, up] = rig.scale;
  return {
    x: roundNumber(x * across),
    y: roundNumber(y * up),
    width: roundNumber(slot.frame * across),
    height: roundNumber(slot.frame * up),
    rotation: slot.turn,
  };
}

/**
 * Mesh of a strip of squares that bends between two bones. The nearer a corner is to the second bone, the more it
 * follows that bone.
 */
function ribbonMesh(
  rig: Rig,
  slot: Slot,
  { from, to, area }: NonNullable<Slot['span']>,
  box: { x: number; y: number; width: number; height: number },
  boneIndex: ReadonlyMap<string, number>,
): object {
  const COLUMNS = 5;
  const inPixels = (name: string) =>
    bonePosition(rig, name).map((value, axis) => value * rig.scale[axis]!) as [number, number];
  const [start, end, home] = [inPixels(from), inPixels(to), inPixels(slot.bone)];
  const { x, y, width, height } = area ?? box;
  const corners = (row: 0 | 1) => Array.from({ length: COLUMNS + 1 }, (_, i) => [row ? COLUMNS - i : i, row] as const);
  const ring = [...corners(0), ...corners(1)]; // corners run round the outside, as the format needs it
  const vertices = ring.flatMap(([column, row]) => {
    const px = home[0] + x + (column / COLUMNS - 0.5) * width;
    const py = home[1] + y + (0.5 - row) * height;
    const weight = Math.min(1, Math.max(0, (px - start[0]) / (end[0] - start[0])));
    const hold = (name: string, place: Pair, share: number) => [
      boneIndex.get(name)!,
      roundNumber(px - place[0]),
      roundNumber(py - place[1]),
      roundNumber(share),
    ];
    return [2, ...hold(from, start, 1 - weight), ...hold(to, end, weight)];
  });
  const last = ring.length - 1;
  const triangles = Array.from({ length: COLUMNS }, (_, i) => [
    i,
    i + 1,
    last - i,
    i + 1,
    last - i - 1,
    last - i,
  ]).flat();
  const uvs = ring.flatMap(([column, row]) => [column / COLUMNS, row]);
  return { type: 'mesh', uvs, triangles, vertices, hull: ring.length, width, height };
}

function animation({ bones, slots = {} }: Movement, scale: Pair): object {
  const scaled = (keys: Keys<Pair>): Keys<Pair> =>
    keys.map(([time, [x, y], ease]) => [time, [x * scale[0], y * scale[1]], ease]);
  return {
    bones: Object.fromEntries(
      Object.entries(bones).map(([name, { turn, move, size }]) => [
        name,
        {
          rotate:
            turn &&
            timeline(
              turn.map(([time, value, ease]) => [time, [value], ease]),
              ['value'],
            ),
          translate: move && timeline(scaled(move), ['x', 'y']),
          scale: size && timeline(size, ['x', 'y']),
        },
      ]),
    ),
    slots: Object.fromEntries(
      Object.entries(slots).map(([name, { part, colour }]) => [
        name,
        {
          attachment: part?.map(([time, shown]) => ({ time: roundNumber(time), name: shown })),
          rgba: colour?.map(([time, value, ease]) => ({
            time: roundNumber(time),
            color: value.slice(1),
            ...(ease === 'step' && { curve: 'stepped' }),
          })),
        },
      ]),
    ),
  };
}

function timeline(keys: Keys<readonly number[]>, names: readonly string[]): object[] {
  const still = keys.every(([, value]) => String(value) === String(keys[0]![1]));
  return (still ? [[0, keys[0]![1]] as const] : keys).map(([time, value, ease = 'soft'], i) => ({
    time: roundNumber(time),
    ...Object.fromEntries(names.map((name, axis) => [name, roundNumber(value[axis]!)])),
    ...(!still && i < keys.length - 1 && { curve: curve(keys[i]!, keys[i + 1]!, ease) }),
  }));
}

/**
 * Curve to the next keyframe. The format needs the handles as absolute times and values, four numbers for each axis.
 */
function curve(
  [time, value]: Keys<readonly number[]>[number],
  [nextTime, next]: Keys<readonly number[]>[number],
  ease: Ease,
) {
  if (ease === 'even') return undefined;
  if (ease === 'step') return 'stepped';
  const [t1, v1, t2, v2] = CURVES[ease];
  const at = (part: number) => time + (nextTime - time) * part;
  return value.flatMap((from, axis) => {
    const way = next[axis]! - from;
    return [at(t1), from + way * v1, at(t2), from + way * v2].map(roundNumber);
  });
}
