/*
 * Checks byte order, signs and the start of the data in one pass.
 */
import { expect, it } from 'vitest';
import { MyByteArray } from './my-byte-array';

it('reads values one after the other, also from a part of a buffer', () => {
  const reader = new MyByteArray();
  // `subarray(1)` leaves out the 99, so reading 7 first proves that `byteOffset` is respected.
  reader.setDataView(new Uint8Array([99, 7, 0xfe, 0xff, 0xfe, 0xff, 0x00, 0x00, 0x00, 0x80]).subarray(1));
  expect([reader.readUint8(), reader.readInt16(), reader.readUint16(), reader.readInt32()]).toEqual([
    7,
    -2,
    65534,
    -(2 ** 31),
  ]);
});
