import { MsgId } from '../../../src/net/message-proto.ts';
import { Random } from '../../art/draw/random.ts';

/**
 * With `SHUFFLE=7`, all messages that follow from one request are sent in random order and a little late. This finds
 * clients that rely on an order which isn't guaranteed. The same seed gives the same order.
 */
const seed = process.env.SHUFFLE;
export const isShuffling = !!seed;
/** Returns a function for random numbers from 0 to 1. With `SHUFFLE` set, the numbers are always the same. */
export const makeRandom = (): (() => number) => (seed ? new Random(`order ${seed}`).next : Math.random);

/** Requests whose messages always keep their order: those with which a player enters the game or reconnects. */
export const neverShuffled: readonly number[] = [MsgId.C2S_1, MsgId.C2S_3, MsgId.C2S_35];

/** Messages about the map: the character's position, and other beings that appear, act or disappear. */
const { S2C_13, S2C_14, S2C_16, S2C_17, S2C_18, S2C_19, S2C_21, S2C_22, S2C_24, S2C_26, S2C_28, S2C_31 } = MsgId;
const { S2C_37, S2C_46, S2C_111, S2C_112, S2C_113, S2C_118 } = MsgId;
const mapMessages: readonly number[] = [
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

/** Messages about sharing out loot: the beginning, the rolls of players, and the end. */
const { S2C_202, S2C_205, S2C_206, S2C_208, S2C_212, S2C_213, S2C_216, S2C_799 } = MsgId;
const lootMessages: readonly number[] = [S2C_202, S2C_205, S2C_206, S2C_208, S2C_212, S2C_213, S2C_216, S2C_799];

export interface OutgoingMessage {
  number: number;
  send: () => void;
}

/**
 * Returns the group of a message. Messages of one group keep their order: messages about the map, about loot, and with
 * the same number.
 */
const orderGroupOf = ({ number }: OutgoingMessage): number =>
  [mapMessages, lootMessages].find((story) => story.includes(number))?.[0] ?? number;

/** Shuffles messages. Messages of one group keep their order. */
export function shuffle(letters: readonly OutgoingMessage[], chance: () => number): OutgoingMessage[] {
  const kinds = letters
    .map((letter) => ({ kind: orderGroupOf(letter), place: chance() }))
    .sort((a, b) => a.place - b.place);
  const left = [...letters];
  return kinds.map(
    ({ kind }) =>
      left.splice(
        left.findIndex((letter) => orderGroupOf(letter) === kind),
        1,
      )[0]!,
  );
}
