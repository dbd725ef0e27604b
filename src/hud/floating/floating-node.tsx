import { FloatingBtnType, ShortcutBtnType } from '../../core/constants/const';
import { EventType } from '../../core/events/event-type';
import { MyComponent } from '../../core/start/my-component';
import type { Component } from '../../engine/component';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import type { FloatingBtn, ShortcutNotice } from '../../ui/dialogs/notices';
import { appear } from '../../ui/kit/appear';
import { Column } from '../../ui/kit/box';
import type { IconName } from '../../ui/kit/icon-names';
import { FloatingMedallion } from './floating-medallion';

/** Icons of floating buttons. The chat has none, as it has a line of its own above the bar. */
const buttonIcons: Readonly<Partial<Record<FloatingBtn['type'], IconName>>> = { [FloatingBtnType.Fuben]: 'adventure' };
const noticeIcons: Readonly<Record<ShortcutNotice['type'], IconName>> = {
  [ShortcutBtnType.Fuben]: 'adventure',
  [ShortcutBtnType.Guild]: 'guild',
  [ShortcutBtnType.HOF]: 'trophies',
  [ShortcutBtnType.Mail]: 'mail',
  [ShortcutBtnType.Friend]: 'friends',
  [ShortcutBtnType.XiyouBoss]: 'power',
};

/** Size of a button on the frame of a page. */
const PAGE_BUTTON_SIZE = 64;

/** Buttons over the joystick: those of features, and notices such as new mail. */
export class FloatingNode extends MyComponent {
  /** The component lies on the right corner of a page, where there is only room for the buttons. */
  isOnPage = false;
  private readonly list = (<Column gap={10} align="flex-start" />) as Column;
  /** Names of the visible buttons, so that only new ones are animated. */
  private shown = new Set<string>();

  override view = () => this.list;

  override onLoad(): void {
    this.on.addEvent(EventType.FLOATING, this.draw, this);
    this.draw();
  }

  private draw(): void {
    const { floatingBtns = [], noticesWithButton: shortcutNotices = [] } = LayerManager.instance ?? {};
    const before = this.shown;
    this.shown = new Set();
    this.list.replaceChildren(null);
    // Notices of one type share a button. A tap on it answers the last notice.
    const notices = this.isOnPage ? [] : shortcutNotices;
    for (const type of new Set(notices.map((notice) => notice.type))) {
      const alike = notices.filter((notice) => notice.type === type);
      const count = alike.reduce((sum, notice) => sum + notice.count, 0);
      const { cb } = alike.at(-1)!;
      this.addButton(`notice${type}`, before, <FloatingMedallion icon={noticeIcons[type]} count={count} onTap={cb} />);
    }
    for (const { type, rich, showTips, cb } of floatingBtns) {
      const icon = buttonIcons[type];
      if (icon)
        this.addButton(
          `button${type}`,
          before,
          <FloatingMedallion
            icon={icon}
            rich={rich}
            isCalling={showTips}
            isAtRight={this.isOnPage}
            size={this.isOnPage ? PAGE_BUTTON_SIZE : undefined}
            onTap={cb}
          />,
        );
    }
  }

  private addButton(name: string, before: ReadonlySet<string>, medallion: Component): void {
    medallion.name = name;
    this.shown.add(name);
    this.list.children = medallion;
    if (!before.has(name)) appear(medallion.node, 'seal');
  }
}
