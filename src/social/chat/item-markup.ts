/*
 * Describes an item in two lines of markup, from its table row; an id without a row gives an empty
 * string.
 */
import { gearPowerOf } from '../../items/model/compare-with-worn';
import { getCfgById, getItemRichName } from '../../items/model/item-rows';
import { pieceOf } from '../../items/model/owned-items';
import type { KnownItem } from '../../items/model/piece';
import { textColor } from '../../ui/kit/theme';

/** Markup with the name of an item and, below it, the item's type. */
export function itemMarkup(item: KnownItem): string {
  const row = getCfgById(item.tempId);
  if (!row) return '';
  const piece = pieceOf(item);
  // Gear shows its type and power; other items show `mainTypeName` if their row has it, or
  // nothing.
  const kind = piece
    ? `${piece.row.equipType1} · power ${gearPowerOf(piece).toLocaleString('en')}`
    : 'mainTypeName' in row
      ? row.mainTypeName
      : '';
  return `${getItemRichName(item.tempId)}<br/><color=${textColor.ink.muted}>${kind}</color>`;
}
