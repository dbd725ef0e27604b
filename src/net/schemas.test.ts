import { create, fromBinary, fromJson, toBinary } from '@bufbuild/protobuf';
import { Int64ValueSchema, TimestampSchema } from '@bufbuild/protobuf/wkt';
import { expect, test } from 'vitest';
import './schemas';

test.each([0, 1.8e12 + 0.4, -7])('%d in 64 bits is a number to whoever writes or reads it', (seconds) => {
  const body = create(TimestampSchema, { seconds: seconds as never, nanos: 1 });
  expect(fromBinary(TimestampSchema, toBinary(TimestampSchema, body)).seconds).toBe(Math.round(seconds));
  expect(fromJson(Int64ValueSchema, Math.round(seconds)).value).toBe(Math.round(seconds));
});
