/** The parts of an archive that are read here: its end, and the entry of a file in its list. */
const END = 0x06054b50;
const ENTRY = 0x02014b50;
const LENGTH_OF_END = 22;
const LENGTH_OF_ENTRY = 46;

const steps = Uint32Array.from({ length: 256 }, (_, byte) => {
  let sum = byte;
  for (let bit = 0; bit < 8; bit++) sum = sum & 1 ? (sum >>> 1) ^ 0xedb88320 : sum >>> 1;
  return sum;
});

export function sumOf(bytes: Uint8Array): number {
  let sum = -1;
  for (const byte of bytes) sum = (sum >>> 8) ^ steps[(sum ^ byte) & 0xff]!;
  return ~sum >>> 0;
}

/** What the sums of an archive's files have to be, by their names. Unpacking alone doesn't compare them. */
export function sumsIn(archive: Uint8Array): ReadonlyMap<string, number> {
  const view = new DataView(archive.buffer, archive.byteOffset, archive.byteLength);
  const sums = new Map<string, number>();
  let end = archive.length - LENGTH_OF_END;
  while (view.getUint32(end, true) !== END) end--;
  let at = view.getUint32(end + 16, true);
  for (let left = view.getUint16(end + 10, true); left > 0; left--) {
    if (view.getUint32(at, true) !== ENTRY) throw new Error('an archive with a damaged list');
    const [name = 0, extra = 0, comment = 0] = [28, 30, 32].map((place) => view.getUint16(at + place, true));
    const from = at + LENGTH_OF_ENTRY;
    sums.set(new TextDecoder().decode(archive.subarray(from, from + name)), view.getUint32(at + 16, true));
    at = from + name + extra + comment;
  }
  return sums;
}
