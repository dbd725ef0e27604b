/*
 * Shows how a guild fight went, with a row for each round that holds both teams, their total power
 * and the result. Data enters through `refresh`, which fills the two name labels, sorts the rounds
 * and rebuilds the rows; `view` just places these elements, which live as long as the dialog. A
 * row passes its round to two `Side`s, one for each team, and these draw their places through
 * `Fighter`. The outcome in a round is the attacker's, so the defender's side is given the
 * opposite one.
 */
import { MyUtils } from '../../../core/my-utils';
import { make } from '../../../engine/make';
import { Image } from '../../../engine/pictures/image';
import type { Body } from '../../../net/bodies';
import type { Answers } from '../../../net/message-proto';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Column, Row } from '../../../ui/kit/box';
import { Popup } from '../../../ui/kit/frame';
import { Head } from '../../../ui/kit/head';
import { SkinPicture } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { color, textColor } from '../../../ui/kit/theme';
import { VocationSign } from '../../../ui/kit/vocation-sign';
import { personOf } from '../../fights/side-result';
import { Outcome, oppositeOutcome, outcomeLabel } from '../outcomes';

type Round = Body<'GuildWarRound'>;
type Team = Round['attackPlayerIds'];
/** Rounds of a fight. Those from the duel's log come without the players. */
type DuelRounds = Partial<Pick<Answers[1110], 'attacker' | 'defender'>> & { detail: readonly Round[] };

const DIALOG_WIDTH = 706;
/**
 * A side draws these three places even for a shorter team: with two fighters, `team[2]` is
 * undefined and becomes an empty ring.
 */
const PLACE_INDEXES = [0, 1, 2];
const PORTRAIT_SIZE = 78;
const CLASS_SIGN_SIZE = 30;
const { muted } = textColor.vellum;

/**
 * The head takes its person through `show`, so it is made by hand and then put into the markup as
 * a finished element.
 */
const FighterPortrait = ({ who, hasLost }: { who: Team[number]; hasLost: boolean }) => {
  const head = make(Head, { size: PORTRAIT_SIZE, away: hasLost });
  head.show(personOf(who));
  return (
    <Column>
      {head}
      <VocationSign
        vocation={who.vocation}
        style={{
          position: 'absolute',
          right: -4,
          top: PORTRAIT_SIZE - CLASS_SIGN_SIZE,
          width: CLASS_SIGN_SIZE,
          height: CLASS_SIGN_SIZE,
        }}
      />
    </Column>
  );
};

/** Fighter of a team, or an empty place. */
const Fighter = ({ who, hasLost }: { who: Team[number] | undefined; hasLost: boolean }) => {
  // An entry without `curTouxinag` counts as an empty place too, and its level is left out.
  const isThere = !!who?.curTouxinag;
  return (
    <Column align="center" gap={3} style={{ width: 84 }}>
      {isThere ? (
        <FighterPortrait who={who} hasLost={hasLost} />
      ) : (
        <Row skin="sunkRing" justify="center" style={{ width: PORTRAIT_SIZE, height: PORTRAIT_SIZE }}>
          <SkinPicture skin="minus" tint={color.vellum5} />
        </Row>
      )}
      <Label look="chip" color={muted} text={isThere ? `lv.${who.lv}` : ''} />
    </Column>
  );
};

/**
 * `outcome` is seen from this side. On a loss the whole team is marked as beaten; a draw marks
 * neither side.
 */
const Side = ({ outcome, team, power }: { outcome: number; team: Team; power: number }) => {
  const { text, color: own, picture } = outcomeLabel(outcome);
  return (
    <Column gap={8} grow={1} align="center">
      <Row gap={6}>
        <Image frame={picture} style={{ width: 34, height: 34 }} />
        <Label look="heading" color={own} text={text} />
      </Row>
      <Row gap={8}>
        {PLACE_INDEXES.map((place) => (
          <Fighter who={team[place]} hasLost={outcome === Outcome.LOSS} />
        ))}
      </Row>
      <Label look="small" color={muted} text={`Total CP: ${MyUtils.formatNum2(power)}`} />
    </Column>
  );
};

/** Dialog with the teams and the result of each round. */
export class GuildPKResultInfoDlg extends BaseDialog<DuelRounds> {
  override kind = 'popup' as const;
  override closesOutside = true;
  /** Names of the two players whose teams have fought, the attacker first. */
  private readonly names = [0, 1].map(() => make(Label, { look: 'caption', color: muted, fit: true }));
  /**
   * Made once and kept, so that `refresh` can swap the rows without building the popup again.
   */
  private readonly rows = make(Column, { gap: 12, style: { alignSelf: 'stretch' } });

  view = () => (
    <Popup title="Detail" style={{ width: DIALOG_WIDTH }} onClose={this.onClickCloseBtn} pageStyle={{ padding: 24 }}>
      <Row gap={56} style={{ alignSelf: 'stretch' }}>
        {['Attacker', 'Defender'].map((side, i) => (
          <Column grow={1} align="center">
            <Label look="heading" text={side} />
            {this.names[i]}
          </Column>
        ))}
      </Row>
      {this.rows}
    </Popup>
  );

  /**
   * Without a fight, the names are hidden and the rows removed. Rounds from the log still get
   * their rows, but no names.
   */
  override refresh(fight?: DuelRounds): void {
    // The order matches `names`: index 0 is the attacker, index 1 the defender.
    for (const [i, side] of [fight?.attacker, fight?.defender].entries()) {
      this.names[i]!.visible = !!side;
      this.names[i]!.text = side ? personOf(side).name : '';
    }
    // `toSorted` returns a copy, so the rounds of the message, which others may hold, keep their
    // order.
    const rounds = fight?.detail.toSorted((a, b) => a.roundNumber - b.roundNumber) ?? [];
    // The highlighted skin means that the attacker won; a draw looks like a defeat here.
    this.rows.replaceChildren(
      rounds.map(({ roundNumber, outcome, ...round }) => (
        <Row
          skin={outcome === Outcome.WIN ? 'rowOwn' : 'row'}
          gap={8}
          style={{ paddingHorizontal: 10, paddingTop: 14, paddingBottom: 18 }}
        >
          <Side outcome={outcome} team={round.attackPlayerIds} power={round.attackZhanliSum} />
          <Column align="center">
            <Label look="small" color={muted} text="Round" />
            <Label look="triumph" color={textColor.ink.gold} text={`${roundNumber}`} />
          </Column>
          <Side outcome={oppositeOutcome(outcome)} team={round.defensePlayerIds} power={round.defenseZhanliSum} />
        </Row>
      )),
    );
  }
}
