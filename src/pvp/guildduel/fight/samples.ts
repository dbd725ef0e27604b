/*
 * Supplies sample data for the four dialogs of a guild fight. The sides, rounds and power sums are
 * all derived from `sampleTeams`, so the totals agree with the fighters shown.
 */
import { ArenaType } from '../../../core/constants/codes';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { sampleItems } from '../../../ui/rewards/samples';
import { ArenaPkManager } from '../../fights/arena-pk-manager';
import type { Entrant } from '../../fights/entrants';
import { fightKinds } from '../../fights/fight-kinds';
import { sampleTeams } from '../../fights/sample-fighters';
import { sampleLog } from '../../fights/sample-log';

/**
 * Leaves out the first `missing` defenders: with 1, the defending side starts at the second
 * fighter.
 */
const sampleSides = (missing: number) => {
  const [attackers, defenders] = sampleTeams();
  const sideOf = (fighters: Entrant['fighters']): Entrant => ({ rank: 0, score: 0, isRobot: false, fighters });
  return [sideOf(attackers), sideOf(defenders.slice(missing))] as const;
};

samples.add(DialogName.GuildPkCountDownAnim, () => [sampleSides(1)]);
samples.add(DialogName.GuildBattleView, () => {
  const teams = sampleSides(0);
  const log = sampleLog(teams.map(({ fighters }) => fighters));
  const kind = fightKinds.get(ArenaType.guild);
  // The battle view gets no argument, so its fight is written into the shared manager before the
  // dialog opens. This replaces whatever fight the manager held.
  Object.assign(ArenaPkManager.getInstance(), { kind, sides: teams, log, lookRiZhi: true });
  return [undefined];
});

const sumOfPower = (team: Entrant['fighters']): number => team.reduce((sum, { fight }) => sum + fight, 0);

/**
 * Takes one outcome per round: `sampleRounds(1, 2, 1)` gives rounds 1 to 3, the last with two
 * defenders, whose power sum covers just those two.
 */
const sampleRounds = (...outcomes: number[]) => {
  const [attackPlayerIds, defenders] = sampleTeams();
  return outcomes.map((outcome, i) => {
    // One place is empty in the last round.
    const defensePlayerIds = defenders.slice(0, i === 2 ? 2 : 3);
    return {
      roundNumber: i + 1,
      outcome,
      attackPlayerIds,
      defensePlayerIds,
      attackZhanliSum: sumOfPower(attackPlayerIds),
      defenseZhanliSum: sumOfPower(defensePlayerIds),
    };
  });
};
// Two reports: one with rewards and stars, and one with neither, whose third round has outcome 3.
samples.add(DialogName.GuildBattleResultDlg, () => {
  const [[attacker], [defender]] = sampleTeams();
  const report = { attacker, defender, attackerZhanli: 139_200, defenderZhanli: 120_100 };
  return [
    {
      ...report,
      detail: sampleRounds(1, 2, 1),
      itemList: sampleItems(2),
      resultType: 1,
      attackerStarNum: 2,
      defenderStarNum: 0,
    },
    { ...report, detail: sampleRounds(1, 2, 3), itemList: [], resultType: 3, attackerStarNum: 0, defenderStarNum: 0 },
  ];
});
samples.add(DialogName.GuildPKResultInfoDlg, () => {
  const [[attacker], [defender]] = sampleTeams();
  return [{ attacker, defender, detail: sampleRounds(1, 2, 1) }];
});
