import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { GameUtils } from '../src/core/game-utils';
import { DataFileName } from '../src/core/tables/data-file-name';
import type { ItemRow } from '../src/core/tables/rows';
import { frameTexture } from '../src/ui/kit/frames';
import '../src/app/features';
import '../sandbox/tables/battlegrounds';
import '../sandbox/tables/dungeons';
import '../sandbox/tables/guild';
import '../sandbox/tables/money';
import '../sandbox/tables/teams';
import { tables } from '../sandbox/tables/tables';

const code = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .filter((file) => /(?<!\.test)\.tsx?$/.test(file))
  .map((file) => readFileSync(`src/${file}`, 'utf8'))
  .join('\n');

/** Matches names of pictures in texts, in frames and in tables of screens. */
const PICTURE_NAME = /<img src='?(\w+_\w+)|frame[=:] ?['"](\w+)['"]|['"]((?:pub|daoshi|zhanchang|zhandou)_\w*\w)['"]/g;

test('every picture that the game uses exists', () => {
  const names = [...code.matchAll(PICTURE_NAME)].map((match) => match.slice(1).join(''));
  expect(names.length).toBeGreaterThan(10);
  expect(names.filter((name) => !frameTexture(name))).toEqual([]);
});

test('every currency has a picture', () => {
  const items = (tables.get(DataFileName.Item) ?? []) as ItemRow[];
  const money = items.map(({ tempId }) => tempId).filter((id) => /^\d+$/.test(id));
  expect(money.length).toBeGreaterThan(10);
  expect(money.filter((id) => !frameTexture(GameUtils.getMoneyImg(id)))).toEqual([]);
});
