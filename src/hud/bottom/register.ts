import { mainParts } from '../../ui/main-screen/main-parts';
import { MainBottom } from './main-bottom';

mainParts.add('MainBottom', { area: 'bottom', order: 10, create: () => new MainBottom(), inDungeons: true });
