import type { FloatingBtnType, ShortcutBtnType } from '../../core/constants/const';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyComponent } from '../../core/start/my-component';
import type { DialogName } from './dialog-name';

/** A button that floats over the main screen. There is one of each type. */
export interface FloatingBtn {
  readonly type: (typeof FloatingBtnType)[keyof typeof FloatingBtnType];
  readonly cb: () => void;
  readonly showTips: boolean;
  /** Markup that stands on it. */
  readonly rich: string;
  /** Stays when it is tapped. */
  readonly noClickDel: boolean;
}

/** Something that waits for the player, such as new mail. */
export interface ShortcutNotice {
  readonly type: (typeof ShortcutBtnType)[keyof typeof ShortcutBtnType];
  readonly cb: () => void;
  /** The dialog that makes the notice needless. */
  readonly dlgName: DialogName | '';
  readonly count: number;
  /** Tells notices of one type apart. */
  readonly key: string;
}

export type FloatingChange = Pick<FloatingBtn, 'type'> & Partial<Pick<FloatingBtn, 'rich' | 'showTips'>>;

/** What the main screen is told to do with them. */
export const FloatingOrder = {
  showButton: 1,
  changeButton: 2,
  removeButton: 3,
  showNotice: 4,
  removeNotices: 5,
} as const;

declare module '../../core/events/event-center' {
  interface EventArgs {
    FLOATING:
      | [order: typeof FloatingOrder.showButton, button: FloatingBtn]
      | [order: typeof FloatingOrder.changeButton, change: FloatingChange]
      | [order: typeof FloatingOrder.removeButton, which: Pick<FloatingBtn, 'type'>]
      | [order: typeof FloatingOrder.showNotice, notice: ShortcutNotice]
      | [order: typeof FloatingOrder.removeNotices, which: Pick<ShortcutNotice, 'type'>];
  }
}

const { instance: events } = EventCenter;

/**
 * What floats over the main screen. It is kept here, and whoever shows it is told by `FLOATING`: a main screen that
 * starts later finds it.
 */
export abstract class Notices extends MyComponent {
  private readonly buttons = new Map<FloatingBtn['type'], FloatingBtn>();
  private notices: readonly ShortcutNotice[] = [];

  abstract isOpened(name: DialogName): boolean;

  get floatingBtns(): FloatingBtn[] {
    return [...this.buttons.values()];
  }

  get shortcutNotices(): readonly ShortcutNotice[] {
    return this.notices;
  }

  /** While the dialog that it stands for is open it isn't added, and a tap on one that is there does nothing. */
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
    events.emit(EventType.FLOATING, FloatingOrder.showButton, button);
  }

  updateFloatingBtn(change: FloatingChange): void {
    const button = this.buttons.get(change.type);
    if (!button) return;
    this.buttons.set(change.type, { ...button, ...change });
    events.emit(EventType.FLOATING, FloatingOrder.changeButton, change);
  }

  removeFloatingBtn(type: FloatingBtn['type']): void {
    if (this.buttons.delete(type)) events.emit(EventType.FLOATING, FloatingOrder.removeButton, { type });
  }

  /** Takes the place of a notice with the same type and key. It goes when its dialog opens. */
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
    events.emit(EventType.FLOATING, FloatingOrder.showNotice, notice);
  }

  /** Without a key all of that kind. */
  removeTipsShortcutBtn(type: ShortcutNotice['type'], key?: string): void {
    this.removeNotices((notice) => notice.type === type && (key ?? notice.key) === notice.key);
  }

  protected removeNotices(isDone: (notice: ShortcutNotice) => boolean): void {
    const types = new Set(this.notices.filter(isDone).map(({ type }) => type));
    this.notices = this.notices.filter((notice) => !isDone(notice));
    for (const type of types) {
      events.emit(EventType.FLOATING, FloatingOrder.removeNotices, { type });
      for (const left of this.notices)
        if (left.type === type) events.emit(EventType.FLOATING, FloatingOrder.showNotice, left);
    }
  }
}
