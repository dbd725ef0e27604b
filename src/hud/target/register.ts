import { mainParts } from '../../ui/main-screen/main-parts';
import { TargetHeadView } from './target-head';

mainParts.add('TargetHeadView', { area: 'target', order: 10, create: () => new TargetHeadView(), inDungeons: true });
