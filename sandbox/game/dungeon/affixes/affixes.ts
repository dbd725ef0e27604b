import type { Affix } from '../../../tables/dungeons/seasons.ts';
import { runMoments } from '../runs/moments.ts';
import type { Run } from '../runs/run.ts';
import { afterglow } from './afterglow.ts';
import { badCompany } from './bad-company.ts';
import { borrowedTime } from './borrowed-time.ts';
import { lastBreath } from './last-breath.ts';
import { restless } from './restless.ts';
import { ringleaders } from './ringleaders.ts';
import { thickSkins } from './thick-skins.ts';

/** What each rule does, all the time. What it changes in great moves stands with them, in `combat/boss/`. */
const rules: Readonly<Record<Affix, (run: Run, now: number) => void>> = {
  burning: afterglow,
  shadows: ringleaders,
  company: badCompany,
  hurry: borrowedTime,
  echo: ringleaders,
  restless,
  thick: thickSkins,
  rage: lastBreath,
};

runMoments.lives.add('affixes', (run, now) => {
  // Two of them may do the same.
  for (const rule of new Set([...run.region.affixes].map((affix) => rules[affix]))) rule(run, now);
});
