/*
 * Draws one entry of the options table as a tappable card. Setting option fills the card and names
 * it, and reading it back lets the owner of the tiles decide which of them are active.
 */
import type { Node } from '../../engine/node';
import { Column } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { RedPointComp } from '../../ui/red-dots/red-point-comp';
import { options, type TileOption } from './options';

const INACTIVE_ALPHA = 0.45;

/** Card in the settings with an icon and a text, which works as a button. */
export class OptionTile extends Column {
  private shown: keyof typeof options = 'btnCredits';

  constructor(node?: Node) {
    super(node);
    this.skin = 'row';
    this.press.greys = false;
    this.style = {
      width: 211,
      flexGrow: 1,
      height: 100,
      gap: 6,
      paddingHorizontal: 8,
      alignItems: 'center',
      justifyContent: 'center',
    };
  }

  get option(): keyof typeof options {
    return this.shown;
  }

  set active(active: boolean) {
    this.press.active = active;
    this.node.alpha = active ? 1 : INACTIVE_ALPHA;
  }

  set onRefuse(run: () => void) {
    this.press.onRefuse = run;
  }

  set option(option) {
    // The annotation widens the entry to TileOption, as most entries have no redPoint to
    // destructure.
    const { icon, text, redPoint }: TileOption = options[option];
    // The node is named after the option, so a path such as 'SetDlg/btnLinkFB' finds the tile.
    this.name = this.shown = option;
    this.append([
      <Icon icon={icon} size={46} />,
      <Label look="heavy" text={text} fit />,
      redPoint && <RedPointComp redPointIdList={[redPoint]} />,
    ]);
  }
}
