/*
 * Draws a row of prizes behind an icon and a short text. Prizes limits the number of cells and
 * adds one that stands for the rest, and makePrize turns a prize into an item cell marked by its
 * state: claimable prizes get a seal, those past that state a tint and a tick.
 */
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

const CELL_SIZE = 66;
const TICK_SIZE = 40;
const CLAIMED_TINT = 0x6a6580;

function makePrize(prize: Prize, state: number): Box {
  const cell = uiServices.createItemCell(CELL_SIZE);
  cell.init(toItem(prize));
  // Relies on the order of the states: values above CLAIMABLE count as taken.
  const isTaken = state > RewardState.CLAIMABLE;
  if (isTaken) cell.node.tint = CLAIMED_TINT;
  return make(Box, {
    children: [
      cell,
      isTaken && (
        <Icon
          icon="done"
          size={TICK_SIZE}
          style={{ position: 'absolute', left: (CELL_SIZE - TICK_SIZE) / 2, top: (CELL_SIZE - TICK_SIZE) / 2 }}
        />
      ),
      state === RewardState.CLAIMABLE && <Seal count={0} />,
    ],
  });
}

interface PrizesProps {
  icon: IconName;
  /** Short text that says who gets the prizes. */
  text: string;
  prizes: readonly Prize[];
  state: number;
  /** Maximum number of cells. The last one stands for the rest. */
  places?: number;
}

/** Prizes of a race for one group of players. Claimed prizes have a tick. */
export const Prizes = ({ icon, text, prizes, state, places = prizes.length }: PrizesProps) => {
  // The last place is kept for the cell with the rest. With 7 prizes and 5 places, 4 prizes are
  // shown and the extra cell stands for 3; with 5 prizes, all 5 are shown and there is no extra
  // cell.
  const seen = prizes.length > places ? prizes.slice(0, places - 1) : prizes;
  const more = seen.length < prizes.length && make(MoreCell, { size: CELL_SIZE });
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
