import { mainScene } from '../core/start/main';
import { LoadingUI } from '../login/loading/loading-ui';
import './parts';

mainScene.add('LoadingUI', { layer: 'BottomLayer', create: () => new LoadingUI() });
