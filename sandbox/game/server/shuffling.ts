import { MsgId } from '../../../src/net/message-proto.ts';
import { Random } from '../../art/draw/random.ts';

/**
 * With `SHUFFLE=7` whatever follows from one request comes in any order and a little late: a client that relies on more
 * than is promised shows itself. The same seed gives the same order.
 */
const seed = process.env.SHUFFLE;
export const isShuffling = !!seed;
/** By chance, or always the same. */
export const makeChance = (): (() => number) => (seed ? new Random(`order ${seed}`).next : Math.random);

/** Whoever enters or comes back is told all in the order that belongs to it. */
export const ordered: readonly number[] = [MsgId.C2S_1, MsgId.C2S_3, MsgId.C2S_35];

/** Where he is, and who comes, does something there and goes. */
const { S2C_13, S2C_14, S2C_16, S2C_17, S2C_18, S2C_19, S2C_21, S2C_22, S2C_24, S2C_26, S2C_28, S2C_31 } = MsgId;
const { S2C_37, S2C_46, S2C_111, S2C_112, S2C_113, S2C_118 } = MsgId;
const inSight: readonly number[] = [
  S2C_13,
  S2C_14,
  S2C_16,
  S2C_17,
  S2C_18,
  S2C_19,
  S2C_21,
  S2C_22,
  S2C_24,
  S2C_26,
  S2C_28,
  S2C_31,
  S2C_37,
  S2C_46,
  S2C_111,
  S2C_112,
  S2C_113,
  S2C_118,
];

/** What is shared out begins, goes from hand to hand and ends. */
const { S2C_202, S2C_205, S2C_206, S2C_208, S2C_212, S2C_213, S2C_216, S2C_799 } = MsgId;
const shared: readonly number[] = [S2C_202, S2C_205, S2C_206, S2C_208, S2C_212, S2C_213, S2C_216, S2C_799];

export interface Letter {
  number: number;
  send: () => void;
}

/** What tells one story is of one kind. */
const kindOf = ({ number }: Letter): number => [inSight, shared].find((story) => story.includes(number))?.[0] ?? number;

/** Letters of one kind keep their order. */
export function shuffle(letters: readonly Letter[], chance: () => number): Letter[] {
  const kinds = letters.map((letter) => ({ kind: kindOf(letter), place: chance() })).sort((a, b) => a.place - b.place);
  const left = [...letters];
  return kinds.map(
    ({ kind }) =>
      left.splice(
        left.findIndex((letter) => kindOf(letter) === kind),
        1,
      )[0]!,
  );
}
