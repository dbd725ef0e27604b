import { CompressedSource, type TEXTURE_FORMATS } from 'pixi.js';

const ASTC_MAGIC_NUMBER = 0x5ca1ab13;
const HEADER_BYTES = 16;

/**
 * Reads an ASTC file: a picture that stays compressed on the graphics chip. Returns undefined for files of another
 * kind.
 */
export function readAstc(file: ArrayBuffer): CompressedSource | undefined {
  const header = new DataView(file);
  if (file.byteLength < HEADER_BYTES || header.getUint32(0, true) !== ASTC_MAGIC_NUMBER) return undefined;
  const sizeAt = (place: number) => header.getUint16(place, true) + header.getUint8(place + 2) * 0x10000;
  return new CompressedSource({
    resource: [new Uint8Array(file, HEADER_BYTES)],
    format: `astc-${header.getUint8(4)}x${header.getUint8(5)}-unorm` as TEXTURE_FORMATS,
    width: sizeAt(7),
    height: sizeAt(10),
  });
}
