import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { mainParts } from '../../ui/main-screen/main-parts';
import { MainQuickCellUI } from './main-quick-cell-ui';
import { QuickBarManager } from './quick-bar-manager';

mainParts.add('MainQuickCellUI', { area: 'skills', order: 10, create: () => new MainQuickCellUI(), inDungeons: true });

const quickBar = () => QuickBarManager.getInstance();

messages.add(MsgId.S2C_186, 'QuickBarManager', (slot) => quickBar().applySlots([slot]));
messages.add(MsgId.S2C_187, 'QuickBarManager', ({ index }) => quickBar().applySlots([{ index, skillId: '' }]));
messages.add(MsgId.S2C_188, 'QuickBarManager', ({ list }) => quickBar().applySlots(list));
