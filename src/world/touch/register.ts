import { mainScene } from '../../core/start/main';
import { Rock } from './rock';

// On the lowest layer, because the main screen lies above it.
mainScene.add('Rock', { layer: 'BottomLayer', create: () => new Rock() });
