/*
 * Builds the halls of each raid and compares every boss placed there with its row in the card
 * table, so a change to health or attack that leaves the cards behind fails here.
 */
import { expect, test } from 'vitest';
import { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import type { FubenBossRow } from '../../../../src/dungeon/tables.ts';
import { raidSize, raids } from '../../../tables/dungeons/raids.ts';
import '../../../tables/dungeons/rows.ts';
import { tables } from '../../../tables/tables.ts';
import { createHalls } from '../../dungeon/runs/halls.ts';
import { Region } from '../../world/region.ts';

const cards = tables.get(DataFileName.FubenBossConfig) as FubenBossRow[];

test.each(raids.map((place) => [place.id, place] as const))('%s: the cards tell the truth', (_, place) => {
  const region = new Region(place.id);
  const bosses = createHalls(place, region, raidSize(place.raid!)).flatMap(({ boss }) => boss ?? []);
  // A boss of a pair has a different strength once the pair exists, and its update makes the pair,
  // so this step comes before `strength` is read.
  region.step(Date.now());
  for (const { row, maxHp, strength } of bosses) {
    const { bossBasicAtt = [], bossSkillsText = [] } = cards.find(({ id }) => id === row.id)!;
    // 12345.6 becomes "12,346", the form in which cards hold numbers.
    const [least, most] = [strength.minAttack, strength.maxAttack].map((value) =>
      Math.round(value).toLocaleString('en'),
    );
    expect(bossBasicAtt.slice(0, 2)).toEqual([maxHp.toLocaleString('en'), `${least}-${most}`]);
    expect([bossBasicAtt.length, bossSkillsText.length > 1]).toEqual([21, true]);
  }
});
