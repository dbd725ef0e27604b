/*
 * Plays one dungeon with three fixed parties through `explore` and appends the results to a text
 * file, without asserting anything. The callback given to `explore` samples each companion once a
 * step while a boss is angry and gathers counters in `rows`, which become rates after the run.
 * Environment variables choose the map, the parties, the detail and the output path.
 */
import { appendFileSync } from 'node:fs';
import { test } from 'vitest';
import { Companion } from './companion.ts';
import { isBoss } from './scene.ts';
import { explore } from './testing/expedition.ts';

const parties = {
  a: [
    [6, 1],
    [3, 2],
    [1, 1],
    [2, 1],
    [5, 3],
  ],
  b: [
    [1, 3],
    [6, 2],
    [4, 1],
    [5, 1],
    [2, 2],
  ],
  c: [
    [6, 1],
    [3, 1],
    [4, 3],
    [1, 2],
    [3, 3],
  ],
} as const;

test('x', () => {
  const id = process.env.MAP ?? 'f2002';
  for (const [name, line] of Object.entries(parties)) {
    // PARTY is searched for the name, so `ac` runs a and c and leaves out b.
    if (process.env.PARTY && !process.env.PARTY.includes(name)) continue;
    const rows = new Map<string, Record<string, number>>();
    const wasWalking = new Map<Companion, number>();
    const report = explore(id, line, (region, now) => {
      const bosses = [...region.beings].filter((one) => isBoss(one as never)) as never as {
        isAngry: boolean;
        row: { name: string };
        fight: { harmBy: Map<unknown, number> };
      }[];
      const boss = bosses.find((one) => one.isAngry);
      if (!boss) return;
      if (process.env.TRACE && now % 5000 < 200)
        appendFileSync(
          '/tmp/c-trace.txt',
          `${name} ${Math.round((now - 1e12) / 1000)} ${[...region.beings]
            .filter((o) => 'might' in o)
            .filter((o) => (o as any).fight.grudges.size)
            .map((o: any) => `${o.row.name}:${Math.round((100 * o.hp) / o.maxHp)}`)
            .join(' ')} | ${[...region.beings]
            .filter((o) => o instanceof Companion)
            .map((o: any) => `${o.hp > 0 ? Math.round((100 * o.hp) / o.maxHp) : 'X'}>${o.target?.row.name}`)
            .join(' ')}\n`,
        );
      for (const one of region.beings) {
        if (!(one instanceof Companion)) continue;
        const key = `${boss.row.name} ${one.role.record.name} v${one.role.record.vocation} d${one.duty}`;
        const row = rows.get(key) ?? { steps: 0, walk: 0, cast: 0, harm: 0, starts: 0, danger: 0, loss: 0, hp: one.hp };
        rows.set(key, row);
        row.steps!++;
        const walking = one.way.end > now;
        row.walk! += Number(walking);
        row.cast! += Number((one as never as { isCasting: boolean }).isCasting);
        row.starts! += Number(walking && !wasWalking.get(one));
        wasWalking.set(one, Number(walking));
        row.danger! += Number([...region.dangers].some((d) => d.on !== one && d.isInside(one.way.placeAt(now))));
        // Assigned, not added: `harmBy` is read as a running total. It covers all bosses in the
        // region, although the key names just the first angry one.
        row.harm = bosses.reduce((s, b) => s + (b.fight.harmBy.get(one) ?? 0), 0);
        // Healing doesn't cancel earlier losses: health of 100, 70, 90 and 80 gives 30 + 0 + 10 =
        // 40.
        row.loss! += Math.max(0, row.hp! - one.hp);
        row.hp = one.hp;
        row.max = one.maxHp;
      }
    });
    if (!process.env.FULL) rows.clear();
    // The factors 300 and 5 assume five steps a second: 6 starts in 900 steps are 2 a minute.
    const lines = [...rows].map(
      ([key, r]) =>
        `${key.padEnd(36)} walk ${Math.round((100 * r.walk!) / r.steps!)}% starts/min ${Math.round((r.starts! * 300) / r.steps!)} cast ${Math.round((100 * r.cast!) / r.steps!)}% danger ${Math.round((100 * r.danger!) / r.steps!)}% dps ${Math.round((r.harm! / r.steps!) * 5)} loss/s ${Math.round((r.loss! / r.steps!) * 5)} of ${r.max}`,
    );
    appendFileSync(
      process.env.OUT ?? '/tmp/companions.txt',
      `${id} ${name} ${JSON.stringify(report)}\n${lines.join('\n')}\n`,
    );
  }
}, 600_000);
