import type { FloatingBtnType, ShortcutBtnType } from '../../core/constants/const';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyComponent } from '../../core/start/my-component';
import type { DialogName } from './dialog-name';

/** Button that floats over the main screen. Only one of each type exists. */
export interface FloatingBtn {
  readonly type: (typeof FloatingBtnType)[keyof typeof FloatingBtnType];
  readonly cb: () => void;
  readonly showTips: boolean;
  /** Text with markup on the button. */
  readonly rich: string;
  /** The button stays when it is tapped. */
  readonly noClickDel: boolean;
}

/** Notice that something waits for the player, such as new mail. */
export interface ShortcutNotice {
  readonly type: (typeof ShortcutBtnType)[keyof typeof ShortcutBtnType];
  readonly cb: () => void;
  /** Dialog whose opening removes the notice, or an empty string. */
  readonly dlgName: DialogName | '';
  readonly count: number;
  /** Distinguishes notices of the same type. */
  readonly key: string;
}

export type FloatingChange = Pick<FloatingBtn, 'type'> & Partial<Pick<FloatingBtn, 'rich' | 'showTips'>>;

/** Changes of a floating button or notice for the main screen: the first argument of a `FLOATING` event. */
export const FloatingAction = {
  showButton: 1,
  changeButton: 2,
  removeButton: 3,
  showNotice: 4,
  removeNotices: 5,
} as const;

declare module '../../core/events/event-center' {
  interface EventArgs {
    FLOATING:
      | [order: typeof FloatingAction.showButton, button: FloatingBtn]
      | [order: typeof FloatingAction.changeButton, change: FloatingChange]
      | [order: typeof FloatingAction.removeButton, which: Pick<FloatingBtn, 'type'>]
      | [order: typeof FloatingAction.showNotice, notice: ShortcutNotice]
      | [order: typeof FloatingAction.removeNotices, which: Pick<ShortcutNotice, 'type'>];
  }
}

const { instance: events } = EventCenter;

/**
 * Floating buttons and notices of the main screen. They are stored here, so that a main screen that is created later
 * can show them all; `FLOATING` events tell it of changes.
 */
export abstract class Notices extends MyComponent {
  private readonly buttons = new Map<FloatingBtn['type'], FloatingBtn>();
  private notices: readonly ShortcutNotice[] = [];

  abstract isOpened(name: DialogName): boolean;

  get floatingBtns(): FloatingBtn[] {
    return [...this.buttons.values()];
  }

  get noticesWithButton(): readonly ShortcutNotice[] {
    return this.notices;
  }

  /**
   * Adds a floating button. While its dialog is open, no button is added, and a tap on an existing one does nothing.
   */
  addFloatingBtn(
    type: FloatingBtn['type'],
    cb: () => void,
    showTips = false,
    rich = '',
    noClickDel = false,
    dlgName?: DialogName,
  ): void {
    if (dlgName && this.isOpened(dlgName)) return;
    const onTap = () => {
      if (dlgName && this.isOpened(dlgName)) return;
      if (!noClickDel) this.removeFloatingBtn(type);
      cb();
    };
    const button = { type, cb: onTap, showTips, rich, noClickDel };
    this.buttons.set(type, button);
    events.emit(EventType.FLOATING, FloatingAction.showButton, button);
  }

  updateFloatingBtn(change: FloatingChange): void {
    const button = this.buttons.get(change.type);
    if (!button) return;
    this.buttons.set(change.type, { ...button, ...change });
    events.emit(EventType.FLOATING, FloatingAction.changeButton, change);
  }

  removeFloatingBtn(type: FloatingBtn['type']): void {
    if (this.buttons.delete(type)) events.emit(EventType.FLOATING, FloatingAction.removeButton, { type });
  }

  /** Adds a notice, replacing one with the same type and key. The notice is removed when its dialog opens. */
  addTipsByShortcutBtn(
    type: ShortcutNotice['type'],
    cb: () => void,
    dlgName: DialogName | '' = '',
    count = 0,
    _flag = false,
    key = '',
  ): void {
    if (dlgName && this.isOpened(dlgName)) return;
    const notice = { type, cb, dlgName, count, key };
    this.notices = [...this.notices.filter((other) => other.type !== type || other.key !== key), notice];
    events.emit(EventType.FLOATING, FloatingAction.showNotice, notice);
  }

  /** Removes the notice with this type and key; without a key, all notices of the type. */
  removeTipsShortcutBtn(type: ShortcutNotice['type'], key?: string): void {
    this.removeNotices((notice) => notice.type === type && (key ?? notice.key) === notice.key);
  }

  protected removeNotices(isDone: (notice: ShortcutNotice) => boolean): void {
    const types = new Set(this.notices.filter(isDone).map(({ type }) => type));
    this.notices = this.notices.filter((notice) => !isDone(notice));
    for (const type of types) {
      events.emit(EventType.FLOATING, FloatingAction.removeNotices, { type });
      for (const left of this.notices)
        if (left.type === type) events.emit(EventType.FLOATING, FloatingAction.showNotice, left);
    }
  }
}
