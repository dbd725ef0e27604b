/*
 * Draws a single fighter as a FighterCard with power, and a team as its Comrades with the totals
 * below. Both share the totals for rank and points, which are built first.
 */
import { MyUtils } from '../../../core/my-utils';
import { Column } from '../../../ui/kit/box';
import { Comrades } from '../../fights/comrades';
import { FighterCard } from '../../fights/fighter-card';
import { personOf, type SideResult } from '../../fights/side-result';
import { Total } from '../../fights/total';

/** Card of one side after a fight: fighters, rank and points, and how much these have changed. */
export const SideCard = ({ side, isOwn }: { side: SideResult; isOwn?: boolean }) => {
  const { fighters, hasWon, rank, rankChange, score, scoreChange } = side;
  // The number of fighters decides the layout, not the arena; a side must have at least one.
  const [first, ...others] = fighters;
  const isTeam = others.length > 0;
  // With isSigned, a team's rank change of 0 keeps its sign, as in (-0) after a defeat, where a
  // duel reads (Unchanged).
  const totals = [
    <Total icon="ranking" text={`Rank: ${rank}`} change={{ by: rankChange, hasWon, isSigned: isTeam }} size="large" />,
    <Total
      icon="honour"
      text={`Points: ${MyUtils.formatNum2(score)}`}
      change={{ by: scoreChange, hasWon }}
      size="large"
    />,
  ];
  if (!isTeam)
    return (
      <FighterCard who={personOf(first!)} isOwn={isOwn}>
        <Total icon="power" text={`Power: ${MyUtils.formatNum2(first!.fight)}`} size="large" />
        {totals}
      </FighterCard>
    );
  return (
    <Column skin={isOwn ? 'rowOwn' : 'row'} gap={10} grow={1} style={{ padding: 14, paddingBottom: 18 }}>
      <Comrades side={side} size={76} />
      <Column gap={2}>{totals}</Column>
    </Column>
  );
};
