/*
 * Registers example data for the two challenge dialogs and the purchase dialog. Each function
 * builds its data when called: the first two create the server message their dialog shows, while
 * the last changes the arenas' state instead.
 */
import { create } from '@bufbuild/protobuf';
import { ArenaRankInfoSchema, CrossArenaRankInfoSchema } from '../../../../proto/generated/index';
import { pretendState } from '../../../net/pretend';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { sampleStrangers } from '../../fights/sample-fighters';
import { arenas } from '../arenas';

/**
 * Lies between the second and third opponent below, 1272 and 1240 points, so that both kinds of
 * stone appear.
 */
const ownRankAndScore = { myRank: 128, myScore: 1246 };
/** Rank and score of five opponents: two better than the player, three weaker. */
const rankAndScore = (i: number) => ({ rank: [96, 117, 131, 142, 155][i]!, score: [1318, 1272, 1240, 1214, 1196][i]! });

samples.add(DialogName.ArenaFightDlg, () => {
  // The tables of ranks and scores have five entries, so no more than five strangers may remain
  // after the first is left out.
  const arenaRankPlayer = sampleStrangers()
    .slice(1)
    .map((fighter, i) => ({ ...fighter, ...rankAndScore(i) }));
  return [create(ArenaRankInfoSchema, { ...ownRankAndScore, arenaRankPlayer } as object)];
});
const teamNames = [
  ['Elowen', 'Tamsin', 'Wren'],
  ['Perrin', 'Merrow', 'Maud'],
  ['Linnet', 'Aldith', 'Sable'],
  ['Isolde', 'Corin', 'Edda'],
  ['Otter', 'Hazel', 'Rowan'],
];
/** Power that each fighter lacks in comparison with those of the team ranked before. */
const POWER_STEP = 310;

samples.add(DialogName.ArenaThreeFightDlg, () => {
  const strangers = sampleStrangers();
  const crossArenaRankPlayer = teamNames.map((names, team) => {
    const arenaPlayerInfo = names.map((name, i) => {
      // Each team starts one stranger later and wraps round at the end, so neighbouring teams have
      // different line-ups.
      const fighter = strangers[(team + i) % strangers.length]!;
      // For the third team, with index 2, each fighter has 620 less than the stranger he is copied
      // from.
      return { ...fighter, name: `s1.${name}`, fight: fighter.fight - team * POWER_STEP };
    });
    return { ...rankAndScore(team), arenaPlayerInfo };
  });
  return [create(CrossArenaRankInfoSchema, { ...ownRankAndScore, zhanliSum: 46_400, crossArenaRankPlayer } as object)];
});
samples.add(DialogName.ArenaBuyCountDlg, () => {
  // Attempts can be bought only while some are missing, so the count stays low in both arenas.
  for (const { state } of arenas) pretendState(state(), { challengeCount: 4 });
  return [undefined, 1];
});
