import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

type Prize = readonly [item: string, count: string];

/** What is given for the bell, and by what number messages call it. */
export const Track = { Jiake: 1, JieJing: 2 } as const;
export type Track = (typeof Track)[keyof typeof Track];

/** A day of the event. */
export interface SignRow {
  id: string;
  award: Prize;
}
export const signTable = table<SignRow>(DataFileName.TbSignData);

/** So many days together. */
export interface SignSumRow {
  id: string;
  days: number;
  award: Prize;
}
export const signSumTable = table<SignSumRow>(DataFileName.TbSignRewardData);

/** Names, texts and numbers of the event. */
export const constTable = table<{ key: string; value: string }>(DataFileName.TbConstData);
export const textOf = (key: string): string => constTable.get(key)?.value ?? '';

/** A level of a certificate, and how much has to be given for it in all. */
export interface LevelRow {
  id: string;
  type: number;
  level: number;
  exp: number;
  award: Prize;
  /** Of the last one: it comes again whenever so much more has been given. */
  again: number;
}
export const levelTable = table<LevelRow>(DataFileName.TbJuanxianData);

/** A level of the certificate that has these rows, however high. */
export function levelOf(rows: readonly LevelRow[], level: number): LevelRow | undefined {
  const last = rows.at(-1);
  const more = level - rows.length;
  if (!last || more <= 0) return rows[level - 1];
  return { ...last, id: `${last.id}+${more}`, level, exp: last.exp + more * last.again };
}

/** Places in the ranking: the least that has to be given for them, and what they bring. */
export interface BandRow {
  id: string;
  rank: readonly [from: number, to: number];
  num: number;
  awards: readonly Prize[];
}
export const bandTable = table<BandRow>(DataFileName.TbRankData);

/** Sold for real money, or for diamonds; without a price it is a gift. */
export interface PackRow {
  id: string;
  name: string;
  items: readonly Prize[];
  /** In whole units. */
  price: string;
  formerPrice: string;
  limit: number;
}
export const PackKind = { MONEY: 1, DIAMONDS: 2 } as const;
export const packTables = {
  [PackKind.MONEY]: table<PackRow>(DataFileName.TbRechargeGiftData),
  [PackKind.DIAMONDS]: table<PackRow>(DataFileName.TbMoneyGiftData),
} as const;

/** What brings more to give. */
export interface QuestRow {
  id: string;
  type: number;
  text: string;
  need: number;
  award: Prize;
  /** The command that leads there. */
  cmd: readonly string[];
}
export const questTable = table<QuestRow>(DataFileName.TbTaskData);

/** The least for a place in the ranking, as the first row says that fits. 0: no row does. */
export function leastFor(rank: number): number {
  const fits = ({ rank: [from, to] }: BandRow) => (from === -1 ? rank >= -1 : rank >= from && rank <= to);
  return bandTable.all().find(fits)?.num ?? 0;
}
