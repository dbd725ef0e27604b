import { MyUtils } from '../../core/my-utils';
import { Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { type Entrant, totalPowerOf } from './entrants';
import { type Side, sides } from './sides';
import './skins';

const { gold, muted } = textColor.ink;

/** Line with the total power, points and rank of a team. Guilds have neither points nor a rank. */
export const TeamLine = ({ side, entrant }: { side: Side; entrant: Entrant }) => {
  const { rank, score } = entrant;
  return (
    <Row skin="ringPanel" gap={4} style={{ height: 34, paddingHorizontal: 12, flexDirection: sides[side].order }}>
      <Icon icon="power" size={24} />
      <Label look="chip" color={gold} text={MyUtils.formatNum2(totalPowerOf(entrant))} />
      {rank > 0 && [
        <Icon icon="honour" size={22} style={{ marginHorizontal: 4 }} />,
        <Label look="chip" color={gold} text={MyUtils.formatNum2(score)} />,
        <Row grow={1} />,
        <Label look="chip" color={muted} text={`Rank: ${rank}`} />,
      ]}
    </Row>
  );
};
