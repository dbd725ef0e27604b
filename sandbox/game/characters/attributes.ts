import { NET_ATT } from '../../../src/core/record/net-att.ts';

export interface Attribute {
  key: string;
  value: string;
}

type AttributeName = keyof typeof NET_ATT;

export type AttributeValues = Readonly<Partial<Record<AttributeName, string | number>>>;

export const attributeNames: ReadonlyMap<number, AttributeName> = new Map(
  Object.entries(NET_ATT).map(([name, key]) => [key, name as AttributeName]),
);

/** Converts values to the format of the login message: numeric keys. */
export const attributePairs = (values: AttributeValues): { key: number; value: string }[] =>
  Object.entries(values).map(([name, value]) => ({ key: NET_ATT[name as AttributeName], value: `${value}` }));

/** Converts values to the format of message 11: keys as strings. */
export const attributes = (values: AttributeValues): Attribute[] =>
  attributePairs(values).map(({ key, value }) => ({ key: `${key}`, value }));
