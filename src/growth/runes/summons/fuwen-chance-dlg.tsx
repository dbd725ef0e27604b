import { LanguageConst } from '../../../core/texts/language-const';
import { make } from '../../../engine/make';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { ProgressBar } from '../../../ui/kit/bar';
import { Column, Row } from '../../../ui/kit/box';
import { Popup } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { RichText } from '../../../ui/kit/rich-text';
import { qualities } from '../../../ui/kit/theme';
import { qualityOf } from '../runes';
import { BareStone } from '../stones/bare-stone';
import { type PoolRow, poolChoiceTable } from '../summon-tables';
import { poolsOf, Summons } from './summons';

function Chance({ quality, chance }: PoolRow) {
  const colour = qualities[qualityOf({ quality })].onVellum;
  return (
    <Row gap={14}>
      <BareStone quality={qualityOf({ quality })} />
      <Column gap={8} grow={1}>
        <Row justify="space-between">
          <Label look="heavy" color={colour} text={LanguageConst.qualityName[quality]} />
          <Label look="heavy" text={`${chance}%`} />
        </Row>
        <ProgressBar name={`pro${quality}`} part={chance / 100} />
      </Column>
    </Row>
  );
}

/** How likely each quality is won in the player's pool. */
export class FuwenChanceDlg extends BaseDialog {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly frame = make(Popup, {
    title: 'Aggro Chance',
    onClose: this.onClickCloseBtn,
    pageStyle: { alignItems: 'stretch' },
  });

  view = () => this.frame;

  override refresh(): void {
    const { vocation } = Summons.getInstance().info;
    const pool = poolChoiceTable.get(vocation)?.desc ?? '';
    const text = `<outline color=black width=2>Rune summon:<color=#00ff00> ${pool}</color></outline>`;
    this.frame.page.refill([<RichText align="center" text={text} />, poolsOf(vocation).map(Chance)]);
  }
}
