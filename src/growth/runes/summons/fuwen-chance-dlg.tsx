/*
 * Lists the qualities of the current pool with their probabilities, of which at most one is
 * unfolded to show its runes. The only state is `openQuality`: a tap on a row changes it, and
 * `draw` then replaces the rows as a whole. The pool comes from the shared info of `Summons`,
 * which this popup reads but doesn't request.
 */
import { GlobalData } from '../../../core/record/global-data';
import { LanguageConst } from '../../../core/texts/language-const';
import { make } from '../../../engine/make';
import { ScrollView } from '../../../engine/scroll/scroll-view';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { ProgressBar } from '../../../ui/kit/bar';
import { Column, Row } from '../../../ui/kit/box';
import { Popup } from '../../../ui/kit/frame';
import { SkinPicture } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { RichText } from '../../../ui/kit/rich-text';
import { addScrollMarks } from '../../../ui/kit/scroll';
import { qualities, textColor } from '../../../ui/kit/theme';
import { TipsViewType } from '../../../ui/tips/tips-const';
import { TipsManager } from '../../../ui/tips/tips-manager';
import { type RuneRow, runeTable } from '../rune-table';
import { qualityOf, runeClassOf } from '../runes';
import { BareStone } from '../stones/bare-stone';
import { RuneStone } from '../stones/rune-stone';
import { type RunePoolRow, runePoolChoiceTable } from '../summon-tables';
import { runePoolsOfClass, Summons } from './summons';

const STONE_SIZE = 84;

/** Rune of the pool. A tap opens its tooltip. */
function PoolRune({ row }: { row: Readonly<RuneRow> }) {
  const stone = new RuneStone(STONE_SIZE, row);
  // A stone is placed by its middle, so half its size moves it exactly into the box of 84 × 84
  // around it.
  stone.node.position.set(STONE_SIZE / 2);
  // The tooltip refers to the whole cell, and a tap on the name works as well as one on the stone.
  const tell = (cell: Column) =>
    TipsManager.showTipsDlg({ viewType: TipsViewType.Item, tipsData: { tempId: row.id }, target: cell.node });
  return (
    <Column name={`prize_${row.id}`} align="center" gap={8} style={{ width: '25%' }} onTap={tell}>
      {make(Row, { style: { width: STONE_SIZE, height: STONE_SIZE }, children: stone })}
      <Label look="chip" color={qualities[qualityOf(row)].onVellum} text={row.name} align="center" fit />
    </Column>
  );
}

/** Runes of a pool, those of the player's class first. */
function runesOfPool({ runes }: RunePoolRow): Readonly<RuneRow>[] {
  // Gives 0 for the player's class and 1 for others, including runes for which no class is found.
  const isOthers = ({ id }: Readonly<RuneRow>) => Number(runeClassOf(id) !== GlobalData.playerData.vocation);
  // Ids without a row are left out. `flatMap` makes a new array, so sorting doesn't change the
  // order in the table. Within both groups the runes keep that order, as the sort is stable.
  return runes.flatMap((id) => runeTable.get(id) ?? []).sort((a, b) => isOthers(a) - isOthers(b));
}

/**
 * The row keeps no state of its own: the dialog decides whether it is unfolded and hears of taps
 * through `onTap`.
 */
interface QualityChanceProps {
  pool: RunePoolRow;
  isOpen: boolean;
  onTap: () => void;
}

/** Row with the probability of a quality. When it is unfolded, it also shows the runes. */
function QualityChance({ pool, isOpen, onTap }: QualityChanceProps) {
  const { quality, chance } = pool;
  // The table has the quality as a number, but the colours are listed by the theme's ids, so
  // `qualityOf` translates it.
  const colour = qualities[qualityOf({ quality })].onVellum;
  return (
    <Column gap={16}>
      <Row name={`quality${quality}`} gap={14} style={{ minHeight: 60 }} onTap={onTap}>
        <BareStone quality={qualityOf({ quality })} />
        <Column gap={8} grow={1}>
          <Row justify="space-between">
            <Label look="heavy" color={colour} text={LanguageConst.qualityName[quality]} />
            <Label look="heavy" text={`${chance}%`} />
          </Row>
          <ProgressBar name={`pro${quality}`} part={chance / 100} />
        </Column>
        <SkinPicture skin={isOpen ? 'fold' : 'unfold'} tint={textColor.vellum.muted} />
      </Row>
      {isOpen && (
        <Row align="flex-start" style={{ flexWrap: 'wrap', rowGap: 16 }}>
          {runesOfPool(pool).map((row) => (
            <PoolRune row={row} />
          ))}
        </Row>
      )}
    </Column>
  );
}

/** Popup with the probability of each quality in the player's pool, and the runes of each. */
export class FuwenChanceDlg extends BaseDialog {
  override kind = 'popup' as const;
  override closesOutside = true;
  /** Quality whose runes are shown; 0: none. */
  private openQuality = 0;
  private readonly about = make(RichText, { align: 'center' });
  /**
   * The negative margin and the padding of 18 cancel each other out: the rows stay in line with
   * the rest of the page, while the scrolling area reaches further to both sides. Up to a height
   * of 760 the list grows with its rows.
   */
  private readonly list = make(ScrollView, {
    name: 'chances',
    style: { marginHorizontal: -18, maxHeight: 760 },
    contentStyle: { gap: 20, paddingHorizontal: 18, paddingVertical: 4 },
  });

  view = () => (
    <Popup title="Aggro Chance" onClose={this.onClickCloseBtn} pageStyle={{ alignItems: 'stretch' }}>
      {this.about}
      <Column align="center" gap={8}>
        <Label look="heavy" text="Chance of each quality per summon" />
        <Label look="caption" color={textColor.vellum.muted} text="Tap one to see its runes." />
      </Column>
      {this.list}
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    // Done once, since `draw` replaces the rows but keeps the list itself.
    addScrollMarks(this.list, 'page');
  }

  override refresh(): void {
    // The popup starts folded each time, even if a quality was left open before.
    this.openQuality = 0;
    this.draw();
  }

  private draw(): void {
    const { vocation } = Summons.getInstance().info;
    const name = runePoolChoiceTable.get(vocation)?.desc ?? '';
    this.about.text = `<outline color=black width=2>Rune summon:<color=#00ff00> ${name}</color></outline>`;
    // The old rows are destroyed, not just taken out, so that the stones in them release their
    // pictures through `onDestroy`.
    for (const row of this.list.content.nodes) row.destroy();
    // Stones are made only for the unfolded quality, so the pictures of the others aren't fetched
    // until the player taps them.
    this.list.children = runePoolsOfClass(vocation).map((pool) => (
      <QualityChance
        pool={pool}
        isOpen={pool.quality === this.openQuality}
        onTap={() => this.toggleQuality(pool.quality)}
      />
    ));
  }

  private toggleQuality(quality: number): void {
    // With quality 3 open, a tap on 4 switches to 4, and a second tap on 4 gives 0 and folds it.
    // This relies on no pool having quality 0.
    this.openQuality = quality === this.openQuality ? 0 : quality;
    this.draw();
  }
}
