import { type GiftRow, giftTable } from '../packs';
import { compareValues, sortRows } from './find-rows';

type Gift = Readonly<GiftRow>;

/** State of a pack on the server. */
interface PackState {
  /** Id of the pack. */
  strValue: string;
  /** How often the player has bought the pack. */
  intValue: number;
  /** 1: the pack is on offer. */
  intValue2: number;
}

type PackStates = ReadonlyMap<string, PackState>;

/** Condition for which another pack must be sold out first. */
const SOLD_OUT_CONDITION = 'chekqz';

/** Packs that can be shown, for the server's answer to a request for packs. The type isn't used. */
export function getGiftByType(_type: unknown, answer?: { list?: readonly PackState[] } | null): Gift[] {
  const list = answer?.list ?? [];
  const states = new Map(list.map((state) => [state.strValue, state]));
  const gifts = list.flatMap((state) => {
    const gift = giftTable.get(state.strValue);
    return gift && Number(gift.ignore) !== 1 && isOnOffer(gift, state, states) ? [gift] : [];
  });
  return sortRows(removeOlderPacks(gifts), 'index');
}

function isOnOffer({ buyCondition, buyConditionPars }: Gift, { intValue2 }: PackState, states: PackStates): boolean {
  const place = buyCondition?.indexOf(SOLD_OUT_CONDITION) ?? -1;
  if (place < 0) return intValue2 === 1 || !buyCondition?.length;
  return intValue2 === 1 && isSoldOut(buyConditionPars[place] ?? '', states);
}

function isSoldOut(id: string, states: PackStates): boolean {
  const limit = giftTable.get(id)?.limit;
  const state = states.get(id);
  return limit !== undefined && state !== undefined && limit - state.intValue === 0;
}

function removeOlderPacks(gifts: readonly Gift[]): Gift[] {
  const latest = new Map<string, Gift>();
  for (const gift of gifts) {
    const known = latest.get(gift.needSign);
    if (gift.needSign && (!known || compareValues(gift.id, known.id) >= 0)) latest.set(gift.needSign, gift);
  }
  return [...gifts.filter(({ needSign }) => !needSign), ...latest.values()];
}
