import { make } from '../../engine/make';
import { Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { Stars } from '../../ui/kit/stars';
import { textColor } from '../../ui/kit/theme';
import { itemServices, PingfenType } from '../services';
import { figuresOf } from './worn-figures';

const caption = (text: string) => <Label look="caption" color={textColor.vellum.muted} text={text} />;

/** How good all that is together which the character wears. */
export class GearFigures extends Row {
  private readonly txtLevel = make(Label, { look: 'heavy' });
  private readonly stars = make(Stars, {});
  private readonly txtScore = make(Label, { name: 'labPingfen', look: 'heavy' });
  private readonly txtStrength = make(Label, { look: 'heavy' });
  private readonly strength = (
    <Row gap={8}>
      {caption('Enhancement')}
      {this.txtStrength}
    </Row>
  );

  view = () => {
    this.justify = 'space-between';
    this.style = { height: 34 };
    return [
      <Row gap={8}>
        {caption('Gear Lv:')}
        {[this.txtLevel, this.stars]}
      </Row>,
      <Row gap={8}>
        {caption('Score')}
        {this.txtScore}
      </Row>,
      this.strength,
    ];
  };

  show(set: number): void {
    const { level, score, stars } = figuresOf(set);
    const strength = itemServices.getPingfen(PingfenType.Qianghua);
    this.txtLevel.text = `${level}`;
    this.stars.count = stars;
    this.txtScore.text = score.toLocaleString('en');
    this.txtStrength.text = strength.toLocaleString('en');
    this.strength.visible = strength > 0;
  }
}
