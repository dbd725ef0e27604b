import { MyUtils } from '../../core/my-utils';
import { make } from '../../engine/make';
import { Column, Row } from '../../ui/kit/box';
import { Head } from '../../ui/kit/head';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { VocationSign } from '../../ui/kit/vocation-sign';
import { type FoughtSide, personOf } from './fought';

const SIGN = 30;
const { muted } = textColor.vellum;

/** Those who have fought together. Whoever has lost is pale. */
export const Comrades = ({ side: { fighters, hasWon }, size = 72 }: { side: FoughtSide; size?: number }) => (
  <Row justify="space-between">
    {fighters.map((fighter) => {
      const who = personOf(fighter);
      const head = make(Head, { size, away: !hasWon });
      head.show(who);
      const sign = { position: 'absolute', right: -6, top: size - SIGN, width: SIGN, height: SIGN } as const;
      return (
        <Column align="center" gap={1} grow={1}>
          <Column>
            {head}
            <VocationSign vocation={who.vocation} style={sign} />
          </Column>
          <Label look="chip" text={who.name} fit />
          <Label look="small" color={muted} text={`LV.${who.level}`} />
          <Label look="small" color={muted} text={MyUtils.formatNum2(fighter.fight)} />
        </Column>
      );
    })}
  </Row>
);
