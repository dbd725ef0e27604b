import { mainParts } from '../../ui/main-screen/main-parts';
import { FloatingNode } from './floating-node';

mainParts.add('FloatingNode', { area: 'notices', order: 10, create: () => new FloatingNode() });
