/*
 * Puts both celebrations on the tips layer of the main scene and tells the interface whether one
 * of them is being shown.
 */
import { provideServices } from '../../core/declare-services';
import { mainScene } from '../../core/start/main';
import { uiServices } from '../../ui/services';
import { LevelUp } from './level-up';
import { NowOpen } from './now-open';

mainScene.add('LevelUp', { layer: 'TipsLayer', create: () => new LevelUp() });
mainScene.add('NowOpen', { layer: 'TipsLayer', create: () => new NowOpen() });

provideServices(uiServices, { isCelebrating: () => LevelUp.isOn || NowOpen.isOn });
