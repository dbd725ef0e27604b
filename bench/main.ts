/*
 * Measures the benchmark scenes in the page and leaves a promise of their results in
 * `window.results`. The plain scenes run first, with just the figures, items and pictures they
 * need. Then the main scene and the fights are loaded, the scenes that play in them are measured,
 * and finally growth and leftovers are counted. The `only` filter decides what is measured, but
 * much of the loading happens regardless of it. Results are listed in the order in which they were
 * measured.
 */
import '../gallery/features';
import { MyLog } from '../src/core/my-log';
import { createRenderer } from '../src/engine/game';
import { loadScene } from '../src/engine/scenes';
import { loadFontsAndSkins } from '../src/ui/kit/load-fonts-and-skins';
import { bakeSkins } from '../src/ui/kit/textures';
import { measureScene } from './measure-scene';
import type { Result } from './scene';
import { arena, loadArena } from './scenes/arena';
import { auction } from './scenes/auction';
import { bagFling, bagSort, loadBag } from './scenes/bag';
import { beast, loadBeast } from './scenes/beast';
import { cast, loadCast } from './scenes/cast';
import { chatFling, fightInTalk, loadTalk } from './scenes/chat';
import { fightInDungeon, fightUnderLoot } from './scenes/dungeon';
import { fightWithEffects, loadEffects } from './scenes/effects';
import { attackWithAll, fightOf40, loadFights } from './scenes/fights';
import { figures, loadFigures } from './scenes/figures';
import { fling } from './scenes/fling';
import { measureGrowth } from './scenes/growth';
import { idle } from './scenes/idle';
import { items, loadItems } from './scenes/items';
import { loadMainScreen, mainScreen } from './scenes/main-screen';
import { loadMapRun, mapRun } from './scenes/map-run';
import { countLeftOver, openAndClose } from './scenes/memory';
import { messages } from './scenes/messages';
import { loadOpenings, openings } from './scenes/opening';
import { loadRaid, raid } from './scenes/raid';
import { loadRiders, riders } from './scenes/riders';
import { castAll, loadSpells } from './scenes/spells';
import { tables } from './scenes/tables';
import { loadTownPictures, town } from './scenes/town';
import { changeMap, fading, loadWalkers, unseen, walkers } from './scenes/walkers';
import { loadZoneMap, zoneMap } from './scenes/zone-map';

/** `?only=fling` runs only the scenes whose names contain that. */
const only = new URLSearchParams(location.search).get('only') ?? '';
/**
 * Matches part of a name, and upper and lower case count: `fling` also picks `bag fling`.
 */
const isWanted = ({ name }: { name: string }) => name.includes(only);
const simpleScenes = [idle, fling, chatFling, bagFling, auction, items, figures, tables, messages, town, cast].filter(
  isWanted,
);
const gameScenes = [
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

/** Actions that are repeated. No nodes, textures, listeners or timers may be left over afterwards. */
const repeatedActions = [
  ['dialog 200 times', 200, openAndClose],
  ['map 20 times', 20, changeMap],
  ['1,000 blows', 25, attackWithAll],
  ['1,000 spells', 25, castAll],
] as const;

declare global {
  interface Window {
    results: Promise<Result[]>;
  }
}

async function runScenes(): Promise<Result[]> {
  // Logging is off, as in builds for players.
  MyLog.isStopped = true;
  const renderer = await createRenderer(document.body);
  await loadFontsAndSkins();
  // Draws all skins in advance, so that no scene has to.
  Array.from(bakeSkins());
  await loadFigures();
  if (isWanted(items)) await loadItems();
  // Isn't tied to the filter, because the auction shows the pictures of these items too and would
  // lack them if it were the only scene wanted.
  await loadBag();
  if (isWanted(chatFling)) await loadTalk();
  if (isWanted(town)) await loadTownPictures();
  if (isWanted(cast)) await loadCast();
  // The canvas has few real pixels, as only the time of scripts counts, and the machine may have no graphics card.
  renderer.resize(renderer.width, renderer.height, 0.1);
  const results: Result[] = [];
  // Waits for each scene before starting the next. Side by side, they would share the script
  // thread and spoil each other's times.
  for (const scene of simpleScenes) results.push(await measureScene(scene));
  // `bagSort` is a plain function that carries no name for `isWanted`, so the name is written out
  // here. It must stay the same as the one in its result.
  if ('bag sort'.includes(only)) results.push(bagSort());
  // The remaining scenes need the game's main scene, whose layers are drawn as well.
  await Promise.all([loadMapRun(), loadWalkers(), loadRiders(), loadScene('main')]);
  await Promise.all([loadZoneMap(), loadMainScreen()]);
  await loadFights();
  await loadEffects();
  await loadSpells();
  await loadRaid();
  await loadBeast();
  await loadArena();
  await loadOpenings();
  for (const scene of gameScenes) results.push(await measureScene(scene));
  // Gives several results at once, which are added one by one to keep the list flat.
  if ('growth'.includes(only)) results.push(...(await measureGrowth()));
  for (const [name, times, act] of repeatedActions) {
    // Nothing is timed here, so the times and the ratio are 0 and only `counts` says something.
    // There is no `limit` either.
    if (name.includes(only))
      results.push({ name, ours: 0, bare: 0, ratio: 0, counts: await countLeftOver(times, act) });
  }
  return results;
}

// The promise is set at once, while the scenes are still running, so a reader has to await it. If
// a loader or a scene throws, the promise is rejected and the results gathered so far are lost.
window.results = runScenes();
