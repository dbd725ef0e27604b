import { commands } from '../core/cmd-utils';
import { mainScene } from '../core/start/main';
import type { DialogName } from './dialogs/dialog-name';
import { LayerManager } from './dialogs/layer-manager';
import './dialogs/register';
import './gm/register';
import './links/register';
import './messages/register';
import './popups/register';
import './red-dots/register';
import './rewards/register';
import './tips/register';
import './widgets/register';

mainScene.add('LayerManager', { layer: 'BottomLayer', create: () => new LayerManager() });
commands.add('open', ([name, params]: [DialogName, unknown?]) => LayerManager.showDlgById(name, params));
