import { decodeTable } from '../../src/core/tables/config-table';
import type { Scene, Show } from '../scene';

const TABLE_COUNT = 307;
const ROW_COUNT = 30_000;
/** Number of tables that are decoded in a frame. A hundred frames decode nearly all of them. */
const TABLES_PER_FRAME = 3;

/** Twenty columns with types of the design tables, and a function that returns the field of a row. */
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
  const rows = Array.from({ length: Math.ceil(ROW_COUNT / TABLE_COUNT) }, (_, row) =>
    columns.map(([, field]) => field(row)),
  );
  const lines = [columns.map((_, column) => `column${table}_${column}`), columns.map(([type]) => type), ...rows];
  return lines.map((line) => `${line.join('`')}\r\n`).join('');
}

const texts = Array.from({ length: TABLE_COUNT }, makeTable);
const jsons = texts.map((text) => JSON.stringify(decodeTable(text)?._array));

const decodeAll = (files: readonly string[], decode: (file: string) => unknown) => (): Show => ({
  frame(index) {
    for (const file of files.slice(index * TABLES_PER_FRAME, (index + 1) * TABLES_PER_FRAME)) decode(file);
  },
  end() {},
});

/** Decodes design tables of the size of a full game. The bare version reads the same rows as JSON. */
export const tables: Scene = {
  name: 'tables',
  limit: 4,
  ours: decodeAll(texts, (text) => decodeTable(text)?._array),
  bare: decodeAll(jsons, JSON.parse),
};
