/*
 * Builds the rows that compare a piece with its state after a step. `pieceGrowths` pairs the
 * attributes of both states by id, group by group, and `growthRow` turns each pair into texts. An
 * attribute found on one side alone is compared with zero.
 */
import type { Growth } from '../../ui/kit/growth-table';
import { getMagicAttrTxt } from '../model/attribute-texts';
import { type GearLine, type GearLines, gearLinesOf } from '../model/gear-lines';
import { isNotRolledYet, type Piece } from '../model/piece';

export type AttributeGroupName = Exclude<keyof GearLines, 'speed' | 'refined'>;

export const basicGroups: readonly AttributeGroupName[] = ['damage', 'main', 'specific'];

const NO_VALUE = '0';
const valueWithoutSign = ({ value }: GearLine): string => value.replace(/^\+/, '');

/** Attributes of a piece now and after a step. Without a next step only the current values are listed. */
export function pieceGrowths(piece: Piece, next: Piece | undefined, groups: readonly AttributeGroupName[]): Growth[] {
  if (isNotRolledYet(piece)) return [{ name: 'Random Attribute', now: '' }];
  return groups.flatMap((group) => {
    // Matches are taken out of this list one by one, so what remains are new attributes, and two
    // lines with the same id pair up in order.
    const after = next ? gearLinesOf(next)[group] : [];
    const rows = gearLinesOf(piece)[group].map((line) => {
      const place = after.findIndex(({ id }) => id === line.id);
      const [same] = place < 0 ? [] : after.splice(place, 1);
      return { ...growthRow(line, same), ...(next && !same && { next: NO_VALUE }) };
    });
    // A piece that is transformed into abyss gear may get other attributes.
    return [...rows, ...after.map((line) => growthRow(undefined, line))];
  });
}

/**
 * At least one side must be given. From 10 to 15 the gain is 5; gains below 1 stay unrounded, and
 * a loss shows none.
 */
function growthRow(before: GearLine | undefined, after: GearLine | undefined): Growth {
  const { text, id } = (before ?? after)!;
  const gain = (after?.amount ?? 0) - (before?.amount ?? 0);
  return {
    name: before?.share ? `${text} (${before.share})` : text,
    now: before ? valueWithoutSign(before) : NO_VALUE,
    next: after && valueWithoutSign(after),
    share: after?.share,
    gain:
      after && gain > 0
        ? getMagicAttrTxt(id, gain < 1 ? gain : Math.round(gain), undefined, true, { onlyvalue: true })
        : undefined,
  };
}
