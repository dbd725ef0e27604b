import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { QuickBarManager } from './quick-bar-manager';

const bar = () => QuickBarManager.getInstance();

messages.add(MsgId.S2C_186, 'QuickBarManager', (slot) => bar().take([slot]));
messages.add(MsgId.S2C_187, 'QuickBarManager', ({ index }) => bar().take([{ index, skillId: '' }]));
messages.add(MsgId.S2C_188, 'QuickBarManager', ({ list }) => bar().take(list));
