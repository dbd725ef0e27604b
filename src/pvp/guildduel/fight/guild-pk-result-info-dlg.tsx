import { MyUtils } from '../../../core/my-utils';
import { make } from '../../../engine/make';
import { Image } from '../../../engine/pictures/image';
import type { Body } from '../../../net/bodies';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Column, Row } from '../../../ui/kit/box';
import { Popup } from '../../../ui/kit/frame';
import { Head } from '../../../ui/kit/head';
import { SkinPicture } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { color, textColor } from '../../../ui/kit/theme';
import { VocationSign } from '../../../ui/kit/vocation-sign';
import { personOf } from '../../fights/fought';
import { Outcome, turned, wordOf } from '../outcomes';

type Round = Body<'GuildWarRound'>;
type Team = Round['attackPlayerIds'];

const WIDTH = 706;
const PLACES = [0, 1, 2];
const HEAD = 78;
const SIGN = 30;
const { muted } = textColor.vellum;

const Face = ({ who, hasLost }: { who: Team[number]; hasLost: boolean }) => {
  const head = make(Head, { size: HEAD, away: hasLost });
  head.show(personOf(who));
  return (
    <Column>
      {head}
      <VocationSign
        vocation={who.vocation}
        style={{ position: 'absolute', right: -4, top: HEAD - SIGN, width: SIGN, height: SIGN }}
      />
    </Column>
  );
};

/** A place may be empty. */
const Fighter = ({ who, hasLost }: { who: Team[number] | undefined; hasLost: boolean }) => {
  const isThere = !!who?.curTouxinag;
  return (
    <Column align="center" gap={3} style={{ width: 84 }}>
      {isThere ? (
        <Face who={who} hasLost={hasLost} />
      ) : (
        <Row skin="sunkRing" justify="center" style={{ width: HEAD, height: HEAD }}>
          <SkinPicture skin="minus" tint={color.vellum5} />
        </Row>
      )}
      <Label look="chip" color={muted} text={isThere ? `lv.${who.lv}` : ''} />
    </Column>
  );
};

const Side = ({ outcome, team, power }: { outcome: number; team: Team; power: number }) => {
  const { text, color: own, picture } = wordOf(outcome);
  return (
    <Column gap={8} grow={1} align="center">
      <Row gap={6}>
        <Image frame={picture} style={{ width: 34, height: 34 }} />
        <Label look="heading" color={own} text={text} />
      </Row>
      <Row gap={8}>
        {PLACES.map((place) => (
          <Fighter who={team[place]} hasLost={outcome === Outcome.LOSS} />
        ))}
      </Row>
      <Label look="small" color={muted} text={`Total CP: ${MyUtils.formatNum2(power)}`} />
    </Column>
  );
};

/** Who has met whom, round by round. */
export class GuildPKResultInfoDlg extends BaseDialog<{ detail: readonly Round[] }> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly rows = make(Column, { gap: 12, style: { alignSelf: 'stretch' } });

  view = () => (
    <Popup title="Detail" style={{ width: WIDTH }} onClose={this.onClickCloseBtn} pageStyle={{ padding: 24 }}>
      {this.rows}
    </Popup>
  );

  override refresh(fight?: { detail: readonly Round[] }): void {
    const rounds = fight?.detail.toSorted((a, b) => a.roundNumber - b.roundNumber) ?? [];
    this.rows.refill(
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
          <Side outcome={turned(outcome)} team={round.defensePlayerIds} power={round.defenseZhanliSum} />
        </Row>
      )),
    );
  }
}
