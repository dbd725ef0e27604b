import { BodyEquipParts as Place } from '../../../src/core/constants/codes.ts';
import type { Hex } from '../draw/colour.ts';
import type { Part } from '../draw/outline.ts';
import { paint } from '../draw/paint.ts';
import { mapValues } from '../draw/tables.ts';
import type { Rig, Slot } from '../rig/rig.ts';
import { enlarged } from './figure.ts';
import { chestPieces, footPieces, handPieces, headPieces, legPieces, shoulderPieces } from './look-outlines.ts';

type Draw = Rig['parts'][string];

interface Kind {
  place: number;
  pieces: Readonly<Record<string, Part<never>>>;
  /** The slots that they lie over. The second is the far limb's. */
  over: readonly [near: string, far?: string];
}

const kinds: readonly Kind[] = [
  { place: Place.TOUKUI, pieces: headPieces, over: ['lids'] },
  { place: Place.JIANBANG, pieces: shoulderPieces, over: ['arm_n', 'arm_f'] },
  { place: Place.YIFU, pieces: chestPieces, over: ['torso'] },
  { place: Place.SHOUTAO, pieces: handPieces, over: ['fore_n', 'fore_f'] },
  { place: Place.KUZI, pieces: legPieces, over: ['skirt'] },
  { place: Place.XIEZI, pieces: footPieces, over: ['shin_n', 'shin_f'] },
];

const FAR: Hex = '#b9aac6';
const BARE = 'bare';
/** All of them must find room on the figure's own page. */
const COARSE = 2 / 3;

const drawings: Readonly<Record<string, Draw>> = Object.fromEntries(
  kinds.flatMap(({ place, pieces }) =>
    Object.entries(pieces).map(([look, drawing]) => {
      const draw: Draw = (g) => paint(g, drawing, {});
      return [look, place === Place.TOUKUI ? enlarged(draw) : draw];
    }),
  ),
);

/** What waits in a slot for the pieces of a place. */
const waiting = (slot: string, place: number): string => `${slot}_${place}`;

const skins: Rig['skins'] = Object.fromEntries(
  kinds.flatMap(({ place, pieces, over: [near, far] }) =>
    Object.keys(pieces).map((look) => [
      `${place}/${look}`,
      {
        [waiting(near, place)]: { part: look },
        ...(far && { [waiting(far, place)]: { part: look, tint: FAR } }),
        // No hat looks out from under another.
        ...(place === Place.TOUKUI && { head: { part: BARE } }),
      },
    ]),
  ),
);

/** What can be worn over a figure's clothes: a skin for each piece, named by place and look, such as "2/crown". */
export function withLooks(rig: Rig, bareHead: Draw): Rig {
  const added = { ...drawings, [BARE]: bareHead };
  return {
    ...rig,
    parts: { ...rig.parts, ...added },
    coarse: { ...rig.coarse, ...mapValues(added, () => COARSE) },
    slots: rig.slots.flatMap((slot) => [slot, ...slotsOver(slot)]),
    skins,
  };
}

const slotsOver = ({ name, bone }: Slot): Slot[] =>
  kinds
    .filter(({ over }) => over.includes(name))
    .map(({ place }) => ({ name: waiting(name, place), bone, parts: [waiting(name, place)] }));
