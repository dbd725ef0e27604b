/*
 * Puts the bottom bar on the main screen and lets `mainbottom` commands look up tab views by
 * index.
 */
import { commandDialogs } from '../../ui/dialogs/features';
import { mainParts } from '../../ui/main-screen/main-parts';
import { MainBottom } from './main-bottom';
import { mainTabs } from './tabs';

mainParts.add('MainBottom', { area: 'bottom', order: 10, create: () => new MainBottom(), inDungeons: true });
commandDialogs.set('mainbottom', (index) => mainTabs[Number(index)]?.view);
