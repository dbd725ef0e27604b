/*
 * Tests the log and the result dialogs of both arenas together, since a replay passes through
 * both. A simulated server answers the requests or pushes results, and the tests compare the texts
 * on the screen, the open dialogs and the state of the arenas.
 */
import { beforeEach, expect, test } from 'vitest';
import '../../../core/feature';
import '../../../items/widgets/register';
import '../../../ui/feature';
import '../../../ui/kit/icons-in-game';
import { GlobalData } from '../../../core/record/global-data';
import { SingletonManager } from '../../../core/start/singleton';
import { DataFileName } from '../../../core/tables/data-file-name';
import { setTable } from '../../../core/tables/testing';
import { gameInspector } from '../../../engine/inspector';
import { loadScene } from '../../../engine/scenes';
import { player } from '../../../engine/testing/player';
import { MsgId } from '../../../net/message-proto';
import { sentRequestsOf, server } from '../../../net/testing';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { motion } from '../../../ui/kit/appear';
import { ArenaPkManager } from '../../fights/arena-pk-manager';
import '../../fights/icons';
import { arenas } from '../arenas';
import '../results/register';
import { sampleDuel, sampleTeamFight } from '../sample-fights';
import './register';

const { tap, see, gone } = player;
const [local, cross] = arenas;
const open = (arena: (typeof arenas)[number]) => LayerManager.showDlgById(arena.dialogs.log);
/** Texts on the screen that match, in reading order. */
const shownTexts = (what: RegExp) => gameInspector.texts().filter((text) => what.test(text));

beforeEach(async () => {
  // Without reduced motion, the texts could be read while dialogs still move in or out.
  motion.isReduced = true;
  setTable(DataFileName.TouXiangData, []);
  // Drops the managers of the former test, whose replay flag and id would otherwise carry over.
  SingletonManager.destroyAllInstances();
  await loadScene('main');
  await server.open();
  GlobalData.playerData.id = 'me';
});

test('the log groups fights by day, the latest first, with the attacker on the left', async () => {
  // Months count from 0, so 4 is May. The dates are in local time, which keeps the expected hours
  // independent of the time zone.
  const at = (day: number, hour: number) => new Date(2026, 4, day, hour).getTime();
  open(local);
  // The latest fight comes last in the answer, so the expected order can only result from sorting.
  sentRequestsOf(MsgId.C2S_636)[0]!.answer({
    singleLog: [
      sampleDuel({ id: 'morning', timestamp: at(11, 8), rankChange: 0 }),
      sampleDuel({ id: 'before', timestamp: at(10, 23) }),
      sampleDuel({ id: 'evening', timestamp: at(11, 20), isattack: 1, res: 0, rankChange: 2 }),
    ],
  });
  await see('May 11');
  // The evening fight has isattack 1, so the rival attacked and stands first; in the other two the
  // player does. Each day has a single heading, though May 11 holds two fights.
  expect(shownTexts(/^May|:00:00|Elowen|Maud/)).toEqual([
    'May 11',
    'Maud',
    '20:00:00',
    'Elowen',
    'Elowen',
    '08:00:00',
    'Maud',
    'May 10',
    'Elowen',
    '23:00:00',
    'Maud',
  ]);
  // Rank and points of the attacker, then of the defender.
  expect(shownTexts(/^\(/).slice(0, 8)).toEqual([
    '(+4)',
    '(+11)',
    '(-2)',
    '(-22)',
    '(Unchanged)',
    '(+22)',
    '(-4)',
    '(-11)',
  ]);
});

test('a replay that is refused leaves the log open, and one that is granted closes it', async () => {
  open(cross);
  sentRequestsOf(MsgId.C2S_966)[0]!.answer({ singleLog: [sampleTeamFight({ id: 'f7' })] });
  await tap('btn_hf');
  // The flag is set by the tap, before any answer.
  expect(ArenaPkManager.getInstance().lookRiZhi).toBe(true);
  sentRequestsOf(MsgId.C2S_972)[0]!.refuse();
  // The same button must work again after the refusal, and the log must still be there to tap it.
  await tap('btn_hf');
  expect(sentRequestsOf(MsgId.C2S_972)[1]!.body).toEqual({ str: 'f7' });
  sentRequestsOf(MsgId.C2S_972)[1]!.answer({ str: 'f7' });
  // This text belongs to the log, so its absence shows that the dialog has closed.
  await gone('20 records in 7d');
  expect(cross.state().huifangId).toBe('f7');
});

test('a team result without any fighters opens no dialog', () => {
  // The body has neither teams nor names, only an outcome.
  server.push(cross.answers.result, { res: 1 });
  expect(LayerManager.instance!.openDialogNames).toEqual([]);
});

// A rank change of 0 reads (Unchanged) in a duel but keeps its sign for a team, here (-0) after a
// defeat. The player's side comes first, then the rival's.
test.each([
  { arena: local, result: sampleDuel({ rankChange: 0 }), words: ['Victory', '(Unchanged)', '(+22)', '(-4)', '(-11)'] },
  {
    arena: cross,
    result: sampleTeamFight({ res: 0, rankChange: 0 }),
    words: ['Defeat', '(-0)', '(-22)', '(+4)', '(+11)'],
  },
])(
  '$arena.title: the result shows what the fight has changed',
  async ({ arena: { answers, state }, result, words }) => {
    // Pretends that a replay is running; its id must be gone once the result arrives.
    state().huifangId = 'f7';
    server.push(answers.result, result as never);
    await see(words[0]!);
    expect(shownTexts(/^\(|Victory|Defeat/)).toEqual(words);
    expect(state().huifangId).toBe('');
  },
);
