import { table } from '../../../core/tables/table';
import type { Child } from '../../../engine/component';
import { make } from '../../../engine/make';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import type { DialogLayer } from '../../../ui/dialogs/layer-manager';
import { Column, Row } from '../../../ui/kit/box';
import { Popup } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { Painting } from '../../../ui/kit/painting';
import { Heading, Panel } from '../../../ui/kit/panel';
import { gap, textColor } from '../../../ui/kit/theme';
import { GiftCells } from '../../../ui/rewards/gift-cells';
import { BOX_SIZE, boxIn } from './box-art';
import type { BeltTab, BoxesTab } from './tab';
import { type GradeRow, type JackpotRow, TreasureType } from './tables';

const CELL_SIZE = 88;
const BOX_SCALE = 0.54;
const ITEMS_PER_ROW = 6;
const { muted, text } = textColor.vellum;

/** Returns a chance as text. Empty if the table has none. */
const percentText = (chance?: number): string => (chance ? `${chance.toFixed(1)}%` : '');

/** Base of the dialogs that show what can be won, with the chances. */
abstract class PreviewDlg extends BaseDialog {
  override kind = 'popup' as const;
  override level: DialogLayer = 'Top';
  override closesOutside = true;

  view = () => (
    <Popup
      title="Preview"
      onClose={this.onClickCloseBtn}
      style={{ width: 706 }}
      pageStyle={{ alignItems: 'stretch', gap: 12, padding: 24, paddingTop: 20 }}
    >
      {this.makeContent()}
    </Popup>
  );

  protected abstract makeContent(): Child;
}

/** Dialog with the possible contents of the boxes, by grade. */
export class BoxesPreviewDlg extends PreviewDlg {
  constructor(private readonly tab: BoxesTab) {
    super();
  }

  protected makeContent(): Child {
    return [
      <Label look="caption" color={muted} align="center" text="What each box can hold, and how likely you get it" />,
      table<GradeRow>(this.tab.grades)
        .all()
        .map(({ awards, chance }, i) => (
          <Panel style={{ padding: 12 }}>
            <Row gap={16}>
              <Painting
                makeDrawing={boxIn(i + 1)}
                style={{ width: BOX_SIZE.width * BOX_SCALE, height: BOX_SIZE.height * BOX_SCALE }}
              />
              <Row grow={1}>{make(GiftCells, { size: CELL_SIZE, items: awards })}</Row>
              <Label look="heading" color={text} text={percentText(chance)} />
            </Row>
          </Panel>
        )),
      <Label look="small" color={muted} align="center" text="Open 10 at once and you never get the lowest grade." />,
    ];
  }
}

/** Dialog with the rewards of the two vaults from which draws take their items. */
export class BeltPreviewDlg extends PreviewDlg {
  constructor(private readonly tab: BeltTab) {
    super();
  }

  protected makeContent(): Child {
    return [
      <Label look="caption" color={muted} align="center" text="Chance of each reward when you draw" />,
      this.makeVault('Premium Vault', TreasureType.PREMIUM),
      <Label look="small" color={muted} align="center" text="Shiny rewards come from the Premium Vault!" />,
      this.makeVault('Standard Vault', TreasureType.STANDARD),
    ];
  }

  private makeVault(name: string, vault: number): Child {
    const prizes = table<JackpotRow>(this.tab.prizes)
      .all()
      .filter(({ treasureType }) => treasureType === vault);
    const rows = Array.from({ length: Math.ceil(prizes.length / ITEMS_PER_ROW) }, (_, i) =>
      prizes.slice(i * ITEMS_PER_ROW, (i + 1) * ITEMS_PER_ROW),
    );
    return (
      <Panel style={{ gap: 12 }}>
        <Heading text={name} />
        {rows.map((row) => (
          <Row gap={gap.cells}>
            {row.map(({ reward, chance }) => (
              <Column align="center" gap={4}>
                {make(GiftCells, { size: CELL_SIZE, items: reward.slice(0, 1) })}
                <Label look="chip" color={muted} text={percentText(chance)} />
              </Column>
            ))}
          </Row>
        ))}
      </Panel>
    );
  }
}
