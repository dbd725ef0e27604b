import { protoInt64 } from '@bufbuild/protobuf';
import * as schemas from '../../proto/generated/index';
import { MessageProto } from './message-proto';

// They take a slow phone a while to read, so they come with the rooms: before that nobody speaks to the game server.
MessageProto.init(schemas);

// A schema may count in 64 bits. The package would have a `bigint` for each of those: here they are numbers like all
// others, and are rounded when they are written.
const toWhole = (number: number) => BigInt(Math.round(number));
const HALF = 2 ** 32;
Object.assign(protoInt64, {
  zero: 0,
  parse: toWhole,
  uParse: toWhole,
  dec: (low: number, high: number) => (high | 0) * HALF + (low >>> 0),
  uDec: (low: number, high: number) => (high >>> 0) * HALF + (low >>> 0),
});
