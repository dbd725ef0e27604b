import type { Node } from '../../../engine/node';
import { Box, Row } from '../box';
import type { Growth } from '../growth-table';
import { Label } from '../label';
import { qualities, textColor } from '../theme';

const { muted, text, good } = textColor.vellum;
const kindColours = { affix: qualities[3].onVellum, special: qualities[5].onVellum };

const BonusLine = ({ name, kind, now, next }: Growth) => (
  <Row gap={8} style={{ width: '50%', height: 34, paddingHorizontal: 14 }}>
    <Label look="caption" color={kind ? kindColours[kind] : muted} text={name} />
    <Label look="heavy" color={text} text={now} style={{ marginLeft: 'auto' }} />
    {next && <Label look="heavy" color={good} text={`→ ${next}`} style={{ minWidth: 76 }} />}
  </Row>
);

/** Attributes in two columns, where there is no room for a `GrowthTable`. */
export class Bonuses extends Box {
  constructor(node?: Node) {
    super(node);
    this.skin = 'sunk';
    this.style = { flexWrap: 'wrap', paddingHorizontal: 4, paddingVertical: 10, minHeight: 54 };
  }

  set list(bonuses: readonly Growth[]) {
    this.replaceChildren(
      bonuses.length ? (
        bonuses.map((bonus) => <BonusLine {...bonus} />)
      ) : (
        <Label
          look="caption"
          color={muted}
          text="No Bonus"
          align="center"
          style={{ width: '100%', marginVertical: 5 }}
        />
      ),
    );
  }
}
