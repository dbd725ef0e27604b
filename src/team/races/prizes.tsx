import { RewardState } from '../../core/constants/codes';
import { make } from '../../engine/make';
import { Box, Column, Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import type { IconName } from '../../ui/kit/icon-names';
import { Label } from '../../ui/kit/label';
import { Seal } from '../../ui/kit/seal';
import { textColor } from '../../ui/kit/theme';
import { MoreCell } from '../../ui/rewards/more-cell';
import { toItem } from '../../ui/rewards/reward-entry';
import { uiServices } from '../../ui/services';
import type { Prize } from './tables';

const CELL = 66;
const TICK = 40;
const TAKEN = 0x6a6580;

function makePrize(prize: Prize, state: number): Box {
  const cell = uiServices.createItemCell(CELL);
  cell.init(toItem(prize));
  const isTaken = state > RewardState.CLAIMABLE;
  if (isTaken) cell.node.tint = TAKEN;
  return make(Box, {
    children: [
      cell,
      isTaken && (
        <Icon
          icon="done"
          size={TICK}
          style={{ position: 'absolute', left: (CELL - TICK) / 2, top: (CELL - TICK) / 2 }}
        />
      ),
      state === RewardState.CLAIMABLE && <Seal count={0} />,
    ],
  });
}

interface PrizesProps {
  icon: IconName;
  /** Whom they are for. */
  text: string;
  prizes: readonly Prize[];
  state: number;
  /** So many find room side by side. */
  places?: number;
}

/** What a first victory brings to somebody: it waits, or he has it already. */
export const Prizes = ({ icon, text, prizes, state, places = prizes.length }: PrizesProps) => {
  const seen = prizes.length > places ? prizes.slice(0, places - 1) : prizes;
  const more = seen.length < prizes.length && make(MoreCell, { size: CELL });
  if (more) more.show(prizes.length - seen.length, prizes);
  return (
    <Row gap={8}>
      <Column align="center" style={{ width: 40 }}>
        <Icon icon={icon} size={36} />
        <Label look="chip" color={textColor.vellum.muted} text={text} />
      </Column>
      {seen.map((prize) => makePrize(prize, state))}
      {more}
    </Row>
  );
};
