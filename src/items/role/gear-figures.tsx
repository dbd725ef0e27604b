/*
 * Shows the figures of one worn set in a row. The widgets are kept in fields: `view` only places
 * them, and `show` changes their contents for the chosen set without making new ones.
 */
import { ItemIndex } from '../../core/constants/codes';
import { make } from '../../engine/make';
import { PingfenType } from '../../hud/services';
import { Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { Stars } from '../../ui/kit/stars';
import { textColor } from '../../ui/kit/theme';
import { ownGearRating } from '../model/gear-rating';
import { PingfenItem } from '../widgets/pingfen-item';

/** Row with the average level, the stars and the scores of the worn gear. */
export class GearFigures extends Row {
  private readonly txtLevel = make(Label, { look: 'heavy' });
  private readonly stars = make(Stars, {});
  private readonly gear = make(PingfenItem, { shortTitle: 'Score' });
  private readonly enhancement = make(PingfenItem, { shortTitle: 'Enhance' });

  view = () => {
    this.justify = 'space-between';
    this.style = { height: 34 };
    return [
      <Row gap={8}>
        <Label look="caption" color={textColor.vellum.muted} text="Gear Lv:" />
        {[this.txtLevel, this.stars]}
      </Row>,
      this.gear,
      this.enhancement,
    ];
  };

  show(set: number): void {
    const { level, stars } = ownGearRating(set);
    this.txtLevel.text = `${level}`;
    this.stars.count = stars;
    // `bodyEquip1` has its own score type; any other set gets `Equip3`. The type is assigned
    // before `freshInfo` is called.
    this.gear.pingfenType = set === ItemIndex.bodyEquip1 ? PingfenType.Equip2 : PingfenType.Equip3;
    this.gear.freshInfo();
    // Gets no type from `set`, unlike the score beside it, and is only refreshed.
    this.enhancement.freshInfo();
  }
}
