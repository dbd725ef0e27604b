/*
 * Adds the crossing lines, the chat button and the dungeon chat to the main screen when imported,
 * and provides the service through which other code shows crossing lines.
 */
import { provideServices } from '../../core/declare-services';
import { mainParts } from '../../ui/main-screen/main-parts';
import { chatServices } from '../chat/services';
import { ChatBullet } from './chat-bullet';
import { ChatButton } from './chat-button';
import { FbChat } from './fb-chat';

mainParts.add('ChatBullet', { area: 'passing', order: 10, create: () => new ChatBullet(), inDungeons: true });
mainParts.add('ChatButton', { area: 'line', order: 10, create: () => new ChatButton() });
mainParts.add('FbChat', { area: 'bottom', order: 20, create: () => new FbChat(), inDungeons: true });

// Lines are dropped while there is no `ChatBullet.instace`.
provideServices(chatServices, {
  showBullets: (lines) => {
    for (const line of lines) ChatBullet.instace?.showBullet(line);
  },
});
