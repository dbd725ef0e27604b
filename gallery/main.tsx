/*
 * Starts the engine with the game's tables, fonts and skins, adds the gallery to the main scene
 * and loads that scene. Loading comes last, so the gallery is already registered and its pages
 * find their data.
 */
import './features';
import { DownLoadManager } from '../src/core/content/down-load-manager';
import { LoaderManager } from '../src/core/content/loader-manager';
import { mainScene } from '../src/core/start/main';
import { ConfigManager } from '../src/core/tables/config-manager';
import { startGame } from '../src/engine/game';
import { installDebugTools } from '../src/engine/inspector';
import { loadScene } from '../src/engine/scenes';
import { loadFontsAndSkins } from '../src/ui/kit/load-fonts-and-skins';
import { Gallery } from './gallery';
import './server';

LoaderManager.init();
/**
 * Loading begins before the engine starts, so both run side by side. Each callback leads to
 * `done`, so the promise resolves whichever of them is called.
 */
const tables = new Promise<void>((done) =>
  DownLoadManager.initRemoteConfig(() => ConfigManager.loadAllConfig(done, done), done),
);
await startGame(document.body);
await Promise.all([loadFontsAndSkins(), tables]);
installDebugTools();
mainScene.add('Gallery', { layer: 'BottomLayer', create: () => new Gallery() });
await loadScene('main');
