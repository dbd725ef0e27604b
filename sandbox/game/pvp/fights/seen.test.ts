/*
 * Plays simulated fights in the client and compares the outcome with the state of the server's
 * fighters. The first test does this for a hundred seeded fights directly in a ring scene. The
 * second opens fights through server messages, closes them in different ways, and counts the
 * remaining objects to find leaks. Both need the tables and models from the setup, and both get
 * their fights from reckon, which replaces Math.random with a seeded generator.
 */
import '../../../../src/net/schemas';
import { beforeAll, expect, test, vi } from 'vitest';
import '../../../../src/core/feature';
import '../../../../src/combat/feature';
import '../../../../src/items/widgets/register';
import '../../../../src/pvp/feature';
import '../../../../src/ui/feature';
import '../../../../src/ui/kit/icons-in-game';
import { skillTable } from '../../../../src/combat/skills/skill-table';
import { EventCenter } from '../../../../src/core/events/event-center';
import { EventType } from '../../../../src/core/events/event-type';
import { GlobalConfig } from '../../../../src/core/global-config';
import { NET_ATT } from '../../../../src/core/record/net-att';
import { countObjects } from '../../../../src/core/start/counts';
import { ConfigManager } from '../../../../src/core/tables/config-manager';
import { setTable } from '../../../../src/core/tables/testing';
import { stage } from '../../../../src/engine/game';
import { gameState } from '../../../../src/engine/game-state';
import { Node } from '../../../../src/engine/node';
import { textures } from '../../../../src/engine/pictures/assets';
import { loadScene } from '../../../../src/engine/scenes';
import { models } from '../../../../src/engine/skeleton/model';
import { waitForFiles } from '../../../../src/engine/testing/files';
import { runSeconds } from '../../../../src/engine/testing/finger';
import { player } from '../../../../src/engine/testing/player';
import type { Body } from '../../../../src/net/bodies';
import { MsgId } from '../../../../src/net/message-proto';
import { sentRequestsOf, server } from '../../../../src/net/testing';
import { arenas } from '../../../../src/pvp/arena/arenas';
import { ArenaPkManager } from '../../../../src/pvp/fights/arena-pk-manager';
import { RingScene } from '../../../../src/pvp/fights/ring-scene';
import { DialogName } from '../../../../src/ui/dialogs/dialog-name';
import { LayerManager } from '../../../../src/ui/dialogs/layer-manager';
import { buffTable } from '../../../../src/world/things/tables';
import { passSeconds, serveModels } from '../../../../src/world/things/testing';
import { Random } from '../../../art/draw/random.ts';
import { loadFolder } from '../../../load-folder.ts';
import { tables } from '../../../tables/tables.ts';
import { Region } from '../../world/region.ts';
import { Duelist } from './duelist.ts';
import { simulateFight } from './fight.ts';
import { FIGHT_MAP, loadFightMap, makeContender } from './testing/contenders.ts';

const FRAME = 0.1;
const classes = [1, 2, 3, 4, 5, 6];

beforeAll(async () => {
  loadFightMap();
  await loadFolder('tables');
  // The client's tables get the sandbox's rows here. The lookups of figures and effects below read
  // these tables, so they must come afterwards.
  for (const [name, rows] of tables) setTable(name, rows);
  const figures = classes.map((vocation) => ConfigManager.getPlayerSpineRes(1, vocation)!);
  const effects = [
    ...skillTable
      .all()
      .flatMap(({ selfEffect, hitEffect, bulletEffect, areaEffect }) => [
        selfEffect,
        hitEffect,
        bulletEffect,
        areaEffect,
      ]),
    ...buffTable.all().flatMap(({ buffEffect, hitEffect, removeEffect }) => [buffEffect, hitEffect, removeEffect]),
  ].flatMap((list) => (list ?? []).map(([name]) => `effect/${name}`));
  // Several skills or buffs can name the same effect, so the set serves each address once.
  serveModels(...new Set([...figures, ...effects]));
});

/** Simulates a random fight, and returns all fighters in the state that the server has at the end. */
function reckon(seed: number, count: number) {
  // The same seed picks the same classes and talent pages, and also drives each later Math.random
  // call in the simulation, so a failing fight can be repeated by its number.
  const random = new Random(`fight ${seed}`);
  vi.spyOn(Math, 'random').mockImplementation(random.next);
  const fighters: Duelist[] = [];
  // The original method is taken before the spy replaces it. Read inside the spy, it would be the
  // spy itself, which would call itself without end.
  const { add } = Region.prototype;
  const spy = vi.spyOn(Region.prototype, 'add').mockImplementation(function (this: Region, being) {
    // Keeps the fighter objects themselves, in the order in which they enter the region, because
    // their health and death are read after the fight.
    if (being instanceof Duelist) fighters.push(being);
    add.call(this, being);
  });
  const [attackers, defenders] = ['a', 'b'].map((side) =>
    Array.from({ length: count }, (_, i) => ({
      role: makeContender(`${side}${i}`, random.pick(classes), 60, random.pick([1, 2, 3])),
      program: -1,
    })),
  );
  const { log } = simulateFight(FIGHT_MAP, attackers!, defenders!);
  // The next call reads Region.prototype.add again and must find the original method there.
  spy.mockRestore();
  return { log: log as Body<'CombatLogList'>, fighters };
}

function play(log: Body<'CombatLogList'>) {
  const around = stage.addChild(new Node('around'));
  around.setSize(750, 1334);
  const scene = new RingScene();
  around.addChild(scene.node);
  scene.open(log);
  // The scene and the rest of the engine advance by the same tenth of a second in turn, so that
  // neither runs ahead of the other.
  while (!scene.isOver) {
    scene.advance(FRAME);
    passSeconds(FRAME);
  }
  // Gives whatever is still in progress at the end of the fight another second before the state is
  // read.
  passSeconds(1);
  return { scene, around };
}

test('the client shows a hundred fights as they were fought, also when they are replayed', () => {
  for (let i = 0; i < 100; i++) {
    // Fights 0, 3, 6 and so on are three against three, which makes 34 of the hundred; the other
    // 66 are duels.
    const { log, fighters } = reckon(i, i % 3 ? 1 : 3);
    // The first ten logs are played twice, which shows that playing a log doesn't change it.
    for (const time of i < 10 ? ['first', 'second'] : ['first']) {
      const { scene, around } = play(log);
      const seen = fighters.map(({ id }) => {
        // Figures are found by the fighter's id, so defeated fighters must still be in the scene
        // at the end.
        const thing = scene.home.getThing(id)!;
        return [thing.getData().getNumber(NET_ATT.net_currHp), thing.isDead()];
      });
      expect(seen, `fight ${i}, for the ${time} time`).toEqual(fighters.map(({ hp, isDead }) => [hp, isDead]));
      around.destroy();
    }
  }
});

test('every way to close a fight frees its figures and textures', async () => {
  await loadScene('main');
  await server.open();
  const { state } = arenas[0];
  const results = () => sentRequestsOf(MsgId.C2S_638);
  // Answers the latest request for a result, waits for the result dialog, and closes it, so that
  // the next fight starts without open dialogs.
  const see = async (res: number) => {
    results().at(-1)!.answer({ res });
    await player.see('ArenaResultDlg');
    LayerManager.instance!.closeDlg(DialogName.ArenaResultDlg);
  };
  // Each way starts with an opened fight and must leave no dialog behind. Its position also serves
  // as the seed of its fight.
  const ways = {
    async toTheEnd() {
      const { length } = results();
      const seen = () => gameState.get('playback')!();
      passSeconds(8);
      const before = seen();
      // The browser tab is hidden for a minute.
      GlobalConfig.isInBackground = true;
      runSeconds(60, 0.5);
      GlobalConfig.isInBackground = false;
      // Playback must stand still in the background: the sixty seconds that passed may not move
      // it.
      expect(seen()).toEqual(before);
      // The client asks for the result by itself when playback ends, so one more request than at
      // the start marks the end.
      while (results().length === length) passSeconds(FRAME);
      await see(1);
    },
    async skipped() {
      passSeconds(8);
      await player.tap('btnSkip');
      await see(0);
    },
    async replayLeft() {
      ArenaPkManager.getInstance().lookRiZhi = true;
      passSeconds(6);
      await player.tap('btnClose');
      // The manager is shared by all fights, so the flag must be reset before the next one is
      // opened.
      ArenaPkManager.getInstance().lookRiZhi = false;
    },
    async connectionLost() {
      passSeconds(5);
      await player.tap('btnSkip');
      // The connection breaks while the request sent by skipping is still unanswered. Afterwards
      // the latest request is answered.
      await server.loseAndReconnect();
      EventCenter.instance.emit(EventType.SOCKET_RECONNECT_SUCCEED);
      await see(1);
    },
    async refused() {
      passSeconds(9);
      await player.tap('btnSkip');
      // After a refusal no result dialog is awaited, but the view must be closed all the same.
      results().at(-1)!.refuse();
    },
    /** Closes the view in the same way as entering a dungeon does. */
    async closed() {
      passSeconds(1);
      LayerManager.instance!.closeDlg(DialogName.ArenaBattleView);
      passSeconds(3);
    },
  };
  const showAll = async () => {
    for (const [i, end] of Object.values(ways).entries()) {
      const { log, fighters } = reckon(i, 1);
      const arenaRankPlayer = fighters.map(({ id, role }) => ({ id, name: id, vocation: role.vocation }));
      server.push(MsgId.S2C_635, { arenaRankPlayer });
      // The log answers the latest request for it, so the push that opens the fight has to come
      // first.
      sentRequestsOf(MsgId.C2S_637).at(-1)!.answer(log);
      await waitForFiles();
      await end();
      passSeconds(1);
      expect([LayerManager.instance!.openDialogNames, LayerManager.instance!.UIScene]).toEqual([[], null]);
    }
    // With this status the push must open no fight, and the result dialog follows directly. The
    // status is reset below for the next round.
    state().challengeStatus = true;
    server.push(MsgId.S2C_635, { arenaRankPlayer: [{ id: 'a' }, { id: 'b' }] });
    expect(LayerManager.instance!.openDialogNames).toEqual([]);
    await see(1);
    state().challengeStatus = false;
    passSeconds(1);
    // Models and textures that nothing shows are cached for a while: frees them, so that leaks can be counted.
    for (const cache of [models, textures]) for (const address of cache.unusedAddresses()) cache.free(address);
    return countObjects();
  };
  // The first round also creates what is loaded once and kept. Only the second round shows whether
  // the count still grows.
  const before = await showAll();
  expect(await showAll()).toEqual(before);
});
