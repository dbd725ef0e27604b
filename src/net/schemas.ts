import { protoInt64 } from '@bufbuild/protobuf';
import * as schemas from '../../proto/generated/index';
import { MessageProto } from './message-proto';

// They take a slow phone a while to read, so they come with the rooms: before that nobody speaks to the game server.
MessageProto.init(schemas);

// A schema may count in 64 bits. The package would have a `bigint` for each of those: here they are numbers like all
// others, and are rounded when they are written.
const HALF = 2 ** 32;
// `BigInt` throws at what is no number.
const toWhole = (number: number | string) => Number(BigInt(Math.round(Number(number))));
const halve = (number: number | string) => {
  const whole = toWhole(number);
  return { lo: whole | 0, hi: Math.floor(whole / HALF) | 0 };
};
Object.assign(protoInt64, {
  zero: 0,
  parse: toWhole,
  uParse: toWhole,
  enc: halve,
  uEnc: halve,
  dec: (low: number, high: number) => (high | 0) * HALF + (low >>> 0),
  uDec: (low: number, high: number) => (high >>> 0) * HALF + (low >>> 0),
});
