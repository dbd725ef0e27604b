import { commands } from '../core/cmd-utils';
import { mainScene } from '../core/start/main';
import type { DialogName } from './dialogs/dialog-name';
import { LayerManager } from './dialogs/layer-manager';

import.meta.glob('./**/register.ts', { eager: true });

mainScene.add('LayerManager', { layer: 'BottomLayer', create: () => new LayerManager() });
commands.add('open', ([name, params]: [DialogName, unknown?]) => LayerManager.instance?.showDlgUncovered(name, params));
