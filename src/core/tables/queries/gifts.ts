import { type GiftRow, giftTable } from '../packs';
import { compare, sortBy } from './where';

type Gift = Readonly<GiftRow>;

/** What the server says of a gift. */
interface Sales {
  /** The gift's id. */
  strValue: string;
  /** How often it was bought. */
  intValue: number;
  /** 1: on offer. */
  intValue2: number;
}

type States = ReadonlyMap<string, Sales>;

/** This condition names another gift that must be sold out first. */
const AFTER_ANOTHER = 'chekqz';

/** The gifts to show for an answer of the server. The type has no say in it. */
export function getGiftByType(_type: unknown, answer?: { list?: readonly Sales[] } | null): Gift[] {
  const list = answer?.list ?? [];
  const states = new Map(list.map((state) => [state.strValue, state]));
  const gifts = list.flatMap((state) => {
    const gift = giftTable.get(state.strValue);
    return gift && Number(gift.ignore) !== 1 && isOnOffer(gift, state, states) ? [gift] : [];
  });
  return sortBy(keepLatest(gifts), 'index');
}

function isOnOffer({ buyCondition, buyConditionPars }: Gift, { intValue2 }: Sales, states: States): boolean {
  const place = buyCondition?.indexOf(AFTER_ANOTHER) ?? -1;
  if (place < 0) return intValue2 === 1 || !buyCondition?.length;
  return intValue2 === 1 && isSoldOut(buyConditionPars[place] ?? '', states);
}

function isSoldOut(id: string, states: States): boolean {
  const limit = giftTable.get(id)?.limit;
  const state = states.get(id);
  return limit !== undefined && state !== undefined && limit - state.intValue === 0;
}

function keepLatest(gifts: readonly Gift[]): Gift[] {
  const latest = new Map<string, Gift>();
  for (const gift of gifts) {
    const known = latest.get(gift.needSign);
    if (gift.needSign && (!known || compare(gift.id, known.id) >= 0)) latest.set(gift.needSign, gift);
  }
  return [...gifts.filter(({ needSign }) => !needSign), ...latest.values()];
}
