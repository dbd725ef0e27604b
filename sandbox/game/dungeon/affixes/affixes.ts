import type { Affix } from '../../../tables/dungeons/seasons.ts';
import { runEvents } from '../runs/events.ts';
import type { Run } from '../runs/run.ts';
import { leaveBurningGround } from './afterglow.ts';
import { sendReinforcements } from './bad-company.ts';
import { shortenTime } from './borrowed-time.ts';
import { enrageWeakMonsters } from './last-breath.ts';
import { makeLeadersAttack } from './make-leaders-attack.ts';
import { punishStandingStill } from './restless.ts';
import { strengthenMonsters } from './thick-skins.ts';

/** Effects of each rule at every step. How the rules change bosses' moves is in `combat/boss/`. */
const ruleFunctions: Readonly<Record<Affix, (run: Run, now: number) => void>> = {
  burning: leaveBurningGround,
  shadows: makeLeadersAttack,
  company: sendReinforcements,
  hurry: shortenTime,
  echo: makeLeadersAttack,
  restless: punishStandingStill,
  thick: strengthenMonsters,
  rage: enrageWeakMonsters,
};

runEvents.ticks.add('affixes', (run, now) => {
  // Two rules may share a function, which must run only once.
  for (const rule of new Set([...run.region.affixes].map((affix) => ruleFunctions[affix]))) rule(run, now);
});
