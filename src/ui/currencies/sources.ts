import { isMoney } from '../../core/record/money';
import { services } from '../../core/services';
import { dialogs } from '../dialogs/dialogs';
import { LayerManager } from '../dialogs/layer-manager';
import { MsgManager } from '../messages/msg-manager';
import { PopManager } from '../popups/pop-manager';
import { findItem } from '../rewards/find-item';
import { type Currency, currencies, ownedAmount } from './currencies';

/** Whether the game has a dialog in which the player gets more of a currency. */
export const hasSource = ({ source }: Currency): boolean =>
  !!source && !!dialogs.get(source[0]) && !services.platform.isInAppleReview;

export function openSource({ source }: Currency, params = source?.[1]): void {
  if (source) LayerManager.showDlgById(source[0], params);
}

/**
 * Opens the dialog in which the player gets more of a currency or item that is missing for a price. If there is none,
 * says what is missing.
 */
export function offerMoreCurrency(id: number | string, price = 0): void {
  const row = Object.values<Currency>(currencies).find((one) => `${one.id}` === `${id}`);
  const missing = Math.max(0, price - ownedAmount(id));
  if (!row || !hasSource(row)) showNotEnough({ id: `${id}` });
  // If the player can't exchange enough either, offers more of the currency that is exchanged.
  else if (row.madeFrom && ownedAmount(row.madeFrom) < missing) offerMoreCurrency(row.madeFrom, missing);
  else openSource(row, row.whenShort?.(missing));
}

/**
 * Offers more of a currency if the player has too little of it. Called after a refusal that doesn't tell its reason.
 */
export function offerCurrencyIfShort(id: number | string, price: number): void {
  if (ownedAmount(id) < price) offerMoreCurrency(id, price);
}

/** Says which item is missing and where to get more of it. */
export function showNotEnough({ id }: { id: string }): void {
  MsgManager.showText(`Not enough ${findItem(id)?.name ?? ''}`);
  if (!isMoney(Number(id))) PopManager.showItemNotEnoughTip(id);
}
