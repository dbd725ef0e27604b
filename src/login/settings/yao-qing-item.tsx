/*
 * Draws one guest of the invitation list: an icon, the name, and whether the guest counts as
 * playing. The constructor builds the row once, and updateByDataSource fills the two labels from
 * the current entry.
 */
import { GameUtils } from '../../core/game-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import type { Body } from '../../net/bodies';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { ListRow } from '../../ui/kit/list-row';
import { textColor } from '../../ui/kit/theme';
import { MIN_GUEST_LEVEL } from './invitation-price';

const { good, muted } = textColor.vellum;

/** Row for a player who has used the invitation code. */
export class YaoQingItem extends ListRow<Body<'IntStrMsg'>> {
  private readonly txtName = make(Label, { name: 'txtName', look: 'heading', fit: true, style: { flexGrow: 1 } });
  private readonly txtState = make(Label, { name: 'txtState' });

  constructor(node?: Node) {
    super(node);
    this.style = { height: 76 };
    this.append([<Icon icon="friends" size={44} />, this.txtName, this.txtState]);
  }

  /**
   * Any number other than 0 means that the guest is playing. A missing entry gives an empty name
   * and the unmet level. Text and colour are set in both cases, so neither keeps the value of an
   * earlier entry.
   */
  protected override updateByDataSource(): void {
    const { strValue = '', intValue: isPlaying = 0 } = this.dataSource ?? {};
    this.txtName.text = GameUtils.getRealName(strValue);
    this.txtState.text = isPlaying ? 'Using' : `Lv ${MIN_GUEST_LEVEL}: Not Met`;
    this.txtState.color = isPlaying ? good : muted;
  }
}
