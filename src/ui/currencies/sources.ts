import { isMoney } from '../../core/record/money';
import { services } from '../../core/services';
import { dialogs } from '../dialogs/dialogs';
import { LayerManager } from '../dialogs/layer-manager';
import { MsgManager } from '../messages/msg-manager';
import { PopManager } from '../popups/pop-manager';
import { findItem } from '../rewards/find-item';
import { amountOf, type Currency, currencies } from './currencies';

/** Whether the game has a place where there is more of it. */
export const hasSource = ({ source }: Currency): boolean =>
  !!source && !!dialogs.get(source[0]) && !services.platform.isInAppleReview;

export function openSource({ source }: Currency, params = source?.[1]): void {
  if (source) LayerManager.showDlgById(source[0], params);
}

/** Leads to more of what is short for a price, by its id, or says what that is. */
export function offerMore(id: number | string, price = 0): void {
  const row = Object.values<Currency>(currencies).find((one) => `${one.id}` === `${id}`);
  const missing = Math.max(0, price - amountOf(id));
  if (!row || !hasSource(row)) tellShort({ id: `${id}` });
  // Whoever exchanged all that he has would still be short.
  else if (row.madeFrom && amountOf(row.madeFrom) < missing) offerMore(row.madeFrom, missing);
  else openSource(row, row.whenShort?.(missing));
}

/** After a refusal that says no more than that money is short: leads to more of it, if that was the reason. */
export function offerIfShort(id: number | string, price: number): void {
  if (amountOf(id) < price) offerMore(id, price);
}

/** Says what is short, and where there is more of it. */
export function tellShort({ id }: { id: string }): void {
  MsgManager.showText(`Not enough ${findItem(id)?.name ?? ''}`);
  if (!isMoney(Number(id))) PopManager.showItemNotEnoughTip(id);
}
