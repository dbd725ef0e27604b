/*
 * Puts the mini-map into the map area of the main screen, in dungeons too.
 */
import { mainParts } from '../../ui/main-screen/main-parts';
import { MainMiniMap } from './main-mini-map';

mainParts.add('MainMiniMap', { area: 'map', order: 10, create: () => new MainMiniMap(), inDungeons: true });
