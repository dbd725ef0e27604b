import { create, fromBinary, fromJson, toBinary } from '@bufbuild/protobuf';
import { Int64ValueSchema, TimestampSchema } from '@bufbuild/protobuf/wkt';
import { expect, test } from 'vitest';
import './schemas';

test.each([0, 1.8e12 + 0.4, -7])('the 64-bit value %d is written and read as a number', (seconds) => {
  const body = create(TimestampSchema, { seconds: seconds as never, nanos: 1 });
  expect(fromBinary(TimestampSchema, toBinary(TimestampSchema, body)).seconds).toBe(Math.round(seconds));
  expect(fromJson(Int64ValueSchema, Math.round(seconds)).value).toBe(Math.round(seconds));
});
