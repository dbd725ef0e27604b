import { commands } from '../core/cmd-utils';
import { services } from '../core/services';
import { mainScene } from '../core/start/main';
import type { DialogName } from './dialogs/dialog-name';
import { LayerManager } from './dialogs/layer-manager';
import { MsgManager } from './messages/msg-manager';

mainScene.add('LayerManager', { layer: 'BottomLayer', create: () => new LayerManager() });
commands.add('open', ([name, params]: [DialogName, unknown?]) => LayerManager.showDlgById(name, params));
services.showToast = (text) => MsgManager.showText(text);
