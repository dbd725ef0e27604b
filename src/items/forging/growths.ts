import type { Growth } from '../../ui/kit/growth-table';
import { getMagicAttrTxt } from '../model/attribute-texts';
import { type GearLine, type GearLines, linesOf } from '../model/gear-lines';
import { isUnknown, type Piece } from '../model/piece';

export type LineGroup = Exclude<keyof GearLines, 'speed' | 'refined'>;

export const basics: readonly LineGroup[] = ['damage', 'main', 'specific'];

const NONE = '0';
const bare = ({ value }: GearLine): string => value.replace(/^\+/, '');

/** Attributes of a piece now, and after a step. Where there is no further one only the values stand there. */
export function growthsOf(piece: Piece, next: Piece | undefined, groups: readonly LineGroup[]): Growth[] {
  if (isUnknown(piece)) return [{ name: 'Random Attribute', now: '' }];
  return groups.flatMap((group) => {
    const after = next ? linesOf(next)[group] : [];
    const rows = linesOf(piece)[group].map((line) => {
      const place = after.findIndex(({ id }) => id === line.id);
      const [same] = place < 0 ? [] : after.splice(place, 1);
      return { ...grown(line, same), ...(next && !same && { next: NONE }) };
    });
    // From the abyss a piece may come back with other attributes.
    return [...rows, ...after.map((line) => grown(undefined, line))];
  });
}

function grown(before: GearLine | undefined, after: GearLine | undefined): Growth {
  const { text, id } = (before ?? after)!;
  const gain = (after?.amount ?? 0) - (before?.amount ?? 0);
  return {
    name: before?.share ? `${text} (${before.share})` : text,
    now: before ? bare(before) : NONE,
    next: after && bare(after),
    share: after?.share,
    gain:
      after && gain > 0
        ? getMagicAttrTxt(id, gain < 1 ? gain : Math.round(gain), undefined, true, { onlyvalue: true })
        : undefined,
  };
}
