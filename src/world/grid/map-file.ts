import { MyByteArray } from '../../core/my-byte-array';
import { decodeCells, MapGrid } from './map-grid';

export interface MapFile {
  imageWidth: number;
  imageHeight: number;
  tileWidth: number;
  tileHeight: number;
  /** Whether players may fight each other in an area, by the number of the area. */
  areas: ReadonlyMap<number, boolean>;
  grid: MapGrid;
}

/** File versions with an additional number in the header, which isn't used. */
const EXTENDED_VERSIONS: readonly number[] = [6, 7, 8];
const HEADER_LENGTH = 21;

/** Reads the file of a map. Throws an error if the sizes in it don't match. */
export function readMapFile(buffer: ArrayBuffer): MapFile {
  const file = new MyByteArray();
  file.setDataView(new Uint8Array(buffer));
  const isExtended = EXTENDED_VERSIONS.includes(file.readInt16());
  if (isExtended) file.readInt32();
  const sizes = Array.from({ length: 6 }, () => file.readUint16()) as [number, number, number, number, number, number];
  const [imageWidth, imageHeight, tileWidth, tileHeight, columns, rows] = sizes;
  file.readUint8();
  file.readInt32();
  const areaCount = file.readInt16();
  const start = HEADER_LENGTH + (isExtended ? 4 : 0) + areaCount * 2;
  if (sizes.includes(0) || areaCount < 0 || start + columns * rows > buffer.byteLength) {
    throw new Error(`${buffer.byteLength} bytes are no map of ${columns} × ${rows} cells and ${areaCount} areas`);
  }
  const areas = new Map<number, boolean>();
  for (let i = 0; i < areaCount; i++) areas.set(file.readUint8(), file.readUint8() === 1);
  const grid = new MapGrid(columns, rows, decodeCells(new Uint8Array(buffer, start, columns * rows)));
  return { imageWidth, imageHeight, tileWidth, tileHeight, areas, grid };
}
