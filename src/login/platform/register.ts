import { startup } from '../../core/start/main-manager';
import { gameState } from '../../engine/game-state';
import { HaiWaiActive } from './hai-wai-active';
import { PlatformManager } from './platform-manager';

startup.add('HaiWaiActive', {
  on: 'ENTER_GAME',
  step: 4,
  start: () => {
    if (PlatformManager.isHaiwai()) HaiWaiActive.getInstance();
  },
});
gameState.set('steps', () => PlatformManager.steps);
