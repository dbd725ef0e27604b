import { services } from '../../core/services';
import { dialogs } from '../dialogs/dialogs';
import { LayerManager } from '../dialogs/layer-manager';
import { type Currency, currencies } from './currencies';

/** Whether the game has a place where there is more of it. */
export const hasSource = ({ source }: Currency): boolean =>
  !!source && !!dialogs.get(source[0]) && !services.platform.isInAppleReview;

export function openSource({ source }: Currency): void {
  if (source) LayerManager.showDlgById(...source);
}

/** Leads to more of a currency, by its id. Whether there is such a place. */
export function offerMore(id: number | string): boolean {
  const row = Object.values<Currency>(currencies).find((one) => `${one.id}` === `${id}`);
  if (!row || !hasSource(row)) return false;
  openSource(row);
  return true;
}
