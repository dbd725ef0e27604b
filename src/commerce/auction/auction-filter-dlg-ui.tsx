import { QUALITY_TYPE } from '../../core/constants/codes';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { GradePicker } from '../../items/widgets/grade-picker';
import { qualityOf } from '../../items/widgets/item-cell';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { color, qualities, textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { AuctionManager } from './auction-manager';
import { type AuctionSubcategoryRow, categoryTable, subcategoryTable } from './auction-tables';
import { Choices } from './choices';
import { ANY, EquipSubTypeName, type FilterSettings, levelBounds, NO_FILTER, setLevelBound, textByKey } from './filter';

const levelText = (level: number): string => (level === ANY ? LanguageConst.auction_quality_all : `${level}`);

type RangeEnd = 'low' | 'high';

/** Dialog in which the player filters the auction by category, level and quality. */
export class AuctionFilterDlgUI extends BaseDialog {
  override kind = 'popup' as const;
  private choice: FilterSettings = NO_FILTER;
  private readonly category = make(Column, { gap: 12, style: { alignSelf: 'stretch' } });
  private readonly quality = make(Column, { style: { alignSelf: 'stretch' } });
  private readonly bounds = { low: this.makeLevelButton('low'), high: this.makeLevelButton('high') };
  private readonly picker = make(GradePicker, { renderGrade: levelText, grades: [ANY, ...levelBounds] });

  view = () => (
    <Popup title="Filter" onClose={this.onClickCloseBtn} pageStyle={{ gap: 18, padding: 28, paddingTop: 28 }}>
      {this.category}
      <Row justify="space-between" style={{ alignSelf: 'stretch' }}>
        <Label look="heading" text="Lv" />
        <Row gap={14}>
          {this.bounds.low}
          <Label look="heading" color={textColor.vellum.muted} text="-" />
          {this.bounds.high}
        </Row>
      </Row>
      <Column gap={8} style={{ alignSelf: 'stretch' }}>
        <Label look="heading" text="Quality" />
        {this.quality}
      </Column>
      <Row gap={22} style={{ alignSelf: 'stretch', marginTop: 6 }}>
        <Button name="btnReset" text="Reset" grow={1} onTap={() => this.applyChoice(NO_FILTER)} />
        <Button name="btnOk" text="Confirm" look="primary" grow={1.4} onTap={() => this.confirm()} />
      </Row>
      {this.picker}
    </Popup>
  );

  override refresh(): void {
    this.applyChoice(AuctionManager.getInstance().filterChoice);
  }

  private makeLevelButton(side: RangeEnd): Button {
    const name = side === 'low' ? 'btnLow' : 'btnHigh';
    return make(Button, {
      name,
      size: 'small',
      gap: 12,
      style: { width: 130 },
      children: <SkinPicture skin="unfold" tint={color.vellum5} />,
      onTap: (button) =>
        this.picker.openBeside(button.node, this.choice[side], (level) =>
          this.applyChoice(setLevelBound(this.choice, side, level)),
        ),
    });
  }

  private applyChoice(choice: FilterSettings): void {
    this.choice = choice;
    this.bounds.low.text = levelText(choice.low);
    this.bounds.high.text = levelText(choice.high);
    this.showCategories();
    this.showQualities();
  }

  /** Shows the choices for the category, from the widest to the narrowest level that the chosen one has. */
  private showCategories(): void {
    const { choice } = this;
    const { part, subType } = choice;
    const kinds = categoryTable.all();
    const kind = choice.kind ?? kinds[0];
    const parts = (kind?.mainTypes ?? []).flatMap((id) => subcategoryTable.get(id) ?? []);
    const all = { text: LanguageConst.auction_9 };
    const subTypes = part?.subTypes ?? [];
    const textOf = ({ name }: Pick<AuctionSubcategoryRow, 'name'>) => ({ text: textByKey(name) });
    this.category.replaceChildren([
      <Choices
        name="kinds"
        choices={kinds.map(textOf)}
        chosen={kinds.findIndex(({ id }) => id === kind?.id)}
        columns={4}
        onChoose={(i) => this.applyChoice({ ...choice, kind: kinds[i], part: undefined, subType: ANY })}
      />,
      parts.length > 0 && (
        <Choices
          name="parts"
          choices={[all, ...parts.map(textOf)]}
          chosen={part ? parts.findIndex(({ id }) => id === part.id) + 1 : 0}
          columns={3}
          onChoose={(i) => this.applyChoice({ ...choice, part: parts[i - 1], subType: ANY })}
        />
      ),
      subTypes.length > 0 && (
        <Choices
          name="subTypes"
          choices={[all, ...subTypes.map((one) => ({ text: EquipSubTypeName(one) }))]}
          chosen={subTypes.indexOf(subType) + 1}
          columns={3}
          onChoose={(i) => this.applyChoice({ ...choice, subType: subTypes[i - 1] ?? ANY })}
        />
      ),
    ]);
  }

  private showQualities(): void {
    const { lowestQuality } = AuctionManager.getInstance();
    const offered = LanguageConst.qualityName.slice(lowestQuality, QUALITY_TYPE.CHUANSHUO + 1);
    const choices = offered.map((text, i) => ({ text, color: qualities[qualityOf(lowestQuality + i)].onVellum }));
    const { quality } = this.choice;
    this.quality.replaceChildren(
      <Choices
        name="quality"
        choices={[{ text: LanguageConst.auction_quality_all }, ...choices]}
        chosen={quality === ANY ? 0 : quality - lowestQuality + 1}
        columns={4}
        onChoose={(i) => this.applyChoice({ ...this.choice, quality: i ? lowestQuality + i - 1 : ANY })}
      />,
    );
  }

  private confirm(): void {
    const { low, high } = this.choice;
    if (low > high) {
      MsgManager.showText(LanguageConst.auction_filter_level_error);
      return;
    }
    const manager = AuctionManager.getInstance();
    manager.filterChoice = this.choice;
    manager.buyInfoReq();
    this.close();
  }
}
