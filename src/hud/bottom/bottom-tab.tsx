/*
 * Builds a tab from layers that exist from the start: a medallion, an icon with a lock and a red
 * dot, and two labels. The setters only change how these parts look, and `MainBottom` handles the
 * taps and decides which tab is open or covered. `isOpen` and `isCovered` change different
 * properties, so they can be set in either order.
 */
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Box, Column, Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import type { IconName } from '../../ui/kit/icon-names';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { RedPointComp } from '../../ui/red-dots/red-point-comp';

export const TAB_HEIGHT = 112;

const LOCKED_TINT = '#8A8A9A';
/** Pixels by which the icon of the open tab is raised. */
const OPEN_TAB_ICON_RISE = 13;

/** Tab of the bottom bar. While it is open, its icon is raised on a medallion. */
export class BottomTab extends Column {
  readonly dot = new RedPointComp();
  /** Lock over a tab that can't be opened. */
  readonly cover = make(Icon, {
    icon: 'lock',
    size: 34,
    visible: false,
    style: { position: 'absolute', right: -6, bottom: -4 },
  });
  /**
   * Centered in the tab: 25 + 100 + 25 = 150. It is appended first, which keeps it behind the
   * icon, and its top rises 18 pixels above the tab.
   */
  private readonly medallion = make(Box, {
    skin: 'openTab',
    visible: false,
    style: { position: 'absolute', top: -18, left: 25, width: 100, height: 100 },
  });
  private readonly picture = make(Icon, { size: 66 });
  private readonly label = make(Label, { look: 'plate', color: textColor.ink.muted });
  private readonly openLabel = make(Label, { look: 'count', color: textColor.ink.gold, visible: false });

  constructor(node?: Node) {
    super(node);
    this.style = { width: 150, height: TAB_HEIGHT, alignItems: 'center', paddingTop: 7 };
    this.append([
      this.medallion,
      <Box style={{ width: 66, height: 66 }}>
        {this.picture}
        {this.cover}
        {this.dot}
      </Box>,
      <Row style={{ height: 30 }}>
        {this.label}
        {this.openLabel}
      </Row>,
    ]);
  }

  set icon(icon: IconName) {
    this.picture.icon = icon;
  }

  set text(text: string) {
    // Both labels need the text, since `isOpen` only swaps which one is visible.
    this.label.text = this.openLabel.text = text;
  }

  set isOpen(isOpen: boolean) {
    this.medallion.visible = this.openLabel.visible = isOpen;
    this.label.visible = !isOpen;
    // Moves the picture alone. The lock and the dot are its siblings and stay in place.
    this.picture.node.y = isOpen ? -OPEN_TAB_ICON_RISE : 0;
  }

  get isCovered(): boolean {
    // The visibility of the lock is itself the state, so there is no second flag to keep in step.
    return this.cover.visible;
  }

  set isCovered(isCovered: boolean) {
    this.cover.visible = isCovered;
    this.picture.tint = isCovered ? LOCKED_TINT : '#FFFFFF';
  }
}
