import { decodeTable } from '../../src/core/tables/config-table';
import type { Scene, Show } from '../scene';

const TABLES = 307;
const ROWS = 30_000;
/** So many tables a frame: a hundred frames see nearly all. */
const A_FRAME = 3;

/** Twenty columns as the design tables have them, each with a field for a row. */
const columns: readonly (readonly [type: string, field: (row: number) => unknown])[] = [
  ['string', (row) => 10_000 + row],
  ['string', (row) => ['Moss Boar', 'Silver Wolf', 'Dusk Moth', 'Hollow Guard'][row % 4]],
  ['string', (row) => `Found near Fernhollow, mostly at night.\\nSeen ${row} times.`],
  ['array;,', (row) => `I00${row},2;I00${row + 1},10`],
  ['array', (row) => `so_${row};so_arena`],
  ['numbers', (row) => `${row};${row * 2}`],
  ['numbers|', (row) => `${row % 7}|${row % 5}`],
  ['string', () => ''],
  ...Array.from({ length: 12 }, (_, column) => ['number', (row: number) => row * (column + 1)] as const),
];

function makeTable(_: unknown, table: number): string {
  const rows = Array.from({ length: Math.ceil(ROWS / TABLES) }, (_, row) => columns.map(([, field]) => field(row)));
  const lines = [columns.map((_, column) => `column${table}_${column}`), columns.map(([type]) => type), ...rows];
  return lines.map((line) => `${line.join('`')}\r\n`).join('');
}

const texts = Array.from({ length: TABLES }, makeTable);
const jsons = texts.map((text) => JSON.stringify(decodeTable(text)?._array));

const read = (files: readonly string[], decode: (file: string) => unknown) => (): Show => ({
  frame(index) {
    for (const file of files.slice(index * A_FRAME, (index + 1) * A_FRAME)) decode(file);
  },
  end() {},
});

/** The design tables of a full game, beside the same rows as JSON. */
export const tables: Scene = {
  name: 'tables',
  limit: 4,
  ours: read(texts, (text) => decodeTable(text)?._array),
  bare: read(jsons, JSON.parse),
};
