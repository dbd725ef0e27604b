/*
 * Draws a fixed row of tabs, one for each talent page, and reports which one is selected. The tabs
 * are created once and joined in a `ToggleGroup`; `show` then only refills them by position. Being
 * selected and being in use are separate: the group drives the first through `renderOn`, the page
 * data the second.
 */
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import { Toggle, ToggleGroup } from '../../engine/touch/toggle';
import { Column, Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { setSkin } from '../../ui/kit/skin';
import { color, textColor } from '../../ui/kit/theme';

/**
 * Pages beyond this number are ignored by `PageTabs.show`; with fewer pages, the remaining tabs
 * keep their previous look.
 */
const PAGE_COUNT = 3;
const EMBLEM_SIZE = 54;

/** Data of a talent page that its tab shows. */
export interface PageTabState {
  name: string;
  emblem: string;
  spent: number;
  isUsed: boolean;
  /** Whether the page never opens. */
  isHidden: boolean;
}

class PageTab extends Toggle {
  private readonly emblem = make(Image, { style: { width: EMBLEM_SIZE, height: EMBLEM_SIZE } });
  private readonly title = make(Label, { look: 'tab', fit: true });
  private readonly spent = make(Label, { look: 'small', fit: true });
  /**
   * The emblem spans 12 to 66 across and 11 to 65 down in the 76 high tab, so a tick of 32 at 38,
   * 40 covers its lower right corner.
   */
  private readonly tick = make(Icon, { icon: 'done', size: 32, style: { position: 'absolute', left: 38, top: 40 } });

  constructor(node?: Node) {
    super(node);
    this.firm = true;
    // Growing from a basis of 0 gives the visible tabs equal widths, however long their names are.
    this.style = { flexGrow: 1, flexBasis: 0, height: 76, alignItems: 'center', gap: 10, paddingHorizontal: 12 };
    this.append([
      this.emblem,
      <Column gap={7} style={{ flexShrink: 1 }}>
        {this.title}
        {this.spent}
      </Column>,
      this.tick,
    ]);
  }

  show({ name, emblem, spent, isUsed, isHidden }: PageTabState): void {
    this.name = name;
    // A hidden tab stays in the group, so the indexes of the others don't shift.
    this.visible = !isHidden;
    this.emblem.src = emblem;
    this.title.text = name;
    // Being in use goes before the number of points: a used page with 5 points says "In use", not
    // "5 points".
    this.spent.text = isUsed ? 'In use' : spent ? `${spent} points` : 'No points';
    this.spent.color = isUsed ? textColor.vellum.good : textColor.vellum.muted;
    this.tick.visible = isUsed;
  }

  /**
   * Touches only the skin and the title colour, which `show` leaves alone, so neither undoes the
   * other.
   */
  override renderOn = (on: boolean) => {
    setSkin(this, on ? 'segmentOn' : 'segmentOff');
    this.title.color = on ? color.ink8 : textColor.vellum.muted;
  };
}

/** Tabs for the talent pages of a class, with the points spent on each. The page in use has a tick. */
export class PageTabs extends Row {
  private readonly group = new ToggleGroup();
  private readonly tabs = Array.from({ length: PAGE_COUNT }, () => new PageTab());

  constructor(node?: Node) {
    super(node);
    this.skin = 'sunk';
    this.gap = 6;
    this.style = { padding: 6, marginHorizontal: -12 };
    // Added in page order, as the selected index stands for the page.
    for (const tab of this.tabs) this.group.add(tab);
    this.append(this.tabs);
  }

  /**
   * Holds one handler; setting another replaces it.
   */
  set onSelect(run: (index: number) => void) {
    this.group.onSelect = run;
  }

  /** Selects a tab. `onSelect` is called even if the tab was selected before. */
  select(index: number): void {
    this.group.select(index);
  }

  show(pages: readonly PageTabState[]): void {
    for (const [i, page] of pages.entries()) this.tabs[i]?.show(page);
  }
}
