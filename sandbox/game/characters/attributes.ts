import { NET_ATT } from '../../../src/core/record/net-att.ts';

export interface Attribute {
  key: string;
  value: string;
}

type Name = keyof typeof NET_ATT;

/** By the names of the attributes. */
export type Values = Readonly<Partial<Record<Name, string | number>>>;

/** The names of the attributes, by number. */
export const nameOf: ReadonlyMap<number, Name> = new Map(
  Object.entries(NET_ATT).map(([name, key]) => [key, name as Name]),
);

/** As the login tells them. */
export const pairs = (values: Values): { key: number; value: string }[] =>
  Object.entries(values).map(([name, value]) => ({ key: NET_ATT[name as Name], value: `${value}` }));

/** As message 11 tells them. */
export const attributes = (values: Values): Attribute[] =>
  pairs(values).map(({ key, value }) => ({ key: `${key}`, value }));
