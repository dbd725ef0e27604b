import { mainScene } from '../../core/start/main';
import { Rock } from './rock';

// The main screen opens above it.
mainScene.add('Rock', { layer: 'BottomLayer', create: () => new Rock() });
