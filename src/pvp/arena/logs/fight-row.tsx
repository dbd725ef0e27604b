/*
 * Draws one fight of the log. FightRow looks at the number of the player's own fighters: one gives
 * a DuelRow, more give a TeamsRow. Both place a side to the left and right of the shared
 * FightDetails and use the same two components for rank and points. The row's skin tells whether
 * the player has won, while each side's own hasWon decides the sign of its changes and, in a duel,
 * the laurels.
 */
import { MyUtils } from '../../../core/my-utils';
import { DateUtils } from '../../../core/time/date-utils';
import { DateDisplay } from '../../../core/time/time-display';
import { make } from '../../../engine/make';
import { Column, Row } from '../../../ui/kit/box';
import { Head } from '../../../ui/kit/head';
import { Icon } from '../../../ui/kit/icon';
import { IconButton } from '../../../ui/kit/icon-button';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { VocationSign } from '../../../ui/kit/vocation-sign';
import { Comrades } from '../../fights/comrades';
import { personOf, type SideResult } from '../../fights/side-result';
import { Total } from '../../fights/total';
import type { FightSummary } from '../fight-summary';

interface FightRowProps {
  fight: FightSummary;
  onReplay: (button: IconButton) => void;
}

/**
 * Exported because the legend of the dialog explains the same icons, so both change together.
 */
export const ATTACK_ICON = 'arena';
export const DEFENSE_ICON = 'blocked';
const { muted } = textColor.vellum;

/**
 * The change comes as an amount without a sign, and hasWon supplies the sign: an amount of 2 reads
 * (-2) for the loser. An amount of 0 reads (Unchanged).
 */
const RankAfterFight = ({ side: { rank, rankChange: by, hasWon } }: { side: SideResult }) => (
  <Total icon="ranking" text={`${rank}`} change={{ by, hasWon }} />
);
/**
 * Works like the rank: 22 points read (+22) for the winner and (-22) for the loser. The score
 * itself is shortened by formatNum2, the change is passed on as a number.
 */
const ScoreAfterFight = ({ side: { score, scoreChange: by, hasWon } }: { side: SideResult }) => (
  <Total icon="honour" text={MyUtils.formatNum2(score)} change={{ by, hasWon }} />
);

/** One of the two fighters, with laurels if he has won. */
const Fighter = ({ side }: { side: SideResult }) => {
  const { hasWon, fighters } = side;
  // Only the first fighter is drawn, and the side must have one: the assertion doesn't check it.
  const who = personOf(fighters[0]!);
  const head = make(Head, { size: 70, away: !hasWon });
  head.show(who);
  return (
    <Row gap={8} grow={1}>
      <Column align="center" gap={4} style={{ width: 70 }}>
        {head}
        {hasWon && <Icon icon="honour" size={42} style={{ position: 'absolute', left: -10, top: -14 }} />}
        <Label look="chip" color={muted} text={`Lv.${who.level}`} />
      </Column>
      <Column grow={1}>
        <Row gap={4} style={{ height: 30 }}>
          <VocationSign vocation={who.vocation} style={{ width: 26, height: 26 }} />
          <Label look="heavy" text={who.name} fit />
        </Row>
        <Total icon="power" text={MyUtils.formatNum2(fighters[0]!.fight)} />
        <RankAfterFight side={side} />
        <ScoreAfterFight side={side} />
      </Column>
    </Row>
  );
};

/** Middle of a row: an icon for attack or defence, the replay button, and the time of the fight. */
const FightDetails = ({ fight: { isAttack, timestamp }, onReplay }: FightRowProps) => (
  <Column align="center" gap={5} style={{ width: 92 }}>
    <Icon icon={isAttack ? ATTACK_ICON : DEFENSE_ICON} size={32} />
    <IconButton name="btn_hf" icon="replay" onTap={onReplay} />
    <Label look="small" color={muted} text={DateUtils.formatTime2Date(timestamp, DateDisplay.DISPLAY_2)} />
  </Column>
);

/** Row of a 1v1 fight: the attacker is on the left. */
const DuelRow = ({ fight, onReplay }: FightRowProps) => {
  const { hasWon, isAttack, own, rival } = fight;
  // Swaps the sides when the player was attacked: with isAttack false, the rival is on the left.
  // The skin below still follows the player's own hasWon, so a row can be marked as won while the
  // winner stands on the right.
  const [attacker, defender] = isAttack ? [own, rival] : [rival, own];
  return (
    <Row skin={hasWon ? 'rowOwn' : 'row'} gap={6} style={{ height: 140, paddingHorizontal: 14, paddingBottom: 4 }}>
      <Fighter side={attacker} />
      <FightDetails fight={fight} onReplay={onReplay} />
      <Fighter side={defender} />
    </Row>
  );
};

/** Row of a 3v3 fight: the player's team is always on the left, so that its results form a column. */
const TeamsRow = ({ fight, onReplay }: FightRowProps) => {
  // There is no swap here, so only the icon in the middle tells who attacked. The totals below
  // repeat the order of the teams, own before rival, to stand under the right one.
  const { hasWon, own, rival } = fight;
  return (
    <Column skin={hasWon ? 'rowOwn' : 'row'} gap={8} style={{ padding: 10, paddingBottom: 16 }}>
      <Row>
        <Column grow={1}>
          <Comrades side={own} size={68} />
        </Column>
        <FightDetails fight={fight} onReplay={onReplay} />
        <Column grow={1}>
          <Comrades side={rival} size={68} />
        </Column>
      </Row>
      <Row justify="space-between" style={{ paddingHorizontal: 8 }}>
        {[own, rival].map((side) => (
          <Row style={{ flexWrap: 'wrap', columnGap: 18, maxWidth: '49%' }}>
            <RankAfterFight side={side} />
            <ScoreAfterFight side={side} />
          </Row>
        ))}
      </Row>
    </Column>
  );
};

/** Row of the arena log with one fight. */
export const FightRow = (props: FightRowProps) =>
  props.fight.own.fighters.length > 1 ? <TeamsRow {...props} /> : <DuelRow {...props} />;
