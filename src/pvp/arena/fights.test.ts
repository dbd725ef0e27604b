/*
 * Plays complete fights in the local arena, from the server's message with both sides to the
 * closed result, and checks that nothing stays behind. It counts nodes, event listeners, timers
 * and motions after each fight. The three ways out are skipping, closing, and waiting for the end.
 */
import { expect, test } from 'vitest';
import '../../combat/feature';
import '../../core/feature';
import '../../items/widgets/register';
import '../../ui/feature';
import '../../ui/kit/icons-in-game';
import { EventCenter } from '../../core/events/event-center';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { motionCount } from '../../engine/motion';
import { Node } from '../../engine/node';
import { loadScene } from '../../engine/scenes';
import { timerCount } from '../../engine/schedule';
import { runSeconds, tap } from '../../engine/testing/finger';
import { player } from '../../engine/testing/player';
import { MsgId } from '../../net/message-proto';
import { sentRequestsOf, server } from '../../net/testing';
import { motion } from '../../ui/kit/appear';
import { setMaps } from '../../world/player/testing';
import '../fights/register';
import { sampleTeams } from '../fights/sample-fighters';
import { sampleLog } from '../fights/sample-log';
import './register';
import './results/register';
import { sampleDuel } from './sample-fights';

const { see, gone } = player;

test('no state is left over from a fight, however the player leaves it', async () => {
  motion.isReduced = true;
  setTable(DataFileName.TouXiangData, []);
  setTable(DataFileName.SkillData, []);
  setMaps('fpk1001');
  await loadScene('main');
  await server.open();
  const sides = sampleTeams().map(([fighter]) => fighter!);
  const log = sampleLog(sides.map((fighter) => [fighter]));

  const fight = async (leave: () => unknown) => {
    server.push(MsgId.S2C_635, { arenaRankPlayer: sides as never });
    // Requests of earlier fights stay in the list, so the newest one is answered.
    sentRequestsOf(MsgId.C2S_637)
      .at(-1)!
      .answer(log as never);
    await see('btnSkip');
    await leave();
    // Each way of leaving must have led to a request for the result by now; otherwise there is
    // nothing to answer.
    sentRequestsOf(MsgId.C2S_638)
      .at(-1)!
      .answer(sampleDuel() as never);
    await see('Tap to close');
    runSeconds(1);
    tap(375, 1300);
    await gone('Tap to close');
    // Gives closing motions and timers time to run out, so they are not counted as left over.
    runSeconds(3);
  };
  const alive = () => [Node.count, EventCenter.instance.size, timerCount(), motionCount()];
  const ways = [
    () => player.tap('btnSkip'),
    () => player.tap('btnClose'),
    // Waits until the fight is over.
    () => runSeconds(30),
  ];
  // This fight only sets the baseline: whatever is created once and kept is already counted in it,
  // and any growth afterwards is a leak.
  await fight(ways[0]!);
  const before = alive();
  for (const leave of ways) {
    await fight(leave);
    expect(alive()).toEqual(before);
  }
});
