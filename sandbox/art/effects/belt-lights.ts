import type { SKRSContext2D } from '@napi-rs/canvas';
import { line } from '../draw/paint.ts';
import { mapValues } from '../draw/tables.ts';
import type { Movement, Pair, Rig, Slot, SlotTrack, Track } from '../rig/rig.ts';
import { barShine, spark } from './bursts.ts';

/** Half the length of the bar below the belt, in game pixels. */
const HALF_BAR_LENGTH = 285;
/** Outline of the gate over the belt, round its middle. */
const GATE_OUTLINE = 'M-66 77V-53Q-66 -75 -44 -75H44Q66 -75 66 -53V77';
const gateCorners: readonly Pair[] = [
  [-66, -60],
  [-66, 10],
  [-52, 72],
  [52, 72],
  [66, 10],
  [66, -60],
];

function drawGate(g: SKRSContext2D): void {
  for (const width of [34, 26, 19]) line(g, '#ffffff2c', width, GATE_OUTLINE);
  line(g, '#ffffff', 10, GATE_OUTLINE);
}

const gateTrack: Track = {
  size: [
    [0, [1, 1], 'out'],
    [0.5, [1.14, 1.14]],
  ],
};
const haloTrack: Track = {
  size: [
    [0, [0.4, 0.4], 'out'],
    [0.14, [2.1, 2.1]],
    [0.5, [1.4, 1.4]],
  ],
};
const fadingColour: SlotTrack['colour'] = [
  [0, '#fff3c0ff', 'even'],
  [0.14, '#fff3c0ff', 'out'],
  [0.5, '#ffc24a00'],
];

const lightParts: Readonly<Record<string, { part: string; track: Track; colour?: SlotTrack['colour'] }>> = {
  halo: { part: 'glow', track: haloTrack, colour: fadingColour },
  gate: { part: 'gate', track: gateTrack, colour: fadingColour },
  ...Object.fromEntries(
    gateCorners.map(([x, y], i) => [
      `corner${i}`,
      { part: 'star', track: spark(0.04, [x, y], [x * 1.7, y * 1.5 + 12], i % 2 ? 0.7 : 1, 0.5) },
    ]),
  ),
};

const names = Object.keys(lightParts);
const movement: Movement = {
  bones: mapValues(lightParts, ({ track }) => track),
  slots: mapValues(lightParts, ({ colour }) => ({ colour })),
};

/** Adds keyframes to a movement that show its slots, which are hidden by default. */
const withVisibleSlots = (slots: readonly Slot[], { bones, slots: tracks }: Movement): Movement => ({
  bones,
  slots: Object.fromEntries(slots.map(({ name, parts }) => [name, { ...tracks?.[name], part: [[0, parts[0]!]] }])),
});

/**
 * Lights for a belt with a gate: the gate flashes when it takes something from the belt, and light runs along the bar
 * when that is full.
 */
export function beltLights(): Rig {
  const bar = barShine(HALF_BAR_LENGTH);
  const slots = names.map((name): Slot => ({ name, bone: name, parts: [lightParts[name]!.part], glow: true }));
  return {
    ...bar,
    parts: { ...bar.parts, gate: drawGate },
    bones: [...bar.bones, ...names.map((name) => ({ name, parent: 'root' }))],
    slots: [...bar.slots, ...slots].map((slot) => ({ ...slot, hidden: true })),
    movements: {
      kuang_fg: withVisibleSlots(slots, movement),
      jindutiao: withVisibleSlots(bar.slots, bar.movements.animation!),
    },
  };
}
