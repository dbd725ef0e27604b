/*
 * Feeds one set of sample chat lines to the chat manager and to two of the three surfaces on this
 * page. The tabs choose which surface is visible; all three are built at once and stay in the
 * tree. The button on the first surface opens the real chat dialog by name.
 */
import { make } from '../../src/engine/make';
import { ScrollView } from '../../src/engine/scroll/scroll-view';
import { ChatLines } from '../../src/social/chat/chat-lines';
import { ChatManager } from '../../src/social/chat/chat-manager';
import { ChatBox } from '../../src/social/chat-over-world/chat-box';
import { ChatItem } from '../../src/social/chat-over-world/chat-item';
import { DialogName } from '../../src/ui/dialogs/dialog-name';
import { LayerManager } from '../../src/ui/dialogs/layer-manager';
import { Column } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import { Tab } from '../../src/ui/widgets/tab';
import { createChat } from '../create-chat';
import type { Page } from '../page';

/** Every kind of chat line, in each of the places that show chat. */
class Chat extends Column {
  private readonly lines = new ChatLines();
  private readonly bullets = make(ScrollView, { style: { flexGrow: 1, flexBasis: 0 } });
  private readonly tabs = make(Tab, { look: 'inner', tabs: ['Dialog', 'Box', 'Bullets'] });

  view = () => {
    this.gap = 16;
    this.grow = 1;
    const talk = createChat();
    for (const line of talk) ChatManager.getInstance().addChatMsg(line, false);
    this.lines.show(talk, true);
    this.bullets.children = talk.map((line) => make(ChatItem, { line }));
    // The order must match the tabs Dialog, Box and Bullets, because a surface is found by the
    // index of its tab.
    const surfaces = [
      <Column gap={16} grow={1}>
        {this.lines}
        <Button text="Open the chat" look="primary" onTap={() => LayerManager.showDlgById(DialogName.ChatDlg)} />
      </Column>,
      <Column align="flex-start">{new ChatBox('')}</Column>,
      <Column skin="plate" grow={1} style={{ padding: 16 }}>
        {this.bullets}
      </Column>,
    ];
    // The handler is bound before the first tab is selected, so a call that this selection causes
    // can reach it. With index 1, only the chat box stays visible.
    this.tabs.bindSelectHandler((shown) => {
      for (const [i, surface] of surfaces.entries()) surface.visible = i === shown;
    });
    this.tabs.selectIndex = 0;
    return [this.tabs, ...surfaces];
  };
}

export const page: Page = { title: 'Chat', place: 46, make: () => <Chat /> };
