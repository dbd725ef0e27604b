import { EventType } from '../../core/events/event-type';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { ToggleGroup } from '../../engine/touch/toggle';
import type { IconName } from '../kit/icon-names';
import { ScrollArrows } from '../kit/scroll-arrows';
import { setSkin } from '../kit/skin';
import type { SkinName } from '../kit/skins';
import { TabButton, type TabLook } from '../kit/tabs';
import { color } from '../kit/theme';
import { LitDots } from '../red-dots/lit-dots';
import { RedPointComp } from '../red-dots/red-point-comp';
import type { RedPoint } from '../red-dots/red-point-id';

interface TabInfo {
  text: string;
  icon?: IconName;
  /** Ids of red dots: the tab has a red dot while one of them is lit. */
  redPoints?: readonly RedPoint[];
}

/** Maximum number of tabs that share the width. More of them scroll. */
const MAX_FIXED_TABS = 5;
/** Seconds in which a selected tab scrolls into view. */
const SCROLL_SECONDS = 0.2;

const barStyles = {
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

const backgrounds: Readonly<Partial<Record<TabLook, SkinName>>> = { inner: 'sunk', ink: 'sunkInk' };

/** Row of tabs. Tabs of a page belong to the frame of its dialog, those with the look `inner` onto the page. */
export class Tab extends MyComponent {
  private readonly group = new ToggleGroup();
  private readonly buttons: TabButton[] = [];
  private strip?: ScrollView;
  private arrows?: ScrollArrows;
  private currentLook: TabLook = 'index';
  private onSelect?: (index: number) => void;
  /** Red dots of tabs that haven't been lit yet. Most tabs never need a component for them. */
  private readonly unlitDots = new Map<TabButton, readonly RedPoint[]>();
  /** All tabs stay in view, however many there are. Set it before `tabs`. */
  isDense = false;

  constructor(node?: Node) {
    super(node);
    this.group.selected = 0;
    this.group.onSelect = (index) => {
      this.scrollToTab(index);
      this.onSelect?.(index);
    };
    this.updateStyle();
  }

  override onLoad(): void {
    this.on.addEvent(EventType.RED_POINT_CHANGE, ({ id, isShow }) => {
      for (const [button, ids] of this.unlitDots) if (isShow && ids.includes(id)) this.addRedDot(button, ids, true);
    });
  }

  set look(look: TabLook) {
    this.currentLook = look;
    for (const button of this.buttons) button.look = look;
    this.updateStyle();
  }

  /** Texts of the tabs, or their data. */
  set tabs(tabs: readonly (string | TabInfo)[]) {
    for (const tab of tabs) this.addTab(typeof tab === 'string' ? { text: tab } : tab);
    if (!this.isDense && tabs.length > MAX_FIXED_TABS) {
      this.strip = make(ScrollView, { direction: 'horizontal', style: { flexGrow: 1, flexBasis: 0 } });
      this.arrows = make(ScrollArrows, { scroller: this.strip });
      this.append([this.strip, this.arrows]);
      // Tabs that scroll are as wide as their texts.
      for (const button of this.buttons) button.style = { flexBasis: 'auto', flexShrink: 0 };
    }
    (this.strip ?? this).children = this.buttons;
    this.updateStyle();
  }

  /** A tap on the selected tab calls the handler again. */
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

  /** Sets a function that refuses a selection by the player if it returns false. */
  bindBeforeSelectHandler(run: (index: number) => boolean): void {
    this.group.onBeforeSelect = run;
  }

  /** Selects a tab, and calls the handler even if the tab was selected already. */
  selectIndexWithNotify(index: number): void {
    this.group.select(index);
  }

  selectIndexWithoutNotify(index: number): void {
    this.group.selected = index;
    this.scrollToTab(index);
  }

  /** Enables or disables tabs. Disabled ones are grey, and a tap on them only calls `onBlocked`. */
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

  /** Shows or hides the red dot of a tab, for screens that decide it themselves. */
  setSeal(index: number, isShown: boolean): void {
    const button = this.buttons[index];
    if (button && (isShown || button.hasSeal)) Object.assign(button.seal, { name: 'redPoint', visible: isShown });
  }

  /** Node of a tab, to which a screen can add something such as a lock. */
  getBtnNode(index: number): Node | undefined {
    return this.buttons[index]?.node;
  }

  getLen(): number {
    return this.buttons.length;
  }

  private addTab({ text, icon, redPoints }: TabInfo): void {
    const button = make(TabButton, { name: text, text, look: this.currentLook, isDense: this.isDense });
    if (icon) button.icon = icon;
    this.buttons.push(button);
    this.group.add(button);
    if (redPoints?.some((id) => LitDots.getInstance().has(id))) this.addRedDot(button, redPoints);
    else if (redPoints) this.unlitDots.set(button, redPoints);
  }

  /** Adds a red dot that follows its ids from now on. */
  private addRedDot(button: TabButton, ids: readonly RedPoint[], isNews = false): void {
    this.unlitDots.delete(button);
    button.seal.node.addComponent(RedPointComp).setRedPointIdList(ids, isNews);
  }

  private updateStyle(): void {
    const { bar, row, scrolling, arrows, tint } = barStyles[this.currentLook === 'index' ? 'index' : 'inner'];
    this.style = { ...bar, ...(this.strip ? scrolling : row) };
    if (this.strip) this.strip.contentStyle = { ...row, flexGrow: 1 };
    if (this.arrows) Object.assign(this.arrows, { style: arrows, tint });
    const ground = backgrounds[this.currentLook];
    if (ground) setSkin(this, ground);
  }

  /** Scrolls a tab into view. */
  scrollToTab(index: number): void {
    const button = this.buttons[index];
    if (button) this.strip?.reveal(button, SCROLL_SECONDS);
  }
}
