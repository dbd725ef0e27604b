import { countObjects } from '../../core/start/counts';
import { mainScene } from '../../core/start/main';
import { startup } from '../../core/start/main-manager';
import { gameState } from '../../engine/game-state';
import { showWelcome } from './desktop-shortcut';
import { MainInput } from './main-input';

mainScene.add('MainInput', { layer: 'BottomLayer', create: () => new MainInput() });
startup.add('desktop shortcut', { on: 'MAINUI_INIT_FINISH', step: 7, start: showWelcome });
gameState.set('counts', countObjects);
