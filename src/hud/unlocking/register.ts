import { provideServices } from '../../core/declare-services';
import { services } from '../../core/services';
import { startup } from '../../core/start/main-manager';
import { SingletonManager } from '../../core/start/singleton';
import { gameState } from '../../engine/game-state';
import { gmWords } from '../../ui/gm/gm-words';
import { SysOpenManager } from './sys-open-manager';

startup.add('SysOpenManager', { on: 'ENTER_GAME', step: 1, start: () => SysOpenManager.getInstance().initDatas() });

provideServices(services, {
  isOpenById: (id) => SysOpenManager.getInstance().isOpenById(id),
  triggerByLv: () => SysOpenManager.getInstance().triggerByLv(),
});

gmWords.add('openAllSys', { match: 'cmd', run: () => SysOpenManager.getInstance().openAllSystem() });

gameState.set('unlocked', () =>
  SingletonManager.find(SysOpenManager)
    ?.getOpenedData()
    .map(({ id }) => id),
);
