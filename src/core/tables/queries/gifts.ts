import { DataFileName } from '../data-file-name';
import { table } from '../table';
import { compare, sortBy, type Value } from './where';

interface Gift {
  id: Value;
  index: number;
  /** How often it can be bought. */
  limit: number;
  /** 1: never shown. */
  ignore: number | null;
  buyCondition: readonly string[];
  buyConditionPars: readonly string[];
  /** Gifts with the same sign follow each other: the last one is shown. */
  needSign: string;
}

/** How a gift stands, as the server says. */
interface GiftState {
  /** The gift's id. */
  strValue: string;
  /** How often it was bought. */
  intValue: number;
  /** 1: on offer. */
  intValue2: number;
}

type States = ReadonlyMap<string, GiftState>;

/** This condition names another gift that must be sold out first. */
const AFTER_ANOTHER = 'chekqz';

/** The gifts to show for an answer of the server. The type has no say in it. */
export function getGiftByType<Row extends Gift>(
  _type: unknown,
  answer?: { list?: readonly GiftState[] } | null,
): Readonly<Row>[] {
  const list = answer?.list ?? [];
  const states = new Map(list.map((state) => [state.strValue, state]));
  const gifts = list.flatMap((state) => {
    const gift = table<Row>(DataFileName.GiftData).get(state.strValue);
    return gift && Number(gift.ignore) !== 1 && isOnOffer(gift, state, states) ? [gift] : [];
  });
  return sortBy(keepLatest(gifts), 'index');
}

function isOnOffer({ buyCondition, buyConditionPars }: Gift, { intValue2 }: GiftState, states: States): boolean {
  const place = buyCondition?.indexOf(AFTER_ANOTHER) ?? -1;
  if (place < 0) return intValue2 === 1 || !buyCondition?.length;
  return intValue2 === 1 && isSoldOut(buyConditionPars[place] ?? '', states);
}

function isSoldOut(id: string, states: States): boolean {
  const limit = table<Gift>(DataFileName.GiftData).get(id)?.limit;
  const state = states.get(id);
  return limit !== undefined && state !== undefined && limit - state.intValue === 0;
}

function keepLatest<Row extends Gift>(gifts: readonly Readonly<Row>[]): Readonly<Row>[] {
  const latest = new Map<string, Readonly<Row>>();
  for (const gift of gifts) {
    const known = latest.get(gift.needSign);
    if (gift.needSign && (!known || compare(gift.id, known.id) >= 0)) latest.set(gift.needSign, gift);
  }
  return [...gifts.filter(({ needSign }) => !needSign), ...latest.values()];
}
