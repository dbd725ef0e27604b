/*
 * Stacks the name of a house over a row with a padlock and a reason. The row starts hidden, and
 * the `locked` setter switches the row, the colour of the name and the padding together, so they
 * can't disagree.
 */
import { make } from '../../engine/make';
import { BitmapLabel } from '../../engine/texts/bitmap-label';
import { Column, Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { textColor } from '../../ui/kit/theme';
import { NAME_GLYPHS } from '../../world/heads/name-text';

/** Name below a house, and how to unlock the house while it is locked. */
export class HouseNamePlate extends Column {
  private readonly caption = make(BitmapLabel, { glyphs: NAME_GLYPHS, size: 22 });
  private readonly reason = make(BitmapLabel, { glyphs: NAME_GLYPHS, size: 20, color: textColor.ink.gold });
  private readonly lock = make(Row, {
    visible: false,
    gap: 5,
    style: { height: 22 },
    children: [make(Icon, { icon: 'lock', size: 24 }), this.reason],
  });

  view = () => {
    this.skin = 'plate';
    this.style = { alignItems: 'center', justifyContent: 'center', minHeight: 34, paddingHorizontal: 14 };
    return [this.caption, this.lock];
  };

  set text(text: string) {
    this.caption.text = text;
  }

  /**
   * An empty reason means unlocked, just as `whyLocked` returns it.
   */
  set locked(reason: string) {
    this.reason.text = reason;
    this.lock.visible = !!reason;
    this.caption.color = reason ? textColor.ink.muted : textColor.ink.text;
    this.style = { paddingVertical: reason ? 4 : 0 };
  }

  /** Keeps the middle of the upper edge at the plate's position. */
  onResize(width: number): void {
    // A plate 120 wide gets a pivot of 60. This has to follow the width, which changes with the
    // name and the reason.
    this.node.pivot.x = width / 2;
  }
}
