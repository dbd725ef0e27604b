import { NET_ATT } from '../../../src/core/record/net-att.ts';

export interface Attribute {
  key: string;
  value: string;
}

/** By the names of the attributes. */
export type Values = Readonly<Partial<Record<keyof typeof NET_ATT, string | number>>>;

/** As the login tells them. */
export const pairs = (values: Values): { key: number; value: string }[] =>
  Object.entries(values).map(([name, value]) => ({ key: NET_ATT[name as keyof typeof NET_ATT], value: `${value}` }));

/** As message 11 tells them. */
export const attributes = (values: Values): Attribute[] =>
  pairs(values).map(({ key, value }) => ({ key: `${key}`, value }));
