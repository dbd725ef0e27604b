import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Toggle, ToggleGroup } from '../../../engine/touch/toggle';
import { Box, Row } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';
import type { IconName } from '../../../ui/kit/icon-names';
import { Label } from '../../../ui/kit/label';
import { setSkin } from '../../../ui/kit/skin';
import { color, textColor } from '../../../ui/kit/theme';
import { RedPointComp } from '../../../ui/red-dots/red-point-comp';
import type { RedPoint } from '../../../ui/red-dots/red-point-id';

export interface FootTab {
  text: string;
  icon: IconName;
  dots: readonly RedPoint[];
}

const ICON_SIZE = 44;

class FootTabButton extends Toggle {
  private readonly icon = make(Icon, { size: ICON_SIZE });
  private readonly words = make(Label, { look: 'chip', align: 'center', wrap: true, maxLines: 2 });
  private readonly dot = make(RedPointComp, {});

  constructor(node?: Node) {
    super(node);
    this.firm = true;
    this.style = { flexGrow: 1, flexBasis: 0, flexDirection: 'column', alignItems: 'center', paddingTop: 8 };
    this.append([
      <Box style={{ width: ICON_SIZE, height: ICON_SIZE }}>{[this.icon, this.dot]}</Box>,
      <Row justify="center" grow={1} style={{ alignSelf: 'stretch', marginHorizontal: -4 }}>
        {this.words}
      </Row>,
    ]);
  }

  override renderOn = (on: boolean) => {
    setSkin(this, on ? 'segmentOn' : 'segmentOff');
    this.words.color = on ? color.ink8 : textColor.vellum.muted;
  };

  set tab({ text, icon, dots }: FootTab) {
    this.name = this.words.text = text;
    this.icon.icon = icon;
    this.dot.setRedPointIdList(dots);
  }
}

/**
 * Tab bar at the foot of a page, with an icon and a short text for each tab. Used where the tabs don't fit above the
 * page.
 */
export class FootTabs extends Row {
  private readonly group = new ToggleGroup();

  constructor(node?: Node) {
    super(node);
    this.skin = 'sunk';
    this.style = { height: 116, padding: 5, gap: 3, alignItems: 'stretch' };
  }

  set onSelect(run: (index: number) => void) {
    this.group.onSelect = run;
  }

  get selected(): number {
    return this.group.selected;
  }

  /** Tabs to show. They can change later, such as the one for the game of the week. */
  set tabs(tabs: readonly FootTab[]) {
    while (this.group.toggles.length < tabs.length) {
      const button = new FootTabButton();
      this.group.add(button);
      this.append(button);
    }
    for (const [i, tab] of tabs.entries()) (this.group.toggles[i] as FootTabButton).tab = tab;
  }

  selectTab(index: number): void {
    this.group.select(index);
  }
}
