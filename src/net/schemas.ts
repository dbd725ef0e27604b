import { protoInt64 } from '@bufbuild/protobuf';
import * as schemas from '../../proto/generated/index';
import { MessageProto } from './message-proto';

// A slow phone takes a while to parse the schemas. They are loaded together with the features, as nothing is sent to
// the game server before.
MessageProto.init(schemas);

// The schemas may have 64-bit integers, for which the protobuf package uses `bigint`. These functions make them
// ordinary numbers, which are rounded when they are written.
const TWO_TO_THE_32 = 2 ** 32;
// `BigInt` throws an error if the value isn't a number.
const toInteger = (number: number | string) => Number(BigInt(Math.round(Number(number))));
const splitInHalves = (number: number | string) => {
  const whole = toInteger(number);
  return { lo: whole | 0, hi: Math.floor(whole / TWO_TO_THE_32) | 0 };
};
Object.assign(protoInt64, {
  zero: 0,
  parse: toInteger,
  uParse: toInteger,
  enc: splitInHalves,
  uEnc: splitInHalves,
  dec: (low: number, high: number) => (high | 0) * TWO_TO_THE_32 + (low >>> 0),
  uDec: (low: number, high: number) => (high >>> 0) * TWO_TO_THE_32 + (low >>> 0),
});
