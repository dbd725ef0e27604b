import { BodyEquipParts as Place } from '../../../src/core/constants/codes.ts';
import type { Hex } from '../draw/colour.ts';
import type { Part } from '../draw/outline.ts';
import { paint } from '../draw/paint.ts';
import { mapValues } from '../draw/tables.ts';
import type { Rig, Slot } from '../rig/rig.ts';
import { enlarged } from './figure.ts';
import { chestPieces, footPieces, handPieces, headPieces, legPieces, shoulderPieces } from './look-outlines.ts';

type Draw = Rig['parts'][string];

interface PieceKind {
  place: number;
  pieces: Readonly<Record<string, Part<never>>>;
  /** Slots that the pieces cover. The second one belongs to the far limb. */
  over: readonly [near: string, far?: string];
}

const kinds: readonly PieceKind[] = [
  { place: Place.TOUKUI, pieces: headPieces, over: ['lids'] },
  { place: Place.JIANBANG, pieces: shoulderPieces, over: ['arm_n', 'arm_f'] },
  { place: Place.YIFU, pieces: chestPieces, over: ['torso'] },
  { place: Place.SHOUTAO, pieces: handPieces, over: ['fore_n', 'fore_f'] },
  { place: Place.KUZI, pieces: legPieces, over: ['skirt'] },
  { place: Place.XIEZI, pieces: footPieces, over: ['shin_n', 'shin_f'] },
];

const FAR_TINT: Hex = '#b9aac6';
const BARE_HEAD = 'bare';
/** Resolution of the pieces. It is low, as all of them must fit on the figure's own texture page. */
const PIECE_RESOLUTION = 2 / 3;

const drawings: Readonly<Record<string, Draw>> = Object.fromEntries(
  kinds.flatMap(({ place, pieces }) =>
    Object.entries(pieces).map(([look, drawing]) => {
      const draw: Draw = (g) => paint(g, drawing, {});
      return [look, place === Place.TOUKUI ? enlarged(draw) : draw];
    }),
  ),
);

/** Name of the empty part that a slot shows until a skin puts a piece there. */
const emptyPartName = (slot: string, place: number): string => `${slot}_${place}`;

const skins: Rig['skins'] = Object.fromEntries(
  kinds.flatMap(({ place, pieces, over: [near, far] }) =>
    Object.keys(pieces).map((look) => [
      `${place}/${look}`,
      {
        [emptyPartName(near, place)]: { part: look },
        ...(far && { [emptyPartName(far, place)]: { part: look, tint: FAR_TINT } }),
        // The figure's own hat is hidden below another one.
        ...(place === Place.TOUKUI && { head: { part: BARE_HEAD } }),
      },
    ]),
  ),
);

/**
 * Adds pieces that can be worn over a figure's clothes: a skin for each, named by gear slot and piece, such as
 * `2/crown`.
 */
export function withLooks(rig: Rig, bareHead: Draw): Rig {
  const added = { ...drawings, [BARE_HEAD]: bareHead };
  return {
    ...rig,
    parts: { ...rig.parts, ...added },
    coarse: { ...rig.coarse, ...mapValues(added, () => PIECE_RESOLUTION) },
    slots: rig.slots.flatMap((slot) => [slot, ...slotsOver(slot)]),
    skins,
  };
}

const slotsOver = ({ name, bone }: Slot): Slot[] =>
  kinds
    .filter(({ over }) => over.includes(name))
    .map(({ place }) => ({ name: emptyPartName(name, place), bone, parts: [emptyPartName(name, place)] }));
