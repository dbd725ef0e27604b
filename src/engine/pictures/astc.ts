import { CompressedSource, type TEXTURE_FORMATS } from 'pixi.js';

const MARK = 0x5ca1ab13;
const HEADER = 16;

/** A picture that stays packed on the graphics chip. Undefined when the file is of another kind. */
export function readAstc(file: ArrayBuffer): CompressedSource | undefined {
  const header = new DataView(file);
  if (file.byteLength < HEADER || header.getUint32(0, true) !== MARK) return undefined;
  const sizeAt = (place: number) => header.getUint16(place, true) + header.getUint8(place + 2) * 0x10000;
  return new CompressedSource({
    resource: [new Uint8Array(file, HEADER)],
    format: `astc-${header.getUint8(4)}x${header.getUint8(5)}-unorm` as TEXTURE_FORMATS,
    width: sizeAt(7),
    height: sizeAt(10),
  });
}
