import '../gallery/features';
import { MyLog } from '../src/core/my-log';
import { openScreen } from '../src/engine/game';
import { loadScene } from '../src/engine/scenes';
import { openKit } from '../src/ui/kit/start';
import { bakeSkins } from '../src/ui/kit/textures';
import { play } from './play';
import type { Result } from './scene';
import { arena, loadArena } from './scenes/arena';
import { auction } from './scenes/auction';
import { bagFling, bagSort, loadBag } from './scenes/bag';
import { beast, loadBeast } from './scenes/beast';
import { cast, loadCast } from './scenes/cast';
import { fightInDungeon, fightUnderLoot } from './scenes/dungeon';
import { fightWithEffects, loadEffects } from './scenes/effects';
import { fightOf40, loadFights, strikeAll } from './scenes/fights';
import { figures, loadFigures } from './scenes/figures';
import { fling } from './scenes/fling';
import { growth } from './scenes/growth';
import { idle } from './scenes/idle';
import { items, loadItems } from './scenes/items';
import { loadMainScreen, mainScreen } from './scenes/main-screen';
import { loadMapRun, mapRun } from './scenes/map-run';
import { leftOver, openAndClose } from './scenes/memory';
import { messages } from './scenes/messages';
import { loadOpenings, openings } from './scenes/opening';
import { loadRaid, raid } from './scenes/raid';
import { loadRiders, riders } from './scenes/riders';
import { castAll, loadSpells } from './scenes/spells';
import { tables } from './scenes/tables';
import { chatFling, fightInTalk, loadTalk } from './scenes/talk';
import { loadTownPictures, town } from './scenes/town';
import { changeMap, fading, loadWalkers, unseen, walkers } from './scenes/walkers';
import { loadZoneMap, zoneMap } from './scenes/zone-map';

/** `?only=fling` plays one of them. */
const only = new URLSearchParams(location.search).get('only') ?? '';
const isWanted = ({ name }: { name: string }) => name.includes(only);
const plain = [idle, fling, chatFling, bagFling, auction, items, figures, tables, messages, town, cast].filter(
  isWanted,
);
const inGame = [
  ...openings,
  mapRun,
  zoneMap,
  walkers,
  unseen,
  fading,
  mainScreen,
  riders,
  fightOf40,
  fightInTalk,
  fightWithEffects,
  fightInDungeon,
  fightUnderLoot,
  raid,
  beast,
  arena,
].filter(isWanted);

/** What must leave nothing behind. */
const repeated = [
  ['dialog 200 times', 200, openAndClose],
  ['map 20 times', 20, changeMap],
  ['1,000 blows', 25, strikeAll],
  ['1,000 spells', 25, castAll],
] as const;

declare global {
  interface Window {
    results: Promise<Result[]>;
  }
}

async function run(): Promise<Result[]> {
  // As in players' builds.
  MyLog.isStopped = true;
  const renderer = await openScreen(document.body);
  await openKit();
  // No scene paints them on the way.
  Array.from(bakeSkins());
  await loadFigures();
  if (isWanted(items)) await loadItems();
  await loadBag();
  if (isWanted(chatFling)) await loadTalk();
  if (isWanted(town)) await loadTownPictures();
  if (isWanted(cast)) await loadCast();
  // Few real pixels: only the script's time counts here, and the machine may have no graphics card.
  renderer.resize(renderer.width, renderer.height, 0.1);
  const results: Result[] = [];
  for (const scene of plain) results.push(await play(scene));
  if ('bag sort'.includes(only)) results.push(bagSort());
  // From here on the game's layers are drawn along.
  await Promise.all([loadMapRun(), loadWalkers(), loadRiders(), loadScene('main')]);
  await Promise.all([loadZoneMap(), loadMainScreen()]);
  await loadFights();
  await loadEffects();
  await loadSpells();
  await loadRaid();
  await loadBeast();
  await loadArena();
  await loadOpenings();
  for (const scene of inGame) results.push(await play(scene));
  if ('growth'.includes(only)) results.push(...(await growth()));
  for (const [name, times, act] of repeated) {
    if (name.includes(only)) results.push({ name, ours: 0, bare: 0, ratio: 0, counts: await leftOver(times, act) });
  }
  return results;
}

window.results = run();
