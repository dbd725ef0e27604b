import { EventType } from '../../core/events/event-type';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { ToggleGroup } from '../../engine/touch/toggle';
import type { IconName } from '../kit/icon-names';
import { ScrollArrows } from '../kit/scroll-arrows';
import { wear } from '../kit/skin';
import type { SkinName } from '../kit/skins';
import { TabButton, type TabLook } from '../kit/tabs';
import { color } from '../kit/theme';
import { LitDots } from '../red-dots/lit-dots';
import { RedPointComp } from '../red-dots/red-point-comp';
import type { RedPoint } from '../red-dots/red-point-id';

interface TabInfo {
  text: string;
  icon?: IconName;
  /** Its red dot is lit while one of these is. */
  redPoints?: readonly RedPoint[];
}

/** Where there are more, they scroll. */
const MOST = 5;
/** Seconds in which a tab that is selected comes into view. */
const GLIDE = 0.2;

const bars = {
  index: {
    // Red dots and outlines reach over the tabs, and a bar that scrolls is clipped.
    bar: { position: 'absolute', left: 26, right: 26, top: 86, height: 74 },
    row: { paddingHorizontal: 8, gap: 8, alignItems: 'flex-end' },
    scrolling: { paddingHorizontal: 0, alignItems: 'stretch' },
    arrows: { left: -12, right: -12, top: 20 },
    tint: color.gold3,
  },
  inner: {
    bar: { position: 'relative', left: 0, right: 0, top: 0, height: 64 },
    row: { paddingHorizontal: 6, gap: 6, alignItems: 'center' },
    scrolling: { paddingHorizontal: 22, alignItems: 'stretch' },
    arrows: { left: 8, right: 8, top: 0 },
    tint: color.vellum5,
  },
} as const;

const grounds: Readonly<Partial<Record<TabLook, SkinName>>> = { inner: 'sunk', ink: 'sunkInk' };

/** Buttons of which one is selected. Tabs of a page go to the frame of its dialog, those with the look `inner` onto it. */
export class Tab extends MyComponent {
  private readonly group = new ToggleGroup();
  private readonly buttons: TabButton[] = [];
  private strip?: ScrollView;
  private arrows?: ScrollArrows;
  private face: TabLook = 'index';
  private onSelect?: (index: number) => void;
  /** What lights the tabs that have had no dot yet: most of them never need one. */
  private readonly unlit = new Map<TabButton, readonly RedPoint[]>();
  /** All of them stay in view, however many there are. Set it before the tabs. */
  isDense = false;

  constructor(node?: Node) {
    super(node);
    this.group.selected = 0;
    this.group.onSelect = (index) => {
      this.reveal(index);
      this.onSelect?.(index);
    };
    this.dress();
  }

  override onLoad(): void {
    this.on.addEvent(EventType.RED_POINT_CHANGE, ({ id, isShow }) => {
      for (const [button, ids] of this.unlit) if (isShow && ids.includes(id)) this.light(button, ids, true);
    });
  }

  set look(look: TabLook) {
    this.face = look;
    for (const button of this.buttons) button.look = look;
    this.dress();
  }

  /** What is written on the buttons. */
  set tabs(tabs: readonly (string | TabInfo)[]) {
    for (const tab of tabs) this.add(typeof tab === 'string' ? { text: tab } : tab);
    if (!this.isDense && tabs.length > MOST) {
      this.strip = make(ScrollView, { direction: 'horizontal', style: { flexGrow: 1, flexBasis: 0 } });
      this.arrows = make(ScrollArrows, { scroller: this.strip });
      this.append([this.strip, this.arrows]);
      // As wide as their words.
      for (const button of this.buttons) button.style = { flexBasis: 'auto', flexShrink: 0 };
    }
    (this.strip ?? this).children = this.buttons;
    this.dress();
  }

  /** A tap on the selected button is told again. */
  set isRepeatEvent(repeats: boolean) {
    this.group.repeats = repeats;
  }

  get selectIndex(): number {
    return this.group.selected;
  }

  set selectIndex(index: number) {
    this.selectIndexWithNotify(index);
  }

  bindSelectHandler(run: (index: number) => void): void {
    this.onSelect = run;
  }

  /** Refuses with false what the player wants to select. */
  bindBeforeSelectHandler(run: (index: number) => boolean): void {
    this.group.onBeforeSelect = run;
  }

  /** Tells it, even when it is nothing new. */
  selectIndexWithNotify(index: number): void {
    this.group.select(index);
  }

  selectIndexWithoutNotify(index: number): void {
    this.group.selected = index;
    this.reveal(index);
  }

  /** A disabled button is grey; a tap on it only calls `onBlocked`. */
  setToggleEnbale(indices: number | readonly number[], isEnabled: boolean, onBlocked?: () => void): void {
    for (const index of [indices].flat()) {
      const button = this.buttons[index];
      if (!button) continue;
      button.active = isEnabled;
      button.onRefuse = onBlocked;
    }
  }

  setEnable(indices: number | readonly number[], isEnabled: boolean): void {
    this.setToggleEnbale(indices, isEnabled);
  }

  setTabShowOrHide(index: number, isShown: boolean): void {
    const button = this.buttons[index];
    if (button) button.visible = isShown;
  }

  getBtnShowOrHide(index: number): boolean {
    return this.buttons[index]?.visible ?? false;
  }

  setTabBtnLabel(index: number, text: string): void {
    const button = this.buttons[index];
    if (button) button.text = text;
  }

  /** A red dot that the screen decides about by itself. */
  setSeal(index: number, isShown: boolean): void {
    const button = this.buttons[index];
    if (button && (isShown || button.hasSeal)) Object.assign(button.seal, { name: 'redPoint', visible: isShown });
  }

  /** For what a screen adds to a button, such as a lock. */
  getBtnNode(index: number): Node | undefined {
    return this.buttons[index]?.node;
  }

  getLen(): number {
    return this.buttons.length;
  }

  private add({ text, icon, redPoints }: TabInfo): void {
    const button = make(TabButton, { name: text, text, look: this.face, isDense: this.isDense });
    if (icon) button.icon = icon;
    this.buttons.push(button);
    this.group.add(button);
    if (redPoints?.some((id) => LitDots.getInstance().has(id))) this.light(button, redPoints);
    else if (redPoints) this.unlit.set(button, redPoints);
  }

  /** From now on the dot follows by itself. */
  private light(button: TabButton, ids: readonly RedPoint[], isNews = false): void {
    this.unlit.delete(button);
    button.seal.node.addComponent(RedPointComp).setRedPointIdList(ids, isNews);
  }

  private dress(): void {
    const { bar, row, scrolling, arrows, tint } = bars[this.face === 'index' ? 'index' : 'inner'];
    this.style = { ...bar, ...(this.strip ? scrolling : row) };
    if (this.strip) this.strip.contentStyle = { ...row, flexGrow: 1 };
    if (this.arrows) Object.assign(this.arrows, { style: arrows, tint });
    const ground = grounds[this.face];
    if (ground) wear(this, ground);
  }

  /** Brings it into view. */
  reveal(index: number): void {
    const button = this.buttons[index];
    if (button) this.strip?.reveal(button, GLIDE);
  }
}
