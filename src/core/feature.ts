/*
 * Connects the core to the engine and to its own registries as a side effect of being imported; it
 * exports nothing. What it registers are mostly callbacks, which run later, when a scene, a
 * startup step, a press or a command needs them.
 */
import { gameState } from '../engine/game-state';
import { addScene } from '../engine/scenes';
import { pressHooks } from '../engine/touch/pressable';
import { AudioManager } from './audio-manager';
import { commands } from './cmd-utils';
import { Prefetcher } from './content/soon-wanted';
import { TextureCache } from './content/texture-cache';
import { EventCenter } from './events/event-center';
import { EventType } from './events/event-type';
import { Main } from './start/main';
import { resourceCaches, startup } from './start/main-manager';
import { ConfigManager } from './tables/config-manager';
import { DataFileName } from './tables/data-file-name';

// The result isn't used: `eager` makes the matching modules run as soon as this one is loaded.
import.meta.glob('./**/register.ts', { eager: true });

addScene('main', { make: () => new Main() });
startup.add('Forerunner', { on: 'MAINUI_INIT_FINISH', step: 60, start: () => Prefetcher.getInstance() });
resourceCaches.add('textures', TextureCache.getInstance());
pressHooks.sound = () => AudioManager.getInstance().playClick();
commands.add('mainbottom', ([index, parIndex, btnClick]: [number, number?, string?]) =>
  EventCenter.instance.emit(EventType.SWITCH_MAIN_VIEW, { index, parIndex, btnClick }),
);
// Counted anew at each call, so the number follows the tables that have data at that moment.
gameState.set('tables', () => Object.values(DataFileName).filter((name) => ConfigManager.getAllData(name)).length);
