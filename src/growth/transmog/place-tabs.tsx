/*
 * Draws a row of slot tabs, each with an icon and a seal that shows when a look for that slot can
 * be unlocked. The tabs are built once; the chosen slot isn't stored but handed to `draw`, so a
 * tap changes nothing until the owner draws again.
 */
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Seal } from '../../ui/kit/seal';
import { slotIcons } from '../../ui/kit/showcase/worn-stage';
import { color } from '../../ui/kit/theme';
import { HuanhuaManager } from './huanhua-manager';
import { HuanIdx2Parts } from './look-rules';

/** Tabs for the slots whose look can be changed. */
export class PlaceTabs extends Row {
  onChoose?: (place: number) => void;
  /**
   * Keeps the parts of each tab together with its slot for `draw`. The tap handler reads
   * `onChoose` when tapped, so it may be set after construction.
   */
  private readonly tabs = HuanIdx2Parts.map((place) => {
    const icon = make(Icon, { icon: slotIcons[place]!, size: 40, outline: 0 });
    const seal = make(Seal, { right: 2, top: -4, visible: false });
    const box = (
      <Row name={`place${place}`} grow={1} justify="center" style={{ height: 52 }} onTap={() => this.onChoose?.(place)}>
        {[icon, seal]}
      </Row>
    ) as Row;
    return { place, icon, seal, box };
  });

  constructor(node?: Node) {
    super(node);
    this.skin = 'sunk';
    this.style = { height: 64, paddingHorizontal: 6, gap: 4 };
    this.append(this.tabs.map(({ box }) => box));
  }

  draw(chosen: number): void {
    const { canUnlockHuan } = HuanhuaManager.getInstance();
    for (const { place, icon, seal, box } of this.tabs) {
      box.skin = place === chosen ? 'segmentOn' : 'segmentOff';
      icon.tint = place === chosen ? color.ink7 : color.vellum5;
      // A slot without an entry and one with an empty list both hide the seal.
      seal.visible = !!canUnlockHuan.get(place)?.length;
    }
  }
}
