/*
 * Builds the text lines that tooltips and dialogs share for an item, and finds the live stack
 * behind an item reference. Level and description come from the item's table row, the owned number
 * from a lookup by id, so the number still shows when no row exists.
 */
import { GlobalData } from '../../core/record/global-data';
import { Column } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { RichText } from '../../ui/kit/rich-text';
import { textColor } from '../../ui/kit/theme';
import { getItemConfigById } from '../model/item-rows';
import { getAllItemCountById, getItemInfoByRealId } from '../model/owned-items';
import type { KnownItem } from '../model/piece';
import { ownedNote } from '../model/special-uses';

const { good, bad, hint } = textColor.ink;

/** Required level, owned number and description of an item. The labels differ between a tooltip and a dialog. */
export function ItemFacts({ item, isDialog }: { item: KnownItem; isDialog?: boolean }) {
  const row = getItemConfigById(item.tempId);
  const [level, count] = isDialog ? ['Required Lv:', 'Quantity Owned:'] : ['Req Lv:', 'Number:'];
  // Without a row the level counts as 0, so the level check passes. The label starts at level 2,
  // because `needed > 1` hides 0 and 1: a row with 5 shows "Req Lv: 5" in the tooltip.
  const needed = row?.needLv ?? 0;
  const owned = ownedNote(item.tempId);
  const isHighEnough = GlobalData.playerData.level >= needed;
  return (
    <Column gap={3} style={{ paddingHorizontal: 10 }}>
      {needed > 1 && <Label look="small" color={isHighEnough ? good : bad} text={`${level} ${needed}`} />}
      <Label look="small" color={hint} text={`${count} ${getAllItemCountById(item.tempId)}`} />
      {owned && <Label look="small" color={good} text={owned} />}
      {row?.desc && <RichText ground="ink" text={row.desc} style={{ marginTop: 6 }} />}
    </Column>
  );
}

/** Current data of the stack; `undefined` if it is gone. */
export const findOwnStack = ({ uuid, tempId }: KnownItem) =>
  uuid ? getItemInfoByRealId(uuid, getItemConfigById(tempId)?.packageType) : undefined;
