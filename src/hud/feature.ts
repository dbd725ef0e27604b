import { mainScene } from '../core/start/main';
import { LoadingUI } from '../login/loading/loading-ui';
import { DialogName } from '../ui/dialogs/dialog-name';
import { dialogs } from '../ui/dialogs/dialogs';
import { MainUI } from './main-ui';

mainScene.add('LoadingUI', { layer: 'BottomLayer', create: () => new LoadingUI() });
dialogs.add(DialogName.MainUI, () => new MainUI());
