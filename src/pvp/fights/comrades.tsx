import { MyUtils } from '../../core/my-utils';
import { make } from '../../engine/make';
import { Column, Row } from '../../ui/kit/box';
import { Head, type Person } from '../../ui/kit/head';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { VocationSign } from '../../ui/kit/vocation-sign';
import { personOf, type SideResult } from './side-result';

const CLASS_SIGN_SIZE = 30;
const { muted } = textColor.vellum;

interface ComradeProps {
  who: Person;
  power: number;
  /** Whether the fighter is drawn pale, as he has lost. */
  isPale: boolean;
  size?: number;
}

/** Portrait of one team member, with class, name, level and power. */
export const Comrade = ({ who, power, isPale, size = 72 }: ComradeProps) => {
  const head = make(Head, { size, away: isPale });
  head.show(who);
  const sign = {
    position: 'absolute',
    right: -6,
    top: size - CLASS_SIGN_SIZE,
    width: CLASS_SIGN_SIZE,
    height: CLASS_SIGN_SIZE,
  } as const;
  return (
    <Column align="center" gap={1} grow={1}>
      <Column>
        {head}
        <VocationSign vocation={who.vocation} style={sign} />
      </Column>
      <Label look="chip" text={who.name} fit />
      <Label look="small" color={muted} text={`LV.${who.level}`} />
      <Label look="small" color={muted} text={MyUtils.formatNum2(power)} />
    </Column>
  );
};

/** Portraits of a team after a fight; pale if it has lost. */
export const Comrades = ({ side: { fighters, hasWon }, size }: { side: SideResult; size?: number }) => (
  <Row justify="space-between">
    {fighters.map((fighter) => (
      <Comrade who={personOf(fighter)} power={fighter.fight} isPale={!hasWon} size={size} />
    ))}
  </Row>
);
